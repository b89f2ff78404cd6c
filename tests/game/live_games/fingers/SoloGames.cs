using Brevant.Live.Service;

namespace Tests.Game.LiveGames;

/// The games that everybody plays alone, with the finger for each.
static class SoloGames
{
    /// A game's round, whether the player's time runs, whether it is over, and his score.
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

    /// To the end of this round. Answers with his score, and what his screen said of it last.
    public static (int Score, string Shown) Play(Player player, string name, Hand hand, int round = 1)
    {
        var (finger, look) = s_All[name];
        var shown = "";
        player.WaitFor(
            () =>
            {
                var now = look();
                // A hand is quicker than the long frames of who only waits.
                player.WaitingFrame = now.IsPlayed ? 1f / 60 : 1f / 20;
                if (now.IsPlayed && SceneObject.FindAny<SoloGameScreen>()?.Object is { } screen)
                {
                    shown = screen
                        .GetAllInChildren<Text>()
                        .Find(text => text.Object.Name is "m_ScoreText" or "m_BestTimeText")
                        ?.Value
                        ?? shown;
                    finger.Play(player, hand, screen);
                }
                return now.IsOver && now.Round == round;
            },
            $"the end of round {round} of {name}"
        );
        finger.Rest();
        player.LetGo();
        return (look().Score, shown);
    }
}
