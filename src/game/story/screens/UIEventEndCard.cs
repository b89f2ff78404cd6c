using System.Collections;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>The card at an episode's end. It leaves with a tap.</summary>
public class UIEventEndCard : AppStackableUI<UIEventEndCard.Param>, IMotionEventReceiver
{
    public const string AssetPath = "UI/UIEventEndCard";
    static readonly NameId OutState = "Out";

    public class Param : UIStacker.DefaultParam
    {
        public Action? OnButton,
            OnEnd;
    }

    /// <summary>Seconds in which taps are ignored, since they were meant for the line before.</summary>
    const float Glance = 0.8f;

    Button m_Button;
    Animator m_Animator;
    float m_SeenFrom;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_SeenFrom = Clock.Time + Glance;
        yield break;
    }

    void OnClickCard()
    {
        if (Clock.Time < m_SeenFrom)
            return;
        m_Button.Interactable = false;
        m_Animator.Play(OutState);
        m_Param?.OnButton?.Invoke();
    }

    public void OnMotionEvent(in MotionEvent motionEvent)
    {
        if (motionEvent.Name != "OnEnd")
            return;
        m_Button.Object.ActiveSelf = false;
        m_Param?.OnEnd?.Invoke();
    }

    protected override void OnBackKey() => m_Button.Click();
}

/// <summary>Covers the change from an episode to whatever is shown next.</summary>
public class UIEventEndNoise : AppStackableUI<UIEventEndNoise.Param>
{
    public const string AssetPath = "UI/UIEventEndNoise";
    static readonly NameId InState = "In",
        OutState = "Out";

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher? Dispatcher;
    }

    Animator m_Animator;

    protected override IEnumerator OnOpen(Param? param)
    {
        param?.Dispatcher?.Bind(this);
        yield break;
    }

    public void StartAnim()
    {
        m_Animator.Play(InState);
        SoundManager.I.PlaySe(SoundId.SE.StoryEDNoise);
    }

    [EventHandler(SequenceStart.Event.LoadScene)]
    void EndAnim() => m_Animator.Play(OutState);

    protected override void OnBackKey() { }
}
