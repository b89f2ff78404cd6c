using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// The status of a solo game. Each game also has its own enum with the same names and numbers, which the live sends.
public enum SoloGameStatus
{
    None = 0,
    Prepared = 1,
    UserPlay = 2,
    Result = 3,
    RankUp = 4,
    End = 5,
}

/// A board with all scores, and what happens once the player has seen his own.
public record SoloResultParam(GetPointByRangeUI.AnimParam AnimationParam, Action OnCompleteResultAnim);

/// Base of the games that all viewers play alone at the same time, for half a minute. The score board follows.
public abstract class SoloGameService<TService, TInfo, TStatus, TScreen> : LiveGameService<TService, TInfo, TStatus>
    where TService : SoloGameService<TService, TInfo, TStatus, TScreen>
    where TInfo : GameServiceTrackInfo
    where TStatus : struct, Enum
    where TScreen : SoloGameScreen
{
    /// Null when the screen couldn't be loaded. The player then doesn't take part.
    protected TScreen? Screen { get; private set; }
    public SecureInt Score { get; protected set; }
    public override bool IsArchiveSeekable => Info is not null && Status.Equals(StatusOf("Prepared"));
    protected abstract string ScreenAssetPath { get; }
    protected abstract SoundId.SE StartJingle { get; }
    protected abstract int RoundSettingId { get; }
    protected abstract bool IsTutorial { get; }

    /// Lets the screen begin.
    protected abstract void Play();

    /// Sends the score.
    protected abstract void RequestComplete();

    protected abstract void RequestRankUp();

    protected override IFuture OpenScreen(TInfo info)
    {
        var opening = UIStacker.Push<TScreen>(
            ScreenAssetPath,
            new LiveGameStackableUI.DefaultParam { Dispatcher = Dispatcher }
        );
        return opening.ObserveSuccess(screen => Screen = screen);
    }

    protected override void AddSteps(GameServiceSteps<TService, TStatus> steps)
    {
        steps.Add(
            StatusOf("Prepared"),
            new GameStep<TService>(
                game =>
                {
                    game.Screen?.StartPrepared();
                    game.ShowLogo(game.StartJingle);
                },
                game => game.HideLogo()
            )
        );
        steps.Add(
            StatusOf("UserPlay"),
            new GameStep<TService>(game =>
            {
                game.IsPlayedGame = false;
                game.Score = new SecureInt(0);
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
                game.Screen?.StartRankUp();
            })
        );
        steps.EndsWith(StatusOf("End"));
    }

    /// Tells the server the score; the board comes with the answer.
    protected void Complete<TReq, TRes>(LiveGameApi<TReq, TRes> api)
        where TReq : LiveGameScoredRequest, new()
        where TRes : LiveGameScoredResponse => Complete(api, RoundSettingId, $"{Score.Value}", ShowBoard);

    void ShowBoard(LiveGameScoredResponse response)
    {
        if (response.ScoreBoards is not { Length: > 0 } boards)
        {
            ShowBoard(null, 0, () => { });
            return;
        }
        var points = CreateAndRegistLivePtUpEvent(response.Point, response.TotalPoint);
        ShowBoard(boards, GetPointByRangeUI.GetMyScoreIndex(response.Point, boards), () =>
            points.PlayGameCommon(Dispatcher)
        );
    }

    /// `onSeen` comes once the player has found his score on the board. Practice has no board.
    protected void ShowBoard(LiveGameScoreBoard[]? boards, int mine, Action onSeen)
    {
        if (boards is not { Length: > 0 })
        {
            Screen?.StartResult(null);
            ResumeNotifications();
            return;
        }
        Screen?.StartResult(
            new SoloResultParam(
                new GetPointByRangeUI.AnimParam
                {
                    ResultScore = $"{Score.Value}",
                    ScoreInfos = boards,
                    MyScoreIndex = mine,
                },
                () =>
                {
                    onSeen();
                    ResumeNotifications();
                }
            )
        );
    }

    static TStatus StatusOf(string name) => Enum.Parse<TStatus>(name);
}
