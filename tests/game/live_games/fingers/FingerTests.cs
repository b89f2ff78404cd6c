using Brevant.Live.Service;
using Xunit.Abstractions;

namespace Tests.Game.LiveGames;

/// What a quick, a usual and a slow player get in the games for one finger. With ROUNDS=10 each of them plays so many of every game, and their scores and points are written.
[Collection("engine")]
public sealed class FingerTests(ITestOutputHelper output)
{
    static readonly int s_Rounds = MeasuredFactAttribute.Times("ROUNDS");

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

    static readonly Dictionary<string, (Finger Finger, Func<Moment> Look)> s_Games = new()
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

    [MeasuredTheory("ROUNDS")]
    [InlineData("watch")]
    [InlineData("meteo")]
    [InlineData("mole")]
    [InlineData("burger")]
    [InlineData("rocket")]
    public void Quick_fingers_are_rewarded_and_slow_ones_are_not_left_out(string name)
    {
        using var player = new Player { WaitingFrame = 1f / 20 };
        var rounds = s_Rounds * Hand.All.Length;
        var host = Recording.Watch(player, $"{name}*{rounds}").Single();
        var (finger, look) = s_Games[name];
        player.WaitFor(() => look().Round > 0, "the first round");
        var scores = new List<int>();
        for (var screen = SceneObject.FindAny<SoloGameScreen>()!.Object; scores.Count < rounds; player.Step())
        {
            var now = look();
            if (now.IsPlayed)
                finger.Play(player, Hand.All[now.Round % Hand.All.Length], screen);
            else if (now.IsOver && now.Round > scores.Count)
            {
                scores.Add(now.Score);
                finger.Rest();
                player.LetGo();
            }
        }
        foreach (var (i, hand) in Hand.All.Index())
        {
            var own = scores
                .Select((score, at) => (Score: score, Round: at + 1))
                .Where(one => one.Round % Hand.All.Length == i)
                .ToArray();
            var points = own.Select(one => host.Judge(one.Round, $"{one.Score}").Points).Order().ToArray();
            output.WriteLine(
                $"{name}, {hand.Name}: {string.Join(' ', own.Select(one => one.Score).Order())}; points {string.Join(' ', points)}"
            );
        }
        player.AssertNoErrors();
    }

    [MeasuredFact("ROUNDS")]
    public void Thieves_who_watch_the_lamp_bring_more_home()
    {
        using var player = new Player { WaitingFrame = 1f / 20 };
        Recording.Watch(player, string.Join(' ', Enumerable.Repeat("kingdom", s_Rounds * Hand.All.Length)));
        for (var i = 0; i < s_Rounds * Hand.All.Length; i++)
        {
            var hand = Hand.All[i % Hand.All.Length];
            var finger = new KingdomFinger(player, hand);
            player.WaitFor(
                () => SceneObject.FindAny<KingdomInGameManager>()?.Player is not null || player.Sees("だれで行く"),
                "the thieves"
            );
            var game = SceneObject.FindAny<KingdomService>()!;
            for (; game.Info.Status == KingdomStatus.InGame; player.Step())
                finger.Play();
            output.WriteLine($"kingdom, {hand.Name}: {game.CurrentCheeseCount}, caught {game.DeathCount} times");
            player.WaitFor(() => !game.Exists(), "the end");
        }
        player.AssertNoErrors();
    }
}
