using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The loading indicator of a live, a turning key. It shows, and time stops, until all handles are disposed. It stays hidden for short waits.</summary>
public class UILiveIndicator : Component
{
    public const string AssetPath = "UI/UILiveIndicator";
    const float SecondsUntilShown = 0.1f,
        StepsPerSecond = 12,
        DegreesPerStep = 30;

    /// <summary>`InProgress` with an action that takes the handle.</summary>
    public enum Event
    {
        InProgress = 0,
        ForceHide = 1,
    }

    Box m_Indicator;
    CanvasGroup m_Group;
    float m_Timer;

    [NonSerialized]
    ActivationLocker m_ActivationLocker;

    protected override void OnCreated() => m_ActivationLocker = new ActivationLocker(Object, true);

    public void Setup(IDispatcher dispatcher) => dispatcher.Bind(this);

    [EventHandler(Event.InProgress)]
    void OnProgress(Action<IDisposable>? receiver)
    {
        if (receiver is null)
            return;
        if (!m_ActivationLocker.IsLocked)
        {
            m_Indicator.LocalRotation = Quaternion.Identity;
            m_Group.Alpha = m_Timer = 0;
        }
        receiver(CombineDisposable.Combine(m_ActivationLocker.HandledLock(), TimeManager.I.TimeScale.StopHandle()));
    }

    protected override void OnFrame()
    {
        m_Timer += Clock.RealDelta;
        if (m_Timer < SecondsUntilShown)
            return;
        m_Group.Alpha = 1;
        m_Indicator.LocalAngles = new Vector3(0, 0, (int)(m_Timer * -StepsPerSecond) * DegreesPerStep);
    }
}
