/*
 * Plays whole duels between the game's performer side and a simulated neighbour, and checks how
 * they end. DuelRoom supplies the engine, and PlayedDuel drives the partner's code and keeps two
 * records: Told, with the results, and Last, with the state as text. The tests read both as
 * strings, so a change to the wording there breaks the checks here.
 */
using System.Text.RegularExpressions;
using Brevant.Live.Service;
using Brevant.Realtime.Bird;
using LocalServers.Partner;
using LocalServers.Partner.Duels;
using Xunit.Abstractions;

namespace Tests.Game.Realtime;

/// <summary>Performers play their duels with somebody who aims as people do. `DUELS=50` plays so many of each and lists what came of them.</summary>
[Collection("engine")]
public sealed class DuelTests(ITestOutputHelper output)
{
    static readonly int Count = int.Parse(Environment.GetEnvironmentVariable("DUELS") ?? "1");

    /// <summary>
    /// Longest is in game seconds, not real ones: 300 are 15,000 steps of 0.02.
    /// </summary>
    static readonly Dictionary<string, (Func<PartnerStage, PartnerGame> Make, float Longest)> Duels = new()
    {
        ["bird"] = (stage => new BirdPartner(stage), 300),
        ["penguin"] = (stage => new PenguinPartner(stage), 900),
        ["fruits"] = (stage => new FruitsPartner(stage), 900),
    };

    [Theory]
    [InlineData("bird")]
    [InlineData("penguin")]
    [InlineData("fruits")]
    public void A_duel_goes_from_the_call_to_its_prize(string name)
    {
        var wins = new Dictionary<string, int>();
        var times = new List<double>();
        for (var i = 0; i < Count; i++)
        {
            // Each run has a seed of its own, so a failure can be repeated. The duel is disposed
            // before the room it plays in.
            using var room = new DuelRoom(seed: i + 1);
            using var duel = new PlayedDuel(room, Duels[name].Make);
            duel.Play(Duels[name].Longest);
            // Looked at before the ending, because an error in the game is often why a duel
            // doesn't end.
            Assert.True(room.Errors.Count == 0, string.Join('\n', room.Errors.Take(5)));
            Assert.True(duel.Ending is { Completed: true }, $"not over after {duel.Time} s");
            string[] results = [.. duel.Told.Where(line => line.StartsWith("result "))];
            var result = results[^1];
            // Only who has lost plays again, and only with fruits.
            Assert.All(results[..^1], before => Assert.Contains(" Actor ", before));
            if (name != "fruits")
                Assert.Single(results);
            // The one with more points has won, in the duel that counts them.
            if (Regex.Match(duel.Last, @"(\d+):(\d+)") is { Success: true } points && !duel.Last.Contains("failure"))
            {
                // The score stands as actor:player, so 2:5 demands " Player " in the result. For a
                // draw a single space is asked for, which leaves the winner open.
                var (actor, player) = (int.Parse(points.Groups[1].Value), int.Parse(points.Groups[2].Value));
                Assert.Contains(
                    player > actor ? " Player "
                        : actor > player ? " Actor "
                        : " ",
                    result
                );
            }
            wins[result] = wins.GetValueOrDefault(result) + 1;
            times.Add(duel.Time);
            output.WriteLine($"{duel.Time:0} s: {result}; {duel.Last}");
        }
        foreach (var (result, count) in wins)
            output.WriteLine($"{name}: {count} of {Count} {result}");
    }

    /// <summary>Both devices count down by themselves, and hers may be behind.</summary>
    [Fact]
    public void A_honey_pot_thrown_before_her_device_is_ready_flies_when_it_is()
    {
        using var room = new DuelRoom(seed: 1);
        using var duel = new PlayedDuel(room, Duels["bird"].Make);
        PlayTo("Nexturn 1 Player");
        // Sent during the turn's announcement, before the step in which a throw is due. It must be
        // kept and carried out once "Shot" begins.
        duel.Broadcast(new BirdControlCommand());
        PlayTo("Shot 1 Player");
        var since = duel.Time;
        PlayTo("Stability 1 Player");
        // Within a second of the step's start the ball must be on its way, and really moving, not
        // just let go.
        Assert.InRange(duel.Time - since, 0, 1);
        Assert.True(SceneObject.FindAny<Ball>()!.Object.Get<Body>()!.Velocity.Length() > 1);

        void PlayTo(string step)
        {
            // A limit just 0.01 s ahead makes Play take exactly one step, so no short state is
            // missed. If the step never comes, the loop stops at the longest time and the
            // assertion shows where the duel stood.
            while (!duel.Last.StartsWith(step) && duel.Time < Duels["bird"].Longest)
                duel.Play((float)duel.Time + .01f);
            Assert.StartsWith(step, duel.Last);
        }
    }
}
