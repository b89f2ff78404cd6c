/*
 * Plays a fanfare while the icons of new quests appear on the map. OnOpen only starts the
 * animation; its events then drive the rest through OnAnimationEvent: the jingle, the icons with
 * their sound, and finally the closing. The icons belong to the map and are handed in by the
 * opener.
 */
using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>New quests pop up on the folding map, with a fanfare.</summary>
public class UIMapMiniMapNewQuestAppear : AppStackableUI<UIMapMiniMapNewQuestAppear.Param>
{
    public const string AssetPath = "UI/UIMapMiniMapNewQuestAppear",
        ProgressAssetPath = "UI/UIMapMiniMapProgressQuest";
    static readonly NameId OpenTrigger = "Open";

    public class Param : UIStacker.DefaultParam
    {
        public List<MapMiniMapIconQuest> NewQuestIconList = [];
        public Action? OnClose;
    }

    Animator m_Animator;
    AnimEventReceiver m_AnimEventReceiver;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_AnimEventReceiver.UpdateTrigger(OnAnimationEvent);
        m_Animator.SetTrigger(OpenTrigger);
        yield break;
    }

    /// <summary>
    /// The names must match the events in the animation clips; others are ignored. Without `End`
    /// the screen would stay open, since the back key is disabled.
    /// </summary>
    void OnAnimationEvent(string name)
    {
        switch (name)
        {
            case "Start":
                SoundManager.I.PlaySe(SoundId.SE.MapMiniMapNewQuestJingle);
                break;
            case "QuestIconActive":
                foreach (var icon in m_Param.NewQuestIconList)
                    icon.PlayAppearAnimation();
                SoundManager.I.PlaySe(SoundId.SE.MapMiniMapNewQuestUI);
                break;
            case "End":
                // Popped before the callback, so that a screen which `OnClose` opens isn't the one
                // taken away.
                Stacker.Pop();
                m_Param.OnClose?.Invoke();
                break;
        }
    }

    /// <summary>The back key does nothing: the screen ends by itself.</summary>
    protected override void OnBackKey() { }
}
