using Brevant;
using Brevant.Net;
using Quorix;

/// <summary>The server's clock. It moves on with real time between two answers, whatever the game's time scale; every expiry and countdown asks it.</summary>
public class TimeManager : Singleton<TimeManager>
{
    public const int SecondsPerMinute = 60;

    /// <summary>Seconds after which the servers too consider a time as over.</summary>
    const float ServersMoment = 0.5f;

    long m_RealUnixtimeMillisecond;
    bool m_IsRequesting;

    /// <summary>Callbacks of all who wait for the running request.</summary>
    Action? m_OnReceived;

    /// <summary>Doors open and lives begin on the minute.</summary>
    public float SecondsToNextMinute =>
        SecondsPerMinute + ServersMoment - (float)(CurrentTime.TimeOfDay.TotalSeconds % SecondsPerMinute);

    /// <summary>The time as last received, in the device's time zone.</summary>
    public DateTime ServerTime { get; private set; } = DateTime.UnixEpoch;
    public double ReceivedTime { get; private set; }
    public TimeScaleController TimeScale { get; } = new();

    protected override void Init()
    {
        AppEventManager.I.OnResume += OnResume;
        TimeScale.Reset();
    }

    protected override void OnRelease()
    {
        TimeScale.Reset();
        if (AppEventManager.IsValid())
            AppEventManager.I.OnResume -= OnResume;
    }

    /// <summary>`TimeUtility.UnixEpoch` until the server has answered once. It stays right when summer time begins or ends.</summary>
    public DateTime CurrentTime =>
        ServerTime < TimeUtility.UnixEpoch
            ? TimeUtility.UnixEpoch
            : ServerTime.ToUniversalTime().AddSeconds(Clock.RealTime - ReceivedTime).ToLocalTime();

    public long RealUnixtimeMillisecond =>
        m_RealUnixtimeMillisecond != 0
            ? m_RealUnixtimeMillisecond + (long)((Clock.RealTime - ReceivedTime) * 1000)
            : DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();

    /// <summary>The action runs when the request is over, however it ended.</summary>
    public void RequestServerTime(Action? onComplete = null)
    {
        m_OnReceived += onComplete;
        if (m_IsRequesting)
            return;
        m_IsRequesting = true;
        var api = new TimeTopApi();
        api.OnSuccess += response =>
        {
            SetServerTime(response.Unixtime);
            SetRealServerUnixtime(response.RealUnixtime);
        };
        api.WhenOver(() =>
        {
            m_IsRequesting = false;
            var waiting = m_OnReceived;
            m_OnReceived = null;
            waiting?.Invoke();
        });
        NetworkManager.I.Request(api);
    }

    public void SetServerTime(long unixMilliseconds) =>
        SetServerTime(DateTimeOffset.FromUnixTimeMilliseconds(unixMilliseconds).LocalDateTime);

    public void SetServerTime(DateTime time)
    {
        ServerTime = time;
        ReceivedTime = Clock.RealTime;
    }

    public void SetRealServerUnixtime(long unixMilliseconds)
    {
        m_RealUnixtimeMillisecond = unixMilliseconds;
        ReceivedTime = Clock.RealTime;
    }

    /// <summary>True from the start on and before the end. A missing bound doesn't limit the period.</summary>
    public bool IsPeriod(DateTime? startTime, DateTime? endTime)
    {
        var now = CurrentTime;
        return (startTime is null || startTime <= now) && (endTime is null || now < endTime);
    }

    /// <summary>Seconds between the two, whole days left out.</summary>
    public int GetAppendTimeFromCurrent(DateTime to, DateTime from)
    {
        var span = to - from;
        return span.Hours * 3600 + span.Minutes * 60 + span.Seconds;
    }

    public bool IsTimeElapsedFromCurrent(DateTime from, int targetTime) =>
        (int)(CurrentTime - from).TotalSeconds > targetTime;

    void OnResume() => RequestServerTime();
}
