using LocalServers.Performers;

namespace Tests.Game.LiveGames;

public sealed class ZombieTests
{
    const int Floors = 3,
        FloorTime = 31_200;

    /// Without the viewers she gets through now and then; when they help her, nearly always.
    [Theory]
    [InlineData(0, 30, 70)]
    [InlineData(8, 88, 100)]
    public void Gifts_decide_whether_the_performer_gets_through(int secondsBetweenGifts, int least, int most)
    {
        var wins = Enumerable.Range(0, 200).Count(seed => Wins(seed, secondsBetweenGifts)) / 2;
        Assert.InRange(wins, least, most);
    }

    static bool Wins(int seed, int secondsBetweenGifts)
    {
        var run = new ZombieRun(new Random(seed), Floors, FloorTime);
        while (run.Floor <= Floors)
        {
            if (secondsBetweenGifts > 0 && run.Time % (secondsBetweenGifts * 1000) == 0 && run.Time > 0)
                run.Help();
            run.Advance();
        }
        return !run.IsOver;
    }
}
