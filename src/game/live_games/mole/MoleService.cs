using System.Collections;
using Brevant.Net;
using Brevant.Share.Mole;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// Parcels pop up from nine holes, and are tapped; bombs aren't.
public class MoleService : SoloGameService<MoleService, MoleServiceInfo, MoleStatus, MoleService.Event>
{
    const float SpeedUpBeforeDelayTime = 3.5f,
        SpeedUpAfterDelayTime = 1.5f,
        TimeUpDelayTime = 5;
    const int SubCount = 3;

    RunningTask? m_StageTask;

    public enum Event
    {
        Prepared = 0,
        UserPlay = 1,
        Result = 2,
        RankUp = 3,
    }

    public int BombTapCount { get; private set; }
    protected override string LogoAssetPath => "Logo/ui_mole_title";
    protected override MoleStatus Status => Info.Status;
    protected override SoundId.SE StartJingle => SoundId.SE.MoleStartJingle;
    protected override bool IsTutorial => Info.RoundInfo.IsTutorial;

    protected override IFuture OpenScreen(MoleServiceInfo info) =>
        UIStacker.Push<MoleUI>(MoleUI.AssetPath, new MoleUI.Param { Dispatcher = Dispatcher });

    protected override void RequestPrepare() => Prepare(new AppLiveGameMolePrepareApi());

    protected override void RequestRankUp() => End(new AppLiveGameMoleEndApi());

    /// The board is known before the answer, which only brings the points.
    protected override void RequestComplete()
    {
        OnEndGame();
        var (round, score) = (Info.RoundInfo, Score.Value);
        var points = new DuePoints(Dispatcher, round.IsTutorial);
        var api = new AppLiveGameMoleCompleteApi();
        api.Param.Log = new LiveGameMoleCompleteLog { TapCount = BombTapCount };
        Complete(
            api,
            round.RoundSettingID,
            $"{score}",
            (AppLiveGameMoleCompleteResponse response) =>
                points.Add(CreateAndRegistLivePtUpEvent(response.Point, response.TotalPoint)),
            ShowConnectingOption.ShowOnly
        );
        var boards = CurrentLiveGamePrepare
            ?.DeserializeExtraRoundSettings<LiveGameMoleExtraRoundSetting>()
            ?.FirstOrDefault(setting => setting.RoundSettingId == round.RoundSettingID)
            ?.ScoreBoards;
        if (boards is not { Length: > 0 })
        {
            Tell<SoloResultParam?>(SoloGameEvent.Result, null);
            ResumeNotifications();
            return;
        }
        Tell<SoloResultParam?>(
            SoloGameEvent.Result,
            new SoloResultParam(
                new GetPointByRangeUI.AnimParam
                {
                    ResultScore = $"{score}",
                    ScoreInfos = boards,
                    MyScoreIndex = GetPointByRangeUI.GetMyScoreIndexFromScore(score, boards),
                },
                () =>
                {
                    points.OnCompleteResultAnim();
                    ResumeNotifications();
                }
            )
        );
    }

    protected override void Play()
    {
        BombTapCount = 0;
        var settings = CurrentLiveGamePrepare!.DeserializeRoundSettings<LiveGameMoleRoundSetting>()!;
        // Practice has the number 0.
        var setting = settings[Info.Round - (settings[0].Tutorial ? 0 : 1)];
        var waves = StageCreater.Create(Info.RoundInfo.StageCreateRandomSeed, setting.DetailSettings);
        Dispatcher.Dispatch(MoleUI.Event.UpdateScore, 0);
        Tell(
            SoloGameEvent.UserPlay,
            new MoleUI.UserPlayParam(
                TimeUpDelayTime
                    + waves.Sum(wave => wave.RemainTime)
                    + (waves.Length - 1) * (SpeedUpBeforeDelayTime + SpeedUpAfterDelayTime),
                Info.RoundInfo.IsTutorial,
                () => m_StageTask = Run(PlayStage(waves)),
                OnEndGame
            )
        );
    }

    IEnumerator PlayStage(MoleWaveInfo[] waves)
    {
        for (var i = 0; i < waves.Length; i++)
        {
            var items = Run(PlayStageItem(waves[i].MoleWave));
            if (i == waves.Length - 1)
            {
                yield return items;
                yield break;
            }
            yield return WaitFor.Seconds(waves[i].RemainTime + SpeedUpBeforeDelayTime);
            Dispatcher.Dispatch(MoleUI.Event.SpeedUp);
            yield return WaitFor.Seconds(SpeedUpAfterDelayTime);
        }
    }

    IEnumerator PlayStageItem(MolePopItemInfo[] pops)
    {
        var last = 0f;
        foreach (var pop in pops)
        {
            yield return WaitFor.Seconds(pop.PopTime - last);
            last = pop.PopTime;
            if (m_StageTask == null)
                yield break;
            Dispatcher.Dispatch(MoleUI.Event.AppearItem, pop);
        }
    }

    void OnEndGame()
    {
        m_StageTask?.Stop();
        m_StageTask = null;
    }

    [EventHandler(MoleItemUI.Event.OnClick)]
    void OnClickItem(MoleItemType type)
    {
        var isBomb = type == MoleItemType.Sub;
        if (isBomb)
            BombTapCount++;
        (IsPlayedGame, Score) = (true, new SecureInt(Math.Max(0, Score.Value + (isBomb ? -SubCount : 1))));
        Dispatcher.Dispatch(MoleUI.Event.UpdateScore, Score.Value);
    }
}
