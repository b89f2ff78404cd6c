/*
 * Stores whether AR is active, its scale and its calibration state, and passes each change on to
 * the registered observers. Observers come and go through dispatcher events, which arrive from the
 * constructor's Bind until Dispose. The calibration state is also written to the crash reports'
 * custom key, which is emptied when AR stops or the handler is disposed.
 */
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Keeps a scene's AR state and notifies its observers.</summary>
public sealed class ARHandler : IDisposable
{
    const string CustomKey = "ARState";

    readonly IDispatcher m_dispatcher;
    readonly List<IARObserver> m_Observers = [];
    bool m_isActive;
    ARCalibrationState m_state;
    float m_scale = 1;

    public enum ReceivedEvent
    {
        Register,
        Unregister,
    }

    public ARHandler(IDispatcher dispatcher)
    {
        m_dispatcher = dispatcher;
        m_dispatcher.Bind(this);
    }

    [EventHandler(ReceivedEvent.Register)]
    void Register(IARObserver observer)
    {
        m_Observers.Add(observer);
        // Replays the stored values, so a late observer needs no change to catch up. Before any
        // change these are false, 1 and UnCalibrated.
        observer.OnChangeARActive(m_isActive);
        observer.OnChangeScale(m_scale);
        observer.OnChangeARCaliblate(m_state);
    }

    [EventHandler(ReceivedEvent.Unregister)]
    void Unregister(IARObserver observer) => m_Observers.Remove(observer);

    public void OnChangeARActive(bool active)
    {
        m_isActive = active;
        // List.ForEach throws when the list changes during the loop, so an observer must not
        // register or unregister from within a notification.
        m_Observers.ForEach(observer => observer.OnChangeARActive(active));
        if (!active)
            AppCrashlytics.SetCustomKey(CustomKey, "");
    }

    public void OnChangeARScale(float scale)
    {
        m_scale = scale;
        m_Observers.ForEach(observer => observer.OnChangeScale(scale));
    }

    public void OnChangeARCalibrate(ARCalibrationState state)
    {
        m_state = state;
        m_Observers.ForEach(observer => observer.OnChangeARCaliblate(state));
        AppCrashlytics.SetCustomKey(CustomKey, state.ToString());
    }

    public void Dispose()
    {
        m_dispatcher.Unbind(this);
        AppCrashlytics.SetCustomKey(CustomKey, "");
    }
}
