/*
 * Checks the zombie game's rules and its place in the programme without starting the game itself.
 * The first tests drive a ZombieRun step by step with fixed seeds, so their outcomes can be
 * repeated. The later ones let a Repertoire plan whole lives and read the acts and cues that come
 * out, before and after Settle has played a night to its end.
 */
using Brevant.Live.Service;
using LocalServers;
using LocalServers.Performers;

namespace Tests.Game.LiveGames;

public sealed class ZombieTests
{
    /// <summary>The night itself, and the training for it: floors, milliseconds for each, and the level.</summary>
    static readonly (int Floors, int FloorTime, int Level) Night = (3, 31_200, 0),
        Training = (1, 60_000, 3);

    /// <summary>Without the viewers she gets through now and then; when they help her, nearly always.</summary>
    [Theory]
    [InlineData(false, 0, 20, 50)]
    [InlineData(false, 8, 88, 100)]
    [InlineData(true, 0, 15, 45)]
    [InlineData(true, 8, 88, 100)]
    public void Gifts_decide_whether_the_performer_gets_through(
        bool isTraining,
        int secondsBetweenGifts,
        int least,
        int most
    )
    {
        var fight = isTraining ? Training : Night;
        // Half of 200 runs gives per cent, rounded down: 101 wins count as 50.
        var wins = Enumerable.Range(0, 200).Count(seed => Wins(fight, seed, secondsBetweenGifts)) / 2;
        Assert.InRange(wins, least, most);
    }

    static bool Wins((int Floors, int FloorTime, int Level) fight, int seed, int secondsBetweenGifts)
    {
        var run = new ZombieRun(new Random(seed), fight.Floors, fight.FloorTime, fight.Level);
        while (run.Floor <= fight.Floors)
        {
            // The check for 0 comes first because the remainder would otherwise divide by zero.
            // With 8 seconds, help comes when the time is exactly 8000, 16000 and so on, but not
            // at the start.
            if (secondsBetweenGifts > 0 && run.Time % (secondsBetweenGifts * 1000) == 0 && run.Time > 0)
                run.Help("ひなた");
            run.Advance();
        }
        // The loop ends when the floor number has passed the last floor, which holds for a lost
        // run too. Only IsOver tells the two apart.
        return !run.IsOver;
    }

    [Fact]
    public void Once_she_is_out_nobody_comes_any_more_and_she_gets_no_other_toy()
    {
        var run = new ZombieRun(new Random(0), Night.Floors, Night.FloorTime);
        while (run.Floor <= Night.Floors)
            run.Advance();
        var toys = run.Tell().GachaRevisionNumber;
        run.Advance();
        Assert.Equal((0, toys), (run.Tell().EnemyCount, run.Tell().GachaRevisionNumber));
    }

    /// <summary>Nobody gives anything, and in one of the next nights she falls.</summary>
    [Theory]
    [InlineData("zombie")]
    [InlineData("squad")]
    public void When_she_falls_she_says_something_to_that_and_the_next_act_follows(string game)
    {
        var repertoire = new Repertoire(ServerSettings.FindContent());
        // Nights are planned one by one until one fits, and First throws if none of the 60 does.
        // The condition settles the night while it tests it, so the one that is returned has
        // already been played. A length below the planned one means that she fell early.
        var night = Enumerable
            .Range(1, 60)
            .Select(live => repertoire.Get(live, 1, [1], $"{game} ToyBox", guests: () => new Guestbook()))
            .First(night =>
            {
                var planned = night.Length;
                night.Settle(night.EndTick);
                return night.Length < planned;
            });

        var acts = night.Acts().ToArray();
        // Two acts were asked for. The third, in the middle, is what she says to her fall.
        Assert.Equal(3, acts.Length);
        Assert.Equal("ToyBox", acts[2].Act.Name);
        Assert.Single(acts[1].Act.Lines);
        var told = night
            .Cues()
            .Where(cue => !cue.Cue.Ends && cue.Tick < acts[1].Tick)
            .First(cue =>
                cue.Cue.Info()
                    is ZombieServiceInfo { Status: ZombieStatus.GameOver }
                        or ZombieIntrasquadServiceInfo { Status: ZombieIntrasquadStatus.Result }
            );
        Assert.InRange(acts[1].Tick - told.Tick, 2000, 3000);

        // Settling the same stretch again must change nothing, or her words could be added twice.
        var acted = night.Version;
        night.Settle(night.EndTick);
        Assert.Equal(acted, night.Version);
    }

    /// <summary>And from the last one she leaves.</summary>
    [Fact]
    public void A_floor_that_is_done_is_not_announced_again()
    {
        // In this one she comes through to the end.
        var night = new Repertoire(ServerSettings.FindContent()).Get(2, 1, [3], "zombie");

        // Other cues drop out here, so the pairs below are neighbours among the zombie steps
        // alone.
        var told = night.Cues().Select(cue => cue.Cue.Info()).OfType<ZombieServiceInfo>().ToArray();

        Assert.DoesNotContain(told.Zip(told.Skip(1)), step =>
            step.First.Status == ZombieStatus.Result
            && step.Second.Status == ZombieStatus.Stage
            && step.Second.RoomCount == step.First.RoomCount
        );
        // After the last floor she moves on to a number beyond the maximum, such as 4 of 3.
        Assert.Contains(told.Zip(told.Skip(1)), step =>
            step.First.Status == ZombieStatus.Move && step.Second.RoomCount > step.Second.MaxRoomCount
        );
    }
}
