using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>The player stops a watch as close to the target time as possible. Times beyond the target don't count. He may try again until the round ends.</summary>
public class WatchService : SoloGameService<WatchService, WatchServiceInfo, WatchStatus, WatchUI>
{
    /// <summary>The watch counts hundredths of a second.</summary>
    const int PerSecond = 100;

    bool m_IsPlayGame;
    SecureFloat m_PlayTime;

    /// <summary>Events that the service sends to its screen.</summary>
    public enum Event
    {
        StartTime = 1,
        UpdateTime = 2,
        EndTime = 3,
        BestTime = 6,
        EarlyTime = 5,
        JustTime = 7,
        OverTime = 8,
    }

    protected override string ScreenAssetPath => WatchUI.AssetPath;
    protected override string LogoAssetPath => "Logo/ui_watch_title";
    protected override WatchStatus Status => Info.Status;
    protected override SoundId.SE StartJingle => SoundId.SE.WatchStartJingle;
    protected override int RoundSettingId => Info.RoundInfo.RoundSettingID;
    protected override bool IsTutorial => Info.RoundInfo.IsTutorial;

    /// <summary>The best stop that didn't pass the target, in hundredths of a second.</summary>
    public SecureInt BestTime => Score;

    /// <summary>Writes the time as a watch shows it: 512 is 05.12.</summary>
    public static string Write(int hundredths) => $"{hundredths / PerSecond:D2}.{hundredths % PerSecond:D2}";

    protected override SoundId.SE[] GetSE() =>
        [SoundId.SE.WatchButton, SoundId.SE.WatchNotJust, SoundId.SE.WatchStartJingle];

    protected override void RequestPrepare() => Prepare(new AppLiveGameWatchPrepareApi());

    protected override void RequestComplete()
    {
        m_IsPlayGame = false;
        Complete(new AppLiveGameWatchCompleteApi());
    }

    protected override void RequestRankUp() => End(new AppLiveGameWatchEndApi());

    protected override void Play()
    {
        m_IsPlayGame = false;
        OnReset();
        Dispatcher.Dispatch(Event.BestTime, 0);
        var round = Info.RoundInfo;
        Screen?.StartUserPlay(new WatchUI.UserPlayParam(round.Target, round.RemainTime, round.IsTutorial));
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!m_IsPlayGame)
            return;
        m_PlayTime = new SecureFloat(m_PlayTime.Value + Clock.Delta);
        Dispatcher.Dispatch(Event.UpdateTime, Hundredths);
    }

    int Hundredths => (int)(m_PlayTime.Value * PerSecond);

    [EventHandler(WatchUI.Event.Start)]
    void OnStart()
    {
        m_IsPlayGame = true;
        IsPlayedGame = true;
        Dispatcher.Dispatch(Event.StartTime, 0);
    }

    [EventHandler(WatchUI.Event.Stop)]
    void OnStop()
    {
        m_IsPlayGame = false;
        var (stopped, target) = (Hundredths, Info.RoundInfo.Target);
        Dispatcher.Dispatch(Event.EndTime, stopped);
        if (stopped <= target && stopped > BestTime.Value)
        {
            Score = new SecureInt(stopped);
            Dispatcher.Dispatch(Event.BestTime, stopped);
        }
        Dispatcher.Dispatch(
            stopped > target ? Event.OverTime
            : stopped < target ? Event.EarlyTime
            : Event.JustTime
        );
    }

    [EventHandler(WatchUI.Event.Reset)]
    void OnReset()
    {
        m_PlayTime = new SecureFloat(0);
        Dispatcher.Dispatch(Event.UpdateTime, 0);
    }

    /// <summary>When the time is up, a watch that still runs isn't judged.</summary>
    [EventHandler(WatchUI.Event.TimeUp)]
    void OnTimeUp() => m_IsPlayGame = false;
}
