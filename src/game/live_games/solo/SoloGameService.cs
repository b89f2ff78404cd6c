using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>The status of a solo game. Each game also has its own enum with the same names and numbers, which the live sends.</summary>
public enum SoloGameStatus
{
    None = 0,
    Prepared = 1,
    UserPlay = 2,
    Result = 3,
    RankUp = 4,
    End = 5,
}

/// <summary>A board with all scores, and what happens once the player has seen his own.</summary>
public record SoloResultParam(GetPointByRangeUI.AnimParam AnimationParam, Action OnCompleteResultAnim);

/// <summary>Base of the games that all viewers play alone at the same time, for half a minute. The score board follows.</summary>
public abstract class SoloGameService<TService, TInfo, TStatus, TScreen> : LiveGameService<TService, TInfo, TStatus>
    where TService : SoloGameService<TService, TInfo, TStatus, TScreen>
    where TInfo : GameServiceTrackInfo
    where TStatus : struct, Enum
    where TScreen : SoloGameScreen
{
    /// <summary>Null when the screen couldn't be loaded. The player then doesn't take part.</summary>
    protected TScreen? Screen { get; private set; }
    public SecureInt Score { get; protected set; }
    public override bool IsArchiveSeekable => Info is not null && Status.Equals(StatusOf("Prepared"));
    protected abstract string ScreenAssetPath { get; }
    protected abstract SoundId.SE StartJingle { get; }
    protected abstract int RoundSettingId { get; }
    protected abstract bool IsTutorial { get; }

    /// <summary>Lets the screen begin.</summary>
    protected abstract void Play();

    /// <summary>Sends the score.</summary>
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

    /// <summary>Tells the server the score; the board comes with the answer.</summary>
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

    /// <summary>`onSeen` comes once the player has found his score on the board. Practice has no board.</summary>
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
