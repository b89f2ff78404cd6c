using LocalServers;
using LocalServers.Performers;

namespace Tests.Game.LiveGames;

public sealed class BoardTests
{
    /// The client finds the player's row by its points, so each row needs its own; more than a round has in it is refused.
    [Theory]
    [InlineData("watch*3", 3, 1000)]
    [InlineData("meteo*1", 1, 36)]
    [InlineData("mole*1", 1, 60)]
    [InlineData("rocket*1", 1, 30)]
    [InlineData("burger*1", 1, 150)]
    public void Every_score_has_a_row_of_its_own_points(string act, int round, int highest)
    {
        var evening = new Repertoire(ServerSettings.FindContent()).Get(1, 1, [1], act);
        var game = evening.Acts().Single().Act.Game!;
        var rows = game.Judge(round, "0").Boards!;
        Assert.Equal(rows.Length, rows.DistinctBy(row => row.Point).Count());
        Assert.Equal(0, rows[0].FromScore);
        Assert.All(rows.Zip(rows.Skip(1)), pair => Assert.Equal(pair.First.ToScore + 1, pair.Second.FromScore));
        Assert.Equal(rows[^1].Point, game.Judge(round, $"{highest}").Points);
        Assert.Null(game.Judge(round, $"{highest + 1}").Boards);
    }
}
