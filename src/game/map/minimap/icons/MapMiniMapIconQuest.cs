using Brevant.Net;

namespace Brevant;

/// <summary>The place of a quest. New ones appear with an animation.</summary>
public class MapMiniMapIconQuest : MapMiniMapIconCommon
{
    const string TutorialTarget = "Tutorial_Quest_MiniMapIcon";
    static readonly NameId Appear = "Appear",
        Loop = "Loop";

    SceneObject m_IconRoot;
    SceneObject m_NewRoot;
    Box m_TutorialLocator;
    Animator m_Animator;

    UIMapQuestLevelIcon m_Level;

    /// <summary>Colour of quests that can't be played yet.</summary>
    Color m_NotOpenColor;

    /// <summary>True also when the tutorial points at this icon, or the map has opened to show it.</summary>
    public override bool IsNeeded =>
        base.IsNeeded || m_Param is MiniMapIconManager.QuestIconParam quest && (quest.IsTutorial || quest.IsAppear);

    /// <summary>A quest can be read at any time, whatever `IsClickCondition` says.</summary>
    protected override bool IsClickEnable => true;

    public override void Setup(MiniMapIconManager.MiniMapIconParam param, MiniMapView view)
    {
        base.Setup(param, view);
        var quest = (MiniMapIconManager.QuestIconParam)param;
        if (quest.IsTutorial)
            _ = new SceneObject(TutorialTarget, m_TutorialLocator.Object) { Tag = "Target" };
        m_IconRoot.ActiveSelf = !quest.IsAppear;
        m_NewRoot.ActiveSelf = quest.Quest.IsNew;
        m_Level.Setup(quest.Quest, quest.Quest.IsOpened ? null : m_NotOpenColor);
    }

    public void PlayAppearAnimation()
    {
        m_IconRoot.ActiveSelf = true;
        m_Animator.SetTrigger(Appear);
    }

    public void PlayLoopImmediate() => m_Animator.Play(Loop);

    public void OnClickQuestIcon() => m_NewRoot.ActiveSelf = false;
}
