/*
 * Measures how simulated players of different speed do in the live games, and writes the results
 * out. The tests assert no limits for scores or points, only that the game reports no errors. Both
 * share the rounds of one recording among the hands in turn, so that each hand gets s_Rounds of
 * them.
 */
using Brevant.Live.Service;
using Xunit.Abstractions;

namespace Tests.Game.LiveGames;

/// <summary>What a quick, a usual and a slow player get in the games for one finger. With ROUNDS=10 each of them plays so many of every game, and their scores and points are written.</summary>
[Collection("engine")]
public sealed class FingerTests(ITestOutputHelper output)
{
    static readonly int s_Rounds = MeasuredFactAttribute.Times("ROUNDS");

    [MeasuredTheory("ROUNDS")]
    [InlineData("watch")]
    [InlineData("meteo")]
    [InlineData("mole")]
    [InlineData("burger")]
    [InlineData("rocket")]
    public void Quick_fingers_are_rewarded_and_slow_ones_are_not_left_out(string name)
    {
        using var player = new Player();
        var rounds = s_Rounds * Hand.All.Length;
        var host = Recording.Watch(player, $"{name}*{rounds}").Single();
        // Rounds count from 1, so round 1 goes to the usual hand, 2 to the slow one and 3 to the
        // quick one. The filter below uses the same remainder to find them again.
        int[] scores =
        [
            .. Enumerable
                .Range(1, rounds)
                .Select(round => SoloGames.Play(player, name, Hand.All[round % Hand.All.Length], round).Score),
        ];
        foreach (var (i, hand) in Hand.All.Index())
        {
            var own = scores
                .Select((score, at) => (Score: score, Round: at + 1))
                .Where(one => one.Round % Hand.All.Length == i)
                .ToArray();
            // Scores and points are sorted separately, so the same place in both lists needn't be
            // the same round.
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
            // A new finger for each game, so that no lamp positions are left over from the last
            // one.
            var finger = new KingdomFinger(player, hand);
            player.WaitFor(
                () => SceneObject.FindAny<KingdomInGameManager>()?.Player is not null || player.Sees("だれで行く"),
                "the thieves"
            );
            var game = SceneObject.FindAny<KingdomService>()!;
            for (; game.Info.Status == KingdomStatus.InGame; player.Step())
                finger.Play();
            output.WriteLine($"kingdom, {hand.Name}: {game.CurrentCheeseCount}, caught {game.DeathCount} times");
            // Without this wait the next pass could find the finished game and take it for its
            // own.
            player.WaitFor(() => !game.Exists(), "the end");
        }
        player.AssertNoErrors();
    }
}
