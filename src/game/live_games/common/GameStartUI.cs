/*
 * Plays a start signal that is driven by named triggers from m_EventReceiver. Play waits for the
 * delay, then stores the callbacks and activates the object. The trigger "se" sounds a count,
 * "play" sounds the start and calls onComplete, and "end" calls onEnd and hides the object again.
 */
namespace Brevant.Live.Service;

/// <summary>Three, two, one, go.</summary>
public class GameStartUI : Component
{
    const int DefaultStartSEID = (int)SoundId.SE.LiveStart;

    AnimEventReceiver m_EventReceiver;
    int m_StartSeId = DefaultStartSEID;
    Action? m_OnComplete,
        m_OnEnd;

    public int StartSeId
    {
        get => m_StartSeId;
        set => m_StartSeId = value;
    }

    /// <summary>Calls `onComplete` at "go", and `onEnd` when the display has disappeared.</summary>
    public void Play(Action? onComplete, Action? onEnd = null, float delay = 0) => Tween.Call(delay, () =>
        {
            m_OnComplete = onComplete;
            m_OnEnd = onEnd;
            Object.ActiveSelf = true;
        });

    protected override void OnCreated() => m_EventReceiver.SetTrigger(OnTrigger);

    void OnTrigger(string name)
    {
        switch (name)
        {
            case "se":
                SoundManager.I.PlaySe(SoundId.SE.LiveCount);
                break;
            case "play":
                SoundManager.I.PlaySe((SoundId.SE)m_StartSeId);
                Once(ref m_OnComplete);
                break;
            case "end":
                Once(ref m_OnEnd);
                Object.ActiveSelf = false;
                break;
        }
    }

    static void Once(ref Action? action)
    {
        // The field is emptied before the call, so a repeated trigger does not call the action
        // twice, and a callback that the action stores here is kept.
        var now = action;
        action = null;
        now?.Invoke();
    }
}
