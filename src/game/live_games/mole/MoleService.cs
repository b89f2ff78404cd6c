/*
 * Runs the viewer's side of the tapping game. Play builds the waves from the round's seed and
 * hands MoleUI the total time with two callbacks; after the count-in, StartStage sends the pops
 * out as events, which MoleUI shows. Taps come back to OnClickItem, which changes Score and
 * BombTapCount. RequestComplete stops the pops, sends both numbers and shows the board.
 */
using System.Collections;
using Brevant.Net;
using Brevant.Share.Mole;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Parcels pop up from nine holes, and are tapped; bombs aren't.</summary>
public class MoleService : SoloGameService<MoleService, MoleServiceInfo, MoleStatus, MoleUI>
{
    const float SpeedUpBeforeDelayTime = 3.5f,
        SpeedUpAfterDelayTime = 1.5f,
        TimeUpDelayTime = 5;
    public const int SubCount = 3;

    WaveStage? m_Stage;

    public int BombTapCount { get; private set; }
    protected override string ScreenAssetPath => MoleUI.AssetPath;
    protected override string LogoAssetPath => "Logo/ui_mole_title";
    protected override MoleStatus Status => Info.Status;
    protected override SoundId.SE StartJingle => SoundId.SE.MoleStartJingle;
    protected override int RoundSettingId => Info.RoundInfo.RoundSettingID;
    protected override bool IsTutorial => Info.RoundInfo.IsTutorial;

    protected override void RequestPrepare() => Prepare(new AppLiveGameMolePrepareApi());

    protected override void RequestRankUp() => End(new AppLiveGameMoleEndApi());

    /// <summary>The board of scores is known before the server answers, which only brings the points.</summary>
    protected override void RequestComplete()
    {
        OnEndGame();
        var (round, score) = (Info.RoundInfo, Score.Value);
        // The points need two things that arrive separately, the server's answer and the end of
        // the board's animation, so both are reported to this one object.
        var points = new DuePoints(Dispatcher, round.IsTutorial);
        var api = new AppLiveGameMoleCompleteApi();
        api.Param.Log = new LiveGameMoleCompleteLog { TapCount = BombTapCount };
        Complete(
            api,
            RoundSettingId,
            $"{score}",
            (AppLiveGameMoleCompleteResponse response) =>
                points.Add(CreateAndRegistLivePtUpEvent(response.Point, response.TotalPoint)),
            ShowConnectingOption.ShowOnly
        );
        var boards = CurrentLiveGamePrepare
            ?.DeserializeExtraRoundSettings<LiveGameMoleExtraRoundSetting>()
            ?.FirstOrDefault(setting => setting.RoundSettingId == RoundSettingId)
            ?.ScoreBoards;
        // Without score boards in the extra settings the index falls back to 0, as there is
        // nothing to look the score up in.
        ShowBoard(
            boards,
            boards is null ? 0 : GetPointByRangeUI.GetMyScoreIndexFromScore(score, boards),
            points.OnCompleteResultAnim
        );
    }

    protected override void Play()
    {
        BombTapCount = 0;
        var settings = CurrentLiveGamePrepare!.DeserializeRoundSettings<LiveGameMoleRoundSetting>()!;
        // Rounds count from 0 when the first one is for practice, else from 1.
        var setting = settings[Info.Round - (settings[0].Tutorial ? 0 : 1)];
        var waves = StageCreater.Create(Info.RoundInfo.StageCreateRandomSeed, setting.DetailSettings);
        Dispatcher.Dispatch(MoleUI.Event.UpdateScore, 0);
        // The screen's clock must cover the waves, the pauses between them and the closing delay.
        // Three waves of 20 seconds give 5 + 60 + 2 * (3.5 + 1.5) = 75.
        Screen?.StartUserPlay(
            new MoleUI.UserPlayParam(
                TimeUpDelayTime
                    + waves.Sum(wave => wave.RemainTime)
                    + (waves.Length - 1) * (SpeedUpBeforeDelayTime + SpeedUpAfterDelayTime),
                Info.RoundInfo.IsTutorial,
                () => StartStage(waves),
                OnEndGame
            )
        );
    }

    void StartStage(MoleWaveInfo[] waves)
    {
        m_Stage = new WaveStage(this, () => Dispatcher.Dispatch(MoleUI.Event.SpeedUp));
        m_Stage.Start(
            waves.Select(wave => new WaveStage.Wave(
                wave.RemainTime + SpeedUpBeforeDelayTime,
                SpeedUpAfterDelayTime,
                PlayStageItem(wave.MoleWave)
            ))
        );
    }

    /// <summary>
    /// PopTime counts from the start of the wave, so each wait is only the difference from the pop
    /// before: times 1.2 and 1.5 wait 1.2 and then 0.3 seconds. This relies on the list being
    /// sorted by time, as StageCreater leaves it.
    /// </summary>
    IEnumerator PlayStageItem(MolePopItemInfo[] pops)
    {
        var last = 0f;
        foreach (var pop in pops)
        {
            yield return WaitFor.Seconds(pop.PopTime - last);
            last = pop.PopTime;
            Dispatcher.Dispatch(MoleUI.Event.AppearItem, pop);
        }
    }

    /// <summary>
    /// Called by the screen's countdown and by RequestComplete, so it can run twice in a round, or
    /// before StartStage has set m_Stage.
    /// </summary>
    void OnEndGame() => m_Stage?.Stop();

    [EventHandler(MoleItemUI.Event.OnClick)]
    void OnClickItem(MoleItemType type)
    {
        var isBomb = type == MoleItemType.Sub;
        if (isBomb)
            BombTapCount++;
        IsPlayedGame = true;
        // A bomb costs 3, but the score stops at 0: a score of 2 becomes 0, not -1.
        Score = new SecureInt(Math.Max(0, Score.Value + (isBomb ? -SubCount : 1)));
        Dispatcher.Dispatch(MoleUI.Event.UpdateScore, Score.Value);
    }
}
