/*
 * Checks that what the server pays for an answer agrees with what the performers show. Most tests
 * play one act through Play, which gives the game that judges and the infos its cues tell; the
 * right answer is worked out from those infos, then compared with the verdict of Judge. The test
 * of the score boards needs no cues and takes the game straight from the repertoire. Rounds and
 * most answers count from 1, but the ladder's beans count from 0.
 */
using Brevant.Live.Service;
using Brevant.Net;
using LocalServers;
using LocalServers.Performers;
using Quorix.Pelloma.Media;

namespace Tests.Game.LiveGames;

public sealed class BoardTests
{
    /// <summary>The right answer is known from what the performer shows afterwards.</summary>
    [Theory]
    [InlineData("quiz*3", 2)]
    [InlineData("hal*3", 2)]
    [InlineData("rps*3", 3)]
    public void One_answer_wins_and_brings_more_than_all_others(string act, int answers)
    {
        var (game, told) = Play<GameServiceTrackInfo>(act);
        for (var round = 1; round <= 3; round++)
        {
            var verdicts = Enumerable.Range(1, answers).Select(answer => game.Judge(round, $"{answer}")).ToArray();
            // Single fails when no answer wins or when two do, so this line holds the first half
            // of the rule.
            var won = verdicts.Single(one => one.Status == LiveGameResultStatus.Win);
            Assert.All(verdicts, one => Assert.True(one == won || one.Points < won.Points));
            Assert.Equal(Outcomes(round), verdicts.Select(one => one.Status));
        }

        // Looks for the result told for this round and gives the outcomes in the order of the
        // answers. A quiz matches neither case, so the loop runs out and its answer comes from the
        // round's settings.
        IEnumerable<LiveGameResultStatus> Outcomes(int round)
        {
            // For hands, the remainder tells the outcome: own hand 1 against 3 gives (1 - 3 + 3) %
            // 3 = 1, a win. The added 3 keeps the remainder from being negative.
            foreach (var info in told)
                switch (info)
                {
                    case HalServiceInfo { Status: HalStatus.Result, RoundInfo: var cards } hal when hal.Round == round:
                        return OneOfTwo(cards.SecondNumber > cards.FirstNumber);
                    // Each hand beats the one before it: paper, the second, beats the rock.
                    case RpsServiceInfo { Status: RpsStatus.Result, ResultInfo.HandType: var hers } rps
                        when rps.Round == round:
                        return Enumerable
                            .Range(1, 3)
                            .Select(mine =>
                                ((mine - hers + 3) % 3) switch
                                {
                                    0 => LiveGameResultStatus.Draw,
                                    1 => LiveGameResultStatus.Win,
                                    _ => LiveGameResultStatus.Lose,
                                }
                            );
                }
            var question = (LiveGameQuizRoundSetting)game.RoundSettings[round - 1];
            return OneOfTwo(question.Answer == LiveGameQuizAnswerType.Yes);
        }

        static LiveGameResultStatus[] OneOfTwo(bool isFirst) =>
            isFirst
                ? [LiveGameResultStatus.Win, LiveGameResultStatus.Lose]
                : [LiveGameResultStatus.Lose, LiveGameResultStatus.Win];
    }

