/*
 * Leads a viewer through the quiz as the status in QuizServiceInfo changes. Each status has a
 * step, whose action calls a method here, and most of these send an event that QuizUI shows.
 * Clicks come back as QuizUI events and are only kept in MyAnswer; ShowResult sends the answer to
 * the server, whose reply decides what the screen shows as the result.
 */
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>A yes-or-no quiz. Only the server knows the answer.</summary>
public class QuizService : LiveGameService<QuizService, QuizServiceInfo, QuizStatus>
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

    /// <summary>A `LiveGameQuizAnswerType`.</summary>
    public SecureInt MyAnswer { get; private set; }
    public override bool IsArchiveSeekable => Info is { Status: QuizStatus.Prepared };
    protected override string LogoAssetPath => "Logo/ui_quiz_title";
    protected override QuizStatus Status => Info.Status;

    /// <summary>
    /// The screen may open before there is a round, so a missing RoundInfo counts as no practice.
    /// </summary>
    protected override IFuture OpenScreen(QuizServiceInfo info) =>
        UIStacker.Push<QuizUI>(
            QuizUI.AssetPath,
            new QuizUI.Param { Dispatcher = Dispatcher, IsTutorial = info.RoundInfo?.IsTutorial ?? false }
        );

    protected override void AddSteps(GameServiceSteps<QuizService, QuizStatus> steps)
    {
        steps.Add(QuizStatus.Prepared, new QuizStatePrepared());
        steps.Add(QuizStatus.UserChoice, new QuizStateUserChoice());
        // This step has no action: the screen stays as it is, and MyAnswer is kept for the result.
        steps.Add(QuizStatus.HostChoice, new QuizStateHostChoice());
        steps.Add(QuizStatus.Result, new QuizStateResult());
        steps.Add(QuizStatus.RankUp, new QuizStateRankUp());
        steps.EndsWith(QuizStatus.End);
    }

    protected override void RequestPrepare() => Prepare(new AppLiveGameQuizPrepareApi());

    [EventHandler(QuizUI.Event.OnClickMaru)]
    void OnClickMaruButton() => Answer(LiveGameQuizAnswerType.Yes);

    [EventHandler(QuizUI.Event.OnClickBatsu)]
    void OnClickBatsuButton() => Answer(LiveGameQuizAnswerType.No);

    /// <summary>
    /// Nothing is sent yet. A later call replaces the earlier answer, and the value at ShowResult
    /// is the one that counts.
    /// </summary>
    void Answer(LiveGameQuizAnswerType answer)
    {
        MyAnswer = new SecureInt((int)answer);
        IsPlayedGame = true;
    }

    /// <summary>
    /// Without this, a viewer who doesn't answer would send the answer of the round before and pass
    /// as having played.
    /// </summary>
    void ResetMyAnswer()
    {
        MyAnswer = new SecureInt((int)LiveGameQuizAnswerType.None);
        IsPlayedGame = false;
    }

    public void Announce()
    {
        Dispatcher.Dispatch(Event.Prepared);
        ShowLogo(SoundId.SE.QuizStartJingle);
    }

    public void Ask()
    {
        ResetMyAnswer();
        var round = Info.RoundInfo;
        Dispatcher.Dispatch(
            Event.UserChoice,
            new QuizUI.UserChoiceParam(Info.Round, round.Question, RemainTime, round.IsTutorial)
        );
    }

    /// <summary>
    /// Sends the answer as a number, also when it is None. The result appears when the server
    /// replies, and the points follow 3 seconds later, so that they don't cover it. Notifications
    /// are held back from the start until then.
    /// </summary>
    public void ShowResult()
    {
        PauseNotifications();
        var round = Info.RoundInfo;
        Complete(
            new AppLiveGameQuizCompleteApi(),
            round.RoundSettingID,
            $"{MyAnswer.Value}",
            (AppLiveGameQuizCompleteResponse response) =>
            {
                var points = CreateAndRegistLivePtUpEvent(response.Point, response.TotalPoint);
                Dispatcher.Dispatch(Event.Result, (int)response.Status);
                After(ResultSeconds, () =>
                {
                    // Practice rounds skip the points' animation, but notifications must resume
                    // after them too.
                    if (!round.IsTutorial)
                        points.PlayGameCommon(Dispatcher);
                    ResumeNotifications();
                });
            }
        );
    }

    public void RankUp()
    {
        Dispatcher.Dispatch(Event.RankUp);
        End(new AppLiveGameQuizEndApi());
    }
}

public sealed class QuizStatePrepared() : GameStep<QuizService>(game => game.Announce(), game => game.HideLogo());

public sealed class QuizStateUserChoice() : GameStep<QuizService>(game => game.Ask());

public sealed class QuizStateHostChoice() : GameStep<QuizService>();

public sealed class QuizStateResult()
    : GameStep<QuizService>(game => game.ShowResult(), _ => QuizService.HidePractice());

public sealed class QuizStateRankUp() : GameStep<QuizService>(game => game.RankUp());
