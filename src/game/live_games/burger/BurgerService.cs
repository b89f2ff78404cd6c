/*
 * Keeps the score of the burger game and links the round's data with the screen. Play builds the
 * stage from the round's seed and setting and hands it to BurgerUI. The player's Eat and Missed
 * events come back here, and AddScore changes the score and sends it to the screen. The requests
 * for preparing, ranking up and completing go through the base class.
 */
using Brevant.Net;
using Brevant.Share.Burger;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Burgers pop up, and are eaten in the order of their numbers.</summary>
public class BurgerService : SoloGameService<BurgerService, BurgerServiceInfo, BurgerStatus, BurgerUI>
{
    const int AddValue = 1;

    /// <summary>
    /// Starts from 0 with each Play and goes into the log that RequestComplete sends.
    /// </summary>
    public int MissCount { get; private set; }
    protected override string ScreenAssetPath => BurgerUI.AssetPath;
    protected override string LogoAssetPath => "Logo/ui_burger_title";
    protected override BurgerStatus Status => Info.Status;
    protected override SoundId.SE StartJingle => SoundId.SE.BurgerStartJingle;
    protected override int RoundSettingId => Info.RoundInfo.RoundSettingID;
    protected override bool IsTutorial => Info.RoundInfo.IsTutorial;
    /// <summary>
    /// Deserialized on each read and picked by Info.Round, which counts from 0. The prepare data
    /// has to be there first.
    /// </summary>
    LiveGameBurgerRoundSetting CurrentRoundSetting =>
        CurrentLiveGamePrepare!.DeserializeRoundSettings<LiveGameBurgerRoundSetting>()![Info.Round];

    protected override SoundId.SE[] GetSE() =>
        [SoundId.SE.BurgerEat, SoundId.SE.BurgerMiss, SoundId.SE.BurgerWave, SoundId.SE.BurgerStartJingle];

    protected override void RequestPrepare() => Prepare(new AppLiveGameBurgerPrepareApi());

    protected override void RequestRankUp() => End(new AppLiveGameBurgerEndApi());

    protected override void RequestComplete()
    {
        var api = new AppLiveGameBurgerCompleteApi();
        api.Param.Log = new LiveGameBurgerCompleteLog { TapCount = MissCount };
        Complete(api);
    }

    protected override void Play()
    {
        MissCount = 0;
        var (setting, round) = (CurrentRoundSetting, Info.RoundInfo);
        Dispatcher.Dispatch(BurgerUI.Event.UpdateScore, 0);
        Screen?.StartUserPlay(
            new BurgerUI.UserPlayParam(
                setting.RemainTime,
                new BurgerStageInfo(round.StageCreateRandomSeed, setting.StartCount),
                round.IsTutorial,
                setting.ClampedSubScore
            )
        );
    }

    [EventHandler(BurgerPlayerUI.Event.Eat)]
    void OnEat() => AddScore(AddValue);

    [EventHandler(BurgerPlayerUI.Event.Missed)]
    void OnMissed()
    {
        MissCount++;
        AddScore(-CurrentRoundSetting.ClampedSubScore);
    }

    void AddScore(int points)
    {
        IsPlayedGame = true;
        // The score does not fall below 0: with 1 point and a deduction of 3 it becomes 0, and the
        // next burger makes it 1.
        Score = new SecureInt(Math.Max(0, Score.Value + points));
        Dispatcher.Dispatch(BurgerUI.Event.UpdateScore, Score.Value);
    }
}