    /// <summary>The client finds the player's row by its points, so each row needs its own; more than a round has in it is refused.</summary>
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
        // Rows must join without gap or overlap, each starting one above the end of the last, so
        // that a score falls into just one.
        Assert.All(rows.Zip(rows.Skip(1)), pair => Assert.Equal(pair.First.ToScore + 1, pair.Second.FromScore));
        Assert.Equal(rows[^1].Point, game.Judge(round, $"{highest}").Points);
        Assert.Equal(rows.Length - 1, GetPointByRangeUI.GetMyScoreIndex(rows[^1].Point, rows));
        // The highest score still earns the last row; one more, such as 37 where 36 is the most,
        // gets no board.
        Assert.Null(game.Judge(round, $"{highest + 1}").Boards);
    }

    /// <summary>
    /// The act must yield exactly one performance, or Single throws. Infos of other types are
    /// dropped and the rest keep the order of their cues. Votes, where given, are a function from a
    /// number to the count for each answer.
    /// </summary>
    static (GameHost Game, T[] Told) Play<T>(string act, Func<int, IReadOnlyDictionary<int, int>>? votes = null)
    {
        var (begin, played) = new Repertoire(ServerSettings.FindContent()).Get(1, 1, [1], act, votes).Acts().Single();
        return (played.Game!, [.. played.Cues(begin).Select(cue => cue.Info()).OfType<T>()]);
    }

    /// <summary>The prize is written at the end of the path that is drawn from a bean.</summary>
    [Fact]
    public void The_ladder_pays_what_stands_at_the_end_of_the_way()
    {
        var (game, told) = Play<AmidaServiceInfo>("amida*3");
        foreach (var round in told.Where(info => info.Status == AmidaStatus.Result))
        {
            var paid = Enumerable.Range(0, 4).Select(start => game.Judge(round.Round, $"{start}").Points).ToArray();
            var goals = round.TracedListID.Select(way => way[^1]).ToArray();
            // Ways end at ids that need not start at 0, so the smallest is taken off to index the
            // prizes: were the ends 20 to 23, the way to 22 would pay the third. Both sides are in
            // the order of the beans.
            Assert.Equal(goals.Select(goal => round.Addpoints[goal - goals.Min()]), paid);
            Assert.Equal(4, paid.Distinct().Count());
        }
    }

    /// <summary>The players' votes count as much as those of the town.</summary>
    [Fact]
    public void The_smallest_group_wins()
    {
        // With 500 votes for the first answer, it must come out as the largest share, which shows
        // that the votes were counted.
        var (game, told) = Play<MinorityServiceInfo>("minority*2", _ => new Dictionary<int, int> { [1] = 500 });
        foreach (var round in told.Where(info => info.Status == MinorityStatus.Result))
        {
            // The answer text holds three fields for each group, and the second is its share: of
            // six fields, those at 1 and 4 are read.
            var shares = round.RoundInfo.Answer.Split(',').Chunk(3).Select(one => float.Parse(one[1])).ToArray();
            Assert.Equal(0, Array.IndexOf(shares, shares.Max()));
            for (var i = 0; i < shares.Length; i++)
                Assert.Equal(
                    shares[i] == shares.Min() ? LiveGameResultStatus.Win : LiveGameResultStatus.Lose,
                    game.Judge(round.Round, $"{i + 1}").Status
                );
        }
    }

    /// <summary>The animals can be found by following the saucers with one's eyes.</summary>
    [Fact]
    public void The_animal_is_where_its_saucer_has_gone()
    {
        var (game, told) = Play<UfoServiceInfo>("ufo*3");
        // Round 0 is left out; only rounds from 1 are judged here.
        foreach (var round in told.Where(info => info.Status == UfoStatus.UserPlay && info.Round > 0))
        {
            var places = round.Param.InitialPlacement.Split(',');
            // Swaps name places from 0 and must be made in the order told. From a, b, c the swaps
            // "0 1,1 2" lead to b, a, c and then b, c, a.
            foreach (
                var swap in round.Param.Shuffle.Split(',').Select(swap => swap.Split(' ').Select(int.Parse).ToArray())
            )
                (places[swap[0]], places[swap[1]]) = (places[swap[1]], places[swap[0]]);
            var animal = round.Param.Target.Split(',')[0];
            var found = Enumerable
                .Range(0, places.Length)
                .Where(i => places[i] == animal)
                .Select(i => $"{i + 1}")
                .ToArray();
            // Places are answered from 1, joined by dashes. They go in backwards to show that
            // their order doesn't matter: for places 2 and 4, "4-2" wins.
            Assert.Equal(LiveGameResultStatus.Win, game.Judge(round.Round, string.Join('-', found.Reverse())).Status);
            // One right place is exchanged for a wrong one, so the count stays the same and only
            // the place can make it lose: "4-1" in that example.
            var wrong = Enumerable.Range(1, places.Length).Select(i => $"{i}").Except(found).First();
            Assert.Equal(
                LiveGameResultStatus.Lose,
                game.Judge(round.Round, string.Join('-', found.Skip(1).Append(wrong))).Status
            );
        }
    }
}
