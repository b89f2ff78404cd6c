using Brevant.Live.Service;

namespace Tests.Game.LiveGames;

/// <summary>The games that everybody plays alone, with the finger for each.</summary>
static class SoloGames
{
    /// <summary>A game's round, whether the player's time runs, whether it is over, and his score.</summary>
    readonly record struct Moment(int Round, bool IsPlayed, bool IsOver, int Score);

    static Moment Of<TService, TInfo, TStatus, TScreen>(Func<TInfo, (int Round, TStatus Status)> read)
        where TService : SoloGameService<TService, TInfo, TStatus, TScreen>
        where TInfo : Quorix.Pelloma.Media.GameServiceTrackInfo
        where TStatus : struct, Enum
        where TScreen : SoloGameScreen
    {
        if (SceneObject.FindAny<TService>() is not { Info: { } info } game)
            return default;
        var (round, status) = read(info);
        return new Moment(round, $"{status}" == "UserPlay", $"{status}" == "Result", game.Score.Value);
    }

    static readonly Dictionary<string, (Finger Finger, Func<Moment> Look)> s_All = new()
    {
        ["watch"] = (new WatchFinger(), () =>
            Of<WatchService, WatchServiceInfo, WatchStatus, WatchUI>(info => (info.Round, info.Status))
        ),
        ["meteo"] = (new MeteoFinger(), () =>
            Of<MeteoService, MeteoServiceInfo, MeteoStatus, MeteoUI>(info => (info.Round, info.Status))
        ),
        ["mole"] = (new MoleFinger(), () =>
            Of<MoleService, MoleServiceInfo, MoleStatus, MoleUI>(info => (info.Round, info.Status))
        ),
        ["burger"] = (new BurgerFinger(), () =>
            Of<BurgerService, BurgerServiceInfo, BurgerStatus, BurgerUI>(info => (info.Round, info.Status))
        ),
        ["rocket"] = (new RocketFinger(), () =>
            Of<RocketService, RocketServiceInfo, RocketStatus, RocketUI>(info => (info.Round, info.Status))
        ),
    };

    /// <summary>Points from which on he can afford to lose some by a mistake.</summary>
    const int Enough = 12;

    /// <summary>Plays to the end of this round. Returns his score, and what his screen said of it last. With `errs` he makes mistakes on purpose, until one has cost him points.</summary>
    public static (int Score, string Shown, int Cost) Play(
        Player player,
        string name,
        Hand hand,
        int round = 1,
        bool errs = false
    )
    {
        var (finger, look) = s_All[name];
        var shown = "";
        // The score of the last round is still there when this one begins.
        var (cost, before, isWrong) = (0, int.MaxValue, false);
        player.WaitFor(
            () =>
            {
                var now = look();
                if (now.IsPlayed)
                {
                    if (isWrong)
                        cost = Math.Max(cost, before - now.Score);
                    isWrong = errs && cost == 0 && (isWrong || now.Score > before && now.Score >= Enough);
                    before = now.Score;
                }
                // A hand is quicker than the long frames of who only waits.
                player.WaitingFrame = now.IsPlayed ? 1f / 60 : 1f / 20;
                if (now.IsPlayed && SceneObject.FindAny<SoloGameScreen>()?.Object is { } screen)
                {
                    shown = screen
                        .GetAllInChildren<Text>()
                        .Find(text => text.Object.Name is "m_ScoreText" or "m_BestTimeText")
                        ?.Value
                        ?? shown;
                    finger.Play(player, isWrong ? Hand.Wrong : hand, screen);
                }
                return now.IsOver && now.Round == round;
            },
            $"the end of round {round} of {name}"
        );
        finger.Rest();
        player.LetGo();
        return (look().Score, shown, cost);
    }
}
