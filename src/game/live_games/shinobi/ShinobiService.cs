/*
 * Leads the ninja game through its steps, while the screen runs and times each round.
 * WaitHostInput hands the whole info to the screen, which keeps it, so that step must come before
 * ResultOnePlay starts the count. The screen answers with OnClick for a tap and with OnResult for
 * the final time, which is sent to the server; the points in the response are then played.
 */
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>A ninja jumps out, and is touched within the time that the host has named. The device measures it.</summary>
public class ShinobiService : LiveGameService<ShinobiService, ShinobiServiceInfo, ShinobiStatus>
{
    public enum Event
    {
        OnStartWait = 0,
        OnStartOnePlay = 1,
        OnRankUp = 3,
    }

    /// <summary>
    /// Needs an Info with status Prepared; a null Info gives false.
    /// </summary>
    public override bool IsArchiveSeekable => Info is { Status: ShinobiStatus.Prepared };
    protected override string LogoAssetPath => "Logo/ui_shinobi_title";
    protected override ShinobiStatus Status => Info.Status;

    protected override SoundId.SE[] GetSE() =>
        [
            SoundId.SE.ShinobiFailed,
            SoundId.SE.ShinobiFusuma,
            SoundId.SE.ShinobiSuccess,
            SoundId.SE.ShinobiStartJingle,
            SoundId.SE.ShinobiShowSec,
            SoundId.SE.ShinobiShowRound,
            SoundId.SE.ShinobiGameStart,
            SoundId.SE.ShinobiGameEnd,
            SoundId.SE.ShinobiCountDown,
        ];

    protected override IFuture OpenScreen(ShinobiServiceInfo info) =>
        UIStacker.Push<ShinobiUI>(
            ShinobiUI.AssetPath,
            new LiveGameStackableUI.DefaultParam { Dispatcher = Dispatcher }
        );

    protected override void RequestPrepare() => Prepare(new AppLiveGameShinobiPrepareApi());

    protected override void AddSteps(GameServiceSteps<ShinobiService, ShinobiStatus> steps)
    {
        steps.Add(
            ShinobiStatus.Prepared,
            new GameStep<ShinobiService>(game => game.ShowLogo(SoundId.SE.ShinobiStartJingle), game => game.HideLogo())
        );
        // The screen takes the time limit, the place and the delay of the ninja from this info,
        // and resets itself for the round.
        steps.Add(
            ShinobiStatus.WaitHostInput,
            new GameStep<ShinobiService>(game => game.Dispatcher.Dispatch(Event.OnStartWait, game.Info))
        );
        steps.Add(
            ShinobiStatus.ResultOnePlay,
            new GameStep<ShinobiService>(
                game =>
                {
                    // Cleared before the screen starts, so that a tap of the round before doesn't
                    // count for this one. If the viewer never taps, it stays false even though a
                    // time is still reported.
                    game.IsPlayedGame = false;
                    // Only the practice flag is sent, as the screen already holds the rest.
                    game.Dispatcher.Dispatch(Event.OnStartOnePlay, game.Info.IsTutorial);
                },
                _ => HidePractice()
            )
        );
        steps.Add(
            ShinobiStatus.RankUp,
            new GameStep<ShinobiService>(game =>
            {
                game.End(new AppLiveGameShinobiEndApi());
                game.Dispatcher.Dispatch(Event.OnRankUp);
            })
        );
        steps.EndsWith(ShinobiStatus.End);
    }

    /// <summary>
    /// Any tap that the screen accepts counts as playing, even one that came too early or too late.
    /// </summary>
    [EventHandler(ShinobiUI.Event.OnClick)]
    void OnClick() => IsPlayedGame = true;

    /// <summary>`time` is what the player needed, in seconds.</summary>
    [EventHandler(ShinobiUI.Event.OnResult)]
    void OnResult(string time) =>
        Complete(
            new AppLiveGameShinobiCompleteApi(),
            Info.RoundSettingID,
            time,
            (AppLiveGameShinobiCompleteResponse response) =>
                CreateAndRegistLivePtUpEvent(response.Point, response.TotalPoint).PlayGameCommon(Dispatcher)
        );
}
