using Brevant.Net;
using LocalServers;
using LocalServers.Performers;

namespace Tests.Game.LiveGames;

public sealed class BoardTests
{
    /// What the performer shows afterwards says which answer was right.
    [Theory]
    [InlineData("quiz*3", "1 2")]
    [InlineData("hal*3", "1 2")]
    [InlineData("rps*3", "1 2 3")]
    public void One_answer_wins_and_brings_more_than_all_others(string act, string answers)
    {
        var game = new Repertoire(ServerSettings.FindContent()).Get(1, 1, [1], act).Acts().Single().Act.Game!;
        for (var round = 1; round <= 3; round++)
        {
            var verdicts = answers.Split(' ').ToDictionary(answer => answer, answer => game.Judge(round, answer));
            var (right, won) = verdicts.Single(one => one.Value.Status == LiveGameResultStatus.Win);
            Assert.All(verdicts.Where(one => one.Key != right), one => Assert.True(one.Value.Points < won.Points));
            if (game.RoundSettings[round - 1] is LiveGameQuizRoundSetting question)
                Assert.Equal($"{(int)question.Answer}", right);
        }
    }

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
