using Brevant.Net;
using Quorix;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// What all games that everybody plays alone tell their screens; each has an enum of its own with these names.
public enum SoloGameEvent
{
    Prepared = 0,
    UserPlay = 1,
    Result = 2,
    RankUp = 3,
}

/// A board with all scores, and what happens once the player has seen his own.
public record SoloResultParam(GetPointByRangeUI.AnimParam AnimationParam, Action OnCompleteResultAnim);

/// The frame of the games that everybody plays alone, for the same half minute: play, then the board of scores.
public abstract class SoloGameService<TService, TInfo, TStatus, TEvent> : LiveGameService<TService, TInfo, TStatus>
    where TService : SoloGameService<TService, TInfo, TStatus, TEvent>
    where TInfo : GameServiceTrackInfo
    where TStatus : struct, Enum
    where TEvent : struct, Enum
{
    public SecureInt Score { get; protected set; }
    public override bool IsArchiveSeekable => Info != null && Status.Equals(StatusOf("Prepared"));
    protected abstract SoundId.SE StartJingle { get; }
    protected abstract bool IsTutorial { get; }

    /// Lets the screen begin.
    protected abstract void Play();

    /// Sends the score; the answer goes to `ShowBoard`.
    protected abstract void RequestComplete();

    protected abstract void RequestRankUp();

    protected override void AddSteps(GameServiceSteps<TService, TStatus> steps)
    {
        steps.Add(
            StatusOf("Prepared"),
            new GameStep<TService>(
                game =>
                {
                    game.Tell(SoloGameEvent.Prepared);
                    game.ShowLogo(game.StartJingle);
                },
                game => game.HideLogo()
            )
        );
        steps.Add(
            StatusOf("UserPlay"),
            new GameStep<TService>(game =>
            {
                (game.IsPlayedGame, game.Score) = (false, new SecureInt(0));
                game.Play();
            })
        );
        steps.Add(
            StatusOf("Result"),
            new GameStep<TService>(
                game =>
                {
                    game.PauseNotifications();
                    game.RequestComplete();
                },
                game =>
                {
                    if (game.IsTutorial)
                        HidePractice();
                }
            )
        );
        steps.Add(
            StatusOf("RankUp"),
            new GameStep<TService>(game =>
            {
                game.RequestRankUp();
                game.Tell(SoloGameEvent.RankUp);
            })
        );
        steps.EndsWith(StatusOf("End"));
    }

    /// The game's own event of that name.
    protected void Tell(SoloGameEvent name) => Dispatcher.Dispatch(EventOf(name));

    protected void Tell<T>(SoloGameEvent name, T parameter) => Dispatcher.Dispatch(EventOf(name), parameter);

    protected void ShowBoard(LiveGameScoredResponse response)
    {
        if (response.ScoreBoards is not { Length: > 0 } boards)
        {
            Tell<SoloResultParam?>(SoloGameEvent.Result, null);
            ResumeNotifications();
            return;
        }
        var points = CreateAndRegistLivePtUpEvent(response.Point, response.TotalPoint);
        Tell<SoloResultParam?>(
            SoloGameEvent.Result,
            new SoloResultParam(
                new GetPointByRangeUI.AnimParam
                {
                    ResultScore = $"{Score.Value}",
                    ScoreInfos = boards,
                    MyScoreIndex = GetPointByRangeUI.GetMyScoreIndex(response.Point, boards),
                },
                () =>
                {
                    points.PlayGameCommon(Dispatcher);
                    ResumeNotifications();
                }
            )
        );
    }

    static TStatus StatusOf(string name) => Enum.Parse<TStatus>(name);

    static TEvent EventOf(SoloGameEvent name) => Enum.Parse<TEvent>($"{name}");
}
