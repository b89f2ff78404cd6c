/*
 * Runs the high-or-low game from the status that comes with its track information. Each status has
 * a step, and each step calls one method here, which passes the news to `HalUI` by `Event`. The
 * screen answers with its own `HalUI.Event`, from which the choice is kept until `ShowResult`
 * sends it to the server. The server's response, not this class, decides what the screen shows as
 * the result.
 */
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>The player guesses whether the hidden card is higher or lower than the open one. The server judges.</summary>
public class HalService : LiveGameService<HalService, HalServiceInfo, HalStatus>
{
    public enum Event
    {
        Prepared = 0,
        UserChoice = 1,
        Result = 2,
        RankUp = 3,
    }

    /// <summary>The player's choice, as a `LiveGameHalChoiceType`.</summary>
    public SecureInt MyChoice { get; private set; }
    /// <summary>
    /// Seeking is open only while the game is announced; without information it is closed too.
    /// </summary>
    public override bool IsArchiveSeekable => Info is { Status: HalStatus.Prepared };
    protected override string LogoAssetPath => "Logo/ui_highandlow_title";
    protected override HalStatus Status => Info.Status;

    protected override SoundId.SE[] GetSE() => [SoundId.SE.HalRound, SoundId.SE.HalCardOpen, SoundId.SE.HalStartJingle];

    protected override IFuture OpenScreen(HalServiceInfo info) =>
        UIStacker.Push<HalUI>(
            HalUI.AssetPath,
            new HalUI.Param
            {
                Dispatcher = Dispatcher,
                IsEnterable = info.Status is not (HalStatus.UserChoice or HalStatus.Result),
                IsTutorial = info.RoundInfo?.IsTutorial ?? false,
            }
        );

    /// <summary>
    /// `None` has no step, and `End` is the status that finishes the game. A new status needs its
    /// step here.
    /// </summary>
    protected override void AddSteps(GameServiceSteps<HalService, HalStatus> steps)
    {
        steps.Add(HalStatus.Prepared, new HalStatePrepared());
        steps.Add(HalStatus.UserChoice, new HalStateUserChoice());
        steps.Add(HalStatus.Result, new HalStateResult());
        steps.Add(HalStatus.RankUp, new HalStateRankUp());
        steps.EndsWith(HalStatus.End);
    }

    protected override void RequestPrepare() => Prepare(new AppLiveGameHalPrepareApi());

    /// <summary>
    /// The screen sends `None` at the start of each round. Without this the last round's guess
    /// would be sent again for a player who doesn't choose.
    /// </summary>
    [EventHandler(HalUI.Event.None)]
    void ResetMyButton()
    {
        MyChoice = new SecureInt((int)LiveGameHalChoiceType.None);
        IsPlayedGame = false;
    }

    [EventHandler(HalUI.Event.OnClickHigh)]
    void OnClickHighButton() => Choose(LiveGameHalChoiceType.High);

    [EventHandler(HalUI.Event.OnClickLow)]
    void OnClickLowButton() => Choose(LiveGameHalChoiceType.Low);

    /// <summary>
    /// A later call replaces the earlier choice; what is kept when the result comes is what counts.
    /// </summary>
    void Choose(LiveGameHalChoiceType choice)
    {
        MyChoice = new SecureInt((int)choice);
        IsPlayedGame = true;
    }

    public void Announce()
    {
        Dispatcher.Dispatch(Event.Prepared, Info.RoundInfo);
        ShowLogo(SoundId.SE.HalStartJingle);
    }

    public void Deal() => Dispatcher.Dispatch(Event.UserChoice, Info);

    /// <summary>
    /// The choice goes out as the number of its enum value, in text. `Event.Result` waits for the
    /// response, so the second card isn't turned before it has come.
    /// </summary>
    public void ShowResult()
    {
        var round = Info.RoundInfo;
        Complete(
            new AppLiveGameHalCompleteApi(),
            round.RoundSettingID,
            $"{MyChoice.Value}",
            (AppLiveGameHalCompleteResponse response) =>
            {
                // The points are registered as soon as the response is here, but played only when
                // the screen has finished its result, and not after a practice round.
                var points = CreateAndRegistLivePtUpEvent(response.Point, response.TotalPoint);
                Dispatcher.Dispatch(Event.Result, new HalUI.ResultParam(response.Status, () =>
                    {
                        if (!round.IsTutorial)
                            points.PlayGameCommon(Dispatcher);
                    }));
            }
        );
    }

    public void RankUp()
    {
        End(new AppLiveGameHalEndApi());
        Dispatcher.Dispatch(Event.RankUp);
    }
}

public sealed class HalStatePrepared() : GameStep<HalService>(game => game.Announce(), game => game.HideLogo());

public sealed class HalStateUserChoice() : GameStep<HalService>(game => game.Deal());

public sealed class HalStateResult() : GameStep<HalService>(game => game.ShowResult(), _ => HalService.HidePractice());

public sealed class HalStateRankUp() : GameStep<HalService>(game => game.RankUp());
