using System.Collections;
using Brevant.Share;

namespace Brevant;

/// A balloon at the map's edge: who speaks, and what. It slides in with the first line of a speaker and out after the last.
public class UIEventMoveTalk : Component
{
    public const string AssetPath = "UI/UIEventMoveTalk";

    const float HideOffset = -620,
        InsertInterval = 0.15f,
        OpenMouthScale = 1.08f;
    const string Robot = "Player",
        PostBox = "Rurer";

    /// The performers' moods, by `TalkData.EmotionType`.
    static readonly int[] s_Moods = [5, 2, 7, 6, 3, 8];

    SceneObject m_Root;
    Box m_Item;
    Text m_Message;
    ImageBundleHelper m_CharaIcon;
    Sprite m_RobotIcon;
    Sprite m_PostBoxIcon;
    float m_ShownX;

    protected override void OnCreated()
    {
        m_ShownX = m_Item.Anchored.X;
        DestroyItem();
    }

    public IEnumerator SetTalk(string chara, TalkData.EmotionType emotion, string message)
    {
        SetLine(chara, emotion, message);
        m_Item.Object.ActiveSelf = true;
        yield return Slide(HideOffset, m_ShownX);
    }

    /// The same speaker goes on.
    public IEnumerator ChangeMessage(string chara, TalkData.EmotionType emotion, string message)
    {
        SetLine(chara, emotion, message);
        yield break;
    }

    void SetLine(string chara, TalkData.EmotionType emotion, string message)
    {
        m_Message.Value = message;
        m_CharaIcon.Object.ActiveSelf = true;
        if (chara == Robot)
            m_CharaIcon.Replace(m_RobotIcon);
        else if (chara == PostBox)
            m_CharaIcon.Replace(m_PostBoxIcon);
        else
            ShowPerformer(
                PellomaUtil.GetEmotionPath(CharacterData.Load().Get(chara)?.PellomaId ?? 0, s_Moods[(int)emotion])
            );
    }

    /// Not everybody in the story has had pictures taken.
    void ShowPerformer(string picture)
    {
        m_CharaIcon.Object.ActiveSelf = ResourceManager.I.IsListed(picture);
        if (m_CharaIcon.Object.ActiveSelf)
            m_CharaIcon.Load(picture);
    }

    public IEnumerator HideMessage()
    {
        yield return Slide(m_ShownX, HideOffset);
        DestroyItem();
    }

    IEnumerator Slide(float from, float to)
    {
        for (var time = 0f; time < InsertInterval; time += Clock.Delta)
        {
            m_Item.Anchored = m_Item.Anchored with { X = from + (to - from) * time / InsertInterval };
            yield return null;
        }
        m_Item.Anchored = m_Item.Anchored with { X = to };
    }

    /// The speaker's mouth.
    public void ApplyIcon(bool isOpen) => m_CharaIcon.Transform.LocalScale = new Vector3(isOpen ? OpenMouthScale : 1);

    public void DestroyItem() => m_Item.Object.ActiveSelf = false;

    public void SetPause(bool isPaused) => m_Root.ActiveSelf = !isPaused;
}
