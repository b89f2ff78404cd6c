using Quorix.Pelloma.Media;

namespace Quorix.Pelloma;

// How the live goes on: playing, paused, at another place, over, lost.
public abstract partial class PellomaCommBase
{
    /// <summary>Seconds.</summary>
    public static float DefaultNoneReceiveMessageTimeout = 60,
        DefaultNoneReceiveMessageIndicateTime = 3;

    bool m_UpdateMessageTimeout = true;
    float m_ReceiveMessageTimeout;

    /// <summary>True when nothing arrives any more. The live never comes back then.</summary>
    public bool Disconnected { get; private set; }
    public bool IsEndView { get; private set; }

    /// <summary>The live's transform in the world; null when it is shown where it was recorded.</summary>
    public MediaWorld? World { get; private set; }

    /// <summary>Without a message for so many seconds the live counts as lost; 0 for never.</summary>
    public float NoneReceiveMessageTimeout { get; set; } = DefaultNoneReceiveMessageTimeout;

    /// <summary>After so many seconds without a message the viewer is told that the live stalls.</summary>
    public float NoneReceiveMessageIndicateTime { get; set; } = DefaultNoneReceiveMessageIndicateTime;

    public event Action<Exception?>? OnDisconnection;
    public event Action? OnEndView;

    /// <summary>Raised when the application should ask the server for the live's state.</summary>
    public event Action? OnCheckLiveStatus;

    /// <summary>Tells in each frame of a broadcast whether it stalls.</summary>
    public event Action<bool>? OnCheckNoneMessageIndicateTime;

    public void SetWorld(Transform? origin)
    {
        World = origin.Exists() ? new MediaWorld { Origin = origin } : null;
        Player?.SetWorld(World);
    }

    public void PlayerPause()
    {
        Tracks?.Provider.Pause();
        Player?.Pause();
        Observer.OnPause();
    }

    public void PlayerResume()
    {
        Tracks?.Provider.Resume();
        Player?.Resume();
        Observer.OnResume();
    }

    /// <summary>Jumps to another time of the recording, with the tracks that exist there.</summary>
    public void PlayerForceSync(long tick, TrackInfo[]? infos)
    {
        if (infos is null)
            return;
        Player?.PreForceSync(tick);
        Observer.OnPreForceSync(tick);
        Tracks?.ForceSync(tick, infos);
        Player?.ForceSync(tick);
        Observer.OnForceSync(tick);
        Tracks?.PostForceSync(tick, infos);
    }

    /// <summary>Jumps to the newest moment that can be played without a gap.</summary>
    public void TimeRefresh() => Player?.TimeRefresh();

    public void Disconnection(Exception? error)
    {
        if (Disconnected)
            return;
        Disconnected = true;
        OnDisconnection?.Invoke(error);
    }

    public void EndView()
    {
        IsEndView = true;
        OnEndView?.Invoke();
    }

    public void ResetEndView() => IsEndView = false;

    public void CheckLiveStatus() => OnCheckLiveStatus?.Invoke();

    public void RefreshNoneMessageTimeout() => m_UpdateMessageTimeout = true;

    public bool IsNoneMessageIndicateTime() =>
        NoneReceiveMessageTimeout > 0
        && NoneReceiveMessageIndicateTime > 0
        && NoneReceiveMessageIndicateTime < NoneReceiveMessageTimeout - m_ReceiveMessageTimeout;

    void CheckNoneMessageTimeout()
    {
        if (NoneReceiveMessageTimeout <= 0 || IsEndView || Disconnected || Player?.MainTimeline.IsRunning != true)
            return;
        if (m_UpdateMessageTimeout)
        {
            m_UpdateMessageTimeout = false;
            m_ReceiveMessageTimeout = NoneReceiveMessageTimeout;
            return;
        }
        m_ReceiveMessageTimeout -= Math.Clamp(Clock.RealDelta, 0, Clock.MaximumDelta);
        if (m_ReceiveMessageTimeout < 0)
            Disconnection(
                new ReceiveNoMessageTimeoutException($"mone receive messag timeout {NoneReceiveMessageTimeout}")
            );
    }

    void CheckNoneMessageIndicateTime()
    {
        if (IsRealtimeLive)
            OnCheckNoneMessageIndicateTime?.Invoke(IsNoneMessageIndicateTime());
    }
}
