/*
 * Connects the rocket screen with the server calls and keeps the score. Play picks the settings of
 * the current round, has the rows created and hands them to the screen. From then on the screen
 * reports back by events: each gap passed raises Score, and each accepted turn marks the game as
 * played.
 */
using Brevant.Net;
using Brevant.Share.Rocket;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>A rocket drifts sideways in a shaft; a tap turns it. Each gap that it flies through counts.</summary>
public class RocketService : SoloGameService<RocketService, RocketServiceInfo, RocketStatus, RocketUI>
{
    protected override string ScreenAssetPath => RocketUI.AssetPath;
    protected override string LogoAssetPath => "Logo/ui_rocket_title";
    protected override RocketStatus Status => Info.Status;
    protected override SoundId.SE StartJingle => SoundId.SE.RocketStartJingle;
    protected override int RoundSettingId => Info.LevelInfos.RoundSettingID;
    protected override bool IsTutorial => Info.LevelInfos.IsTutorial;

    protected override SoundId.SE[] GetSE() =>
        [
            SoundId.SE.RocketFire,
            SoundId.SE.RocketObstacleHitJingle,
            SoundId.SE.RocketWallHitJingle,
            SoundId.SE.RocketTapTurning,
            SoundId.SE.RocketPointCount,
            SoundId.SE.RocketStartJingle,
        ];

    protected override void RequestPrepare() => Prepare(new AppLiveGameRocketPrepareApi());

    protected override void RequestComplete() => Complete(new AppLiveGameRocketCompleteApi());

    protected override void RequestRankUp() => End(new AppLiveGameRocketEndApi());

    protected override void Play()
    {
        // The prepare response must be there before this runs, and its settings must not be empty,
        // as the first entry decides how Round is turned into an index. Round 1 reads settings[1]
        // after a practice round, but settings[0] without one.
        var (settings, level) = (
            CurrentLiveGamePrepare!.DeserializeRoundSettings<LiveGameRocketRoundSetting>()!,
            Info.LevelInfos
        );
        // Rounds count from 0 when the first one is for practice, else from 1.
        var levels = settings[Info.Round - (settings[0].Tutorial ? 0 : 1)].DetailSettings;
        Screen?.StartUserPlay(level, LevelCreater.CreateStageInfo(level.StageCreateRandomSeed, levels));
    }

    /// <summary>
    /// Score is replaced by a new SecureInt and then shown, so the screen only displays the count
    /// and holds none of its own.
    /// </summary>
    [EventHandler(RocketPlayerUI.Event.AddPoint)]
    void OnAddScore()
    {
        SoundManager.I.PlaySe(SoundId.SE.RocketPointCount);
        Score = new SecureInt(Score.Value + 1);
        Screen?.UpdateScore(Score.Value);
    }

    /// <summary>
    /// The screen sends this only when the rocket really turned, so taps before the start or during
    /// a hit don't count as playing.
    /// </summary>
    [EventHandler(RocketPlayerUI.Event.OnRocketChangeDirection)]
    void OnRocketChangeDirection() => IsPlayedGame = true;
}
