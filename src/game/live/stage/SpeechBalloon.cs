namespace Brevant.Live;

/// Shows only while there are words in it.
public class SpeechBalloon : Component
{
    Text m_Words;

    [NonSerialized]
    CanvasGroup m_Group;

    protected override void OnCreated() => m_Group = Object.Get<CanvasGroup>()!;

    protected override void OnLateFrame() => m_Group.Alpha = m_Words.Value == "" ? 0 : 1;
}
