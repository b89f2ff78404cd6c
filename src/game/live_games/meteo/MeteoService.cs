/*
 * Runs the timing, score and server requests of a meteorite round, while the screen does the
 * moving and the collisions. Play builds the waves from the seed and hands the screen two
 * callbacks: StartStage for the end of the count-in and EndStage for the end of the countdown. The
 * running stage steps through PlayStageItem, which dispatches one PopItem for each object. Catches
 * come back as OnCrash events, from which OnCrashItem works out the score and sends it to the
 * screen.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Ruravazo.Share.Meteo;

namespace Brevant.Live.Service;

/// <summary>Meteorites fall and are caught; satellites hurt.</summary>
public class MeteoService : SoloGameService<MeteoService, MeteoServiceInfo, MeteoStatus, MeteoUI>
{
    public const int AddValue = 1,
        SubValue = 3;

    WaveStage? m_Stage;

    public enum ReceivedEvent
    {
        OnSliderValueChange = 0,
    }

    /// <summary>Satellites that were hit.</summary>
    public int CrashCount { get; private set; }
    protected override string ScreenAssetPath => MeteoUI.AssetPath;
    protected override string LogoAssetPath => "Logo/ui_meteo_title";
    protected override MeteoStatus Status => Info.Status;
    protected override SoundId.SE StartJingle => SoundId.SE.MeteoStartJingle;
    protected override int RoundSettingId => Info.RoundInfo.RoundSettingID;
    protected override bool IsTutorial => Info.RoundInfo.IsTutorial;

    protected override SoundId.SE[] GetSE() =>
        [
            SoundId.SE.MeteoBreak,
            SoundId.SE.MeteoStart,
            SoundId.SE.MeteoDamage,
            SoundId.SE.MeteoFinish,
            SoundId.SE.MeteoStartJingle,
        ];

    protected override void RequestPrepare() => Prepare(new AppLiveGameMeteoPrepareApi());

    protected override void RequestComplete()
    {
        // EndStage also runs when the countdown ends; calling it here keeps objects from appearing
        // after the round is reported.
        EndStage();
        var api = new AppLiveGameMeteoCompleteApi();
        // HitCount carries the satellites that were hit, not the meteorites that were caught.
        api.Param.Log = new LiveGameMeteoCompleteLog { HitCount = CrashCount };
        Complete(api);
    }

    protected override void RequestRankUp() => End(new AppLiveGameMeteoEndApi());

    protected override void Play()
    {
        CrashCount = 0;
        // Info.Round is a zero-based index into the settings, so the prepare response must be
        // there and hold an entry for this round.
        var settings = CurrentLiveGamePrepare!.DeserializeRoundSettings<LiveGameMeteoRoundSetting>()![Info.Round];
        var waves = StageCreater.CreateWave(Info.RoundInfo.StageCreateRandomSeed, settings.DetailSettings);
        Dispatcher.Dispatch(MeteoUI.Event.UpdateScore, 0);
        // The countdown covers all waves together: waves of 20 and 15 seconds give 35.
        Screen?.StartUserPlay(
            new MeteoUI.UserPlayParam(waves.Sum(wave => wave.RemainTime), IsTutorial, () => StartStage(waves), EndStage)
        );
    }

    void StartStage(MeteoWaveInfo[] waves)
    {
        m_Stage = new WaveStage(this, () => Dispatcher.Dispatch(MeteoUI.Event.SpeedUp));
        m_Stage.Start(
            waves.Select(wave => new WaveStage.Wave(
                wave.RemainTime,
                StageCreater.SpeedUpDelayTime,
                [.. wave.MeteoWave.Select(PlayStageItem)]
            ))
        );
    }

    /// <summary>
    /// Does nothing when no stage has been started yet.
    /// </summary>
    void EndStage() => m_Stage?.Stop();

    IEnumerator PlayStageItem(MeteoItemInfo items)
    {
        for (var i = 0; i < items.PopIndex.Length; i++)
        {
            // The wait comes before each object, so four objects at an interval of 2 seconds
            // appear at 2, 4, 6 and 8 seconds.
            yield return WaitFor.Seconds(items.PopInterval);
            Dispatcher.Dispatch(
                MeteoUI.Event.PopItem,
                new MeteoUI.ItemParam(items.PopIndex[i], items.ItemType, items.Speed[i])
            );
        }
    }

    /// <summary>
    /// Moving the slider once is enough to count as having played, even if nothing is caught.
    /// </summary>
    [EventHandler(ReceivedEvent.OnSliderValueChange)]
    void OnSliderValueChange() => IsPlayedGame = true;

    [EventHandler(MeteoItemUI.Event.OnCrash)]
    void OnCrashItem(MeteoItem type)
    {
        var isSatellite = type == MeteoItem.Sub;
        if (isSatellite)
            CrashCount++;
        // The score can't fall below zero: a satellite at score 2 gives max(0, 2 - 3) = 0, and at
        // score 5 it leaves 2.
        Score = new SecureInt(Math.Max(0, Score.Value + (isSatellite ? -SubValue : AddValue)));
        Dispatcher.Dispatch(MeteoUI.Event.UpdateScore, Score.Value);
    }
}
