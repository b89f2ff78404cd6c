/*
 * Leads a round of rock, paper, scissors through its steps and decides how the result is found.
 * AddSteps ties each status to a small step class, which calls back into a public method here. The
 * screen sends its clicks as events, and Choose stores the latest hand in MyHand, which
 * BeginChoice clears for each round. ShowResult then judges that hand on the device or leaves it
 * to the server, and in both cases passes the points on through DuePoints.
 */
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Rock, paper, scissors: until time is up the viewer may change the hand, then the performer shows hers.</summary>
public class RpsService : LiveGameService<RpsService, RpsServiceInfo, RpsStatus>
{
    const float RemainTime = 20,
        ResultSeconds = 3;

    public enum Event
    {
        Prepared = 0,
        UserChoice = 1,
        Result = 2,
        RankUp = 3,
    }

    /// <summary>A `LiveGameRpsHandType`.</summary>
    public SecureInt MyHand { get; private set; }
    /// <summary>
    /// False as well while there is no Info, since the pattern doesn't match null.
    /// </summary>
    public override bool IsArchiveSeekable => Info is { Status: RpsStatus.Prepared };
    protected override string LogoAssetPath => "Logo/ui_rps_title";
    protected override RpsStatus Status => Info.Status;

    protected override SoundId.SE[] GetSE() => [SoundId.SE.RpsWin, SoundId.SE.RpsChoice, SoundId.SE.RpsStartJingle];

    protected override IFuture OpenScreen(RpsServiceInfo info) =>
        UIStacker.Push<RpsUI>(
            RpsUI.AssetPath,
            new RpsUI.Param { Dispatcher = Dispatcher, IsTutorial = info.RoundInfo?.IsTutorial ?? false }
        );

    protected override void AddSteps(GameServiceSteps<RpsService, RpsStatus> steps)
    {
        steps.Add(RpsStatus.Prepared, new RpsStatePrepared());
        steps.Add(RpsStatus.UserChoice, new RpsStateUserChoice());
        // This step does nothing by itself; the screen stays as the choice left it until Result
        // comes.
        steps.Add(RpsStatus.HostChoice, new RpsStateHostChoice());
        steps.Add(RpsStatus.Result, new RpsStateResult());
        steps.Add(RpsStatus.RankUp, new RpsStateRankUp());
        steps.EndsWith(RpsStatus.End);
    }

    protected override void RequestPrepare() => Prepare(new AppLiveGameRpsPrepareApi());

    [EventHandler(RpsUI.Event.OnClickRock)]
    void OnClickRockButton() => Choose(LiveGameRpsHandType.Rock);

    [EventHandler(RpsUI.Event.OnClickScissors)]
    void OnClickScissorsButton() => Choose(LiveGameRpsHandType.Scissors);

    [EventHandler(RpsUI.Event.OnClickPaper)]
    void OnClickPaperButton() => Choose(LiveGameRpsHandType.Paper);

    void Choose(LiveGameRpsHandType hand)
    {
        // A later click simply replaces the hand, so the last one before the buttons are locked is
        // the one that counts.
        MyHand = new SecureInt((int)hand);
        IsPlayedGame = true;
    }

    void ResetMyHand()
    {
        // None marks a viewer who hasn't chosen. Without this reset, the hand of the round before
        // would be sent again.
        MyHand = new SecureInt((int)LiveGameRpsHandType.None);
        IsPlayedGame = false;
    }

    public void Announce()
    {
        Dispatcher.Dispatch(Event.Prepared);
        ShowLogo(SoundId.SE.RpsStartJingle);
    }

    public void BeginChoice()
    {
        ResetMyHand();
        Dispatcher.Dispatch(
            Event.UserChoice,
            new RpsUI.UserChoiceParam(Info.Round, RemainTime, Info.RoundInfo.IsTutorial)
        );
    }

    /// <summary>When the performer's hand has come, the player sees at once who has won; else the server judges.</summary>
    public void ShowResult()
    {
        // Read once, so that the choice of who judges stays the same when the response arrives
        // later.
        var hers = Info.ResultInfo;
        var points = new DuePoints(Dispatcher, Info.RoundInfo.IsTutorial);
        void Show(LiveGameResultStatus result)
        {
            Dispatcher.Dispatch(Event.Result, (int)result);
            // The points wait until the result has been on screen for ResultSeconds.
            After(ResultSeconds, points.OnCompleteResultAnim);
        }
        void OnResponse(AppLiveGameRpsCompleteResponse response)
        {
            // The points are handed over in both cases, but the result is shown from here only if
            // it wasn't already shown from the performer's hand.
            points.Add(CreateAndRegistLivePtUpEvent(response.Point, response.TotalPoint));
            if (hers is null)
                Show(response.Status);
        }

        if (hers is not null)
            Show(Judge((LiveGameRpsHandType)MyHand.Value, (LiveGameRpsHandType)hers.HandType));
        else if (LiveType == LiveController.LiveType.Opening)
        {
            // The opening gets a ready-made response of 100 points and returns, so no request is
            // sent when there is no hand to judge.
            OnResponse(new AppLiveGameRpsCompleteResponse { Point = 100, TotalPoint = 100 });
            return;
        }
        // The hand goes out as the text of its number. The request blocks the screen only when the
        // result depends on the answer; otherwise the result is already showing.
        Complete<AppLiveGameRpsCompleteRequest, AppLiveGameRpsCompleteResponse>(
            new AppLiveGameRpsCompleteApi(),
            Info.RoundInfo.RoundSettingID,
            $"{MyHand.Value}",
            OnResponse,
            hers is null ? ShowConnectingOption.BlockAndShow : ShowConnectingOption.ShowOnly
        );
    }

    public void RankUp()
    {
        Dispatcher.Dispatch(Event.RankUp);
        End(new AppLiveGameRpsEndApi());
    }

    public static LiveGameResultStatus Judge(LiveGameRpsHandType mine, LiveGameRpsHandType hers)
    {
        // This test must come first: BeatenBy(None) is None, so None against None would otherwise
        // be a win.
        if (mine == LiveGameRpsHandType.None)
            return LiveGameResultStatus.None;
        // Rock beats Scissors, so mine Rock and hers Scissors is a Win. With the hands swapped
        // this test fails and the next one finds Rock to be beaten by Paper, not by Scissors, only
        // when read from her side: BeatenBy(Rock) is Scissors, hence Lose.
        if (hers == BeatenBy(mine))
            return LiveGameResultStatus.Win;
        return mine == BeatenBy(hers) ? LiveGameResultStatus.Lose : LiveGameResultStatus.Draw;
    }

    static LiveGameRpsHandType BeatenBy(LiveGameRpsHandType hand) =>
        hand switch
        {
            LiveGameRpsHandType.Rock => LiveGameRpsHandType.Scissors,
            LiveGameRpsHandType.Scissors => LiveGameRpsHandType.Paper,
            LiveGameRpsHandType.Paper => LiveGameRpsHandType.Rock,
            _ => LiveGameRpsHandType.None,
        };
}

public sealed class RpsStatePrepared() : GameStep<RpsService>(game => game.Announce(), game => game.HideLogo());

public sealed class RpsStateUserChoice() : GameStep<RpsService>(game => game.BeginChoice());

public sealed class RpsStateHostChoice() : GameStep<RpsService>();

public sealed class RpsStateResult() : GameStep<RpsService>(game => game.ShowResult(), _ => RpsService.HidePractice());

public sealed class RpsStateRankUp() : GameStep<RpsService>(game => game.RankUp());
