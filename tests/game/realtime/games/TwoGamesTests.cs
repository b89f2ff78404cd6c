/*
 * Runs two whole games as processes of their own against local servers, with a scripted performer
 * in the same room. The test gives each game orders as text and waits for the lines that report
 * what arrived, so each step proves that something crossed from one participant to another:
 * arrivals, commands, a shared object, voices and a departure.
 */
using LocalServers;
using LocalServers.Game;
using Tests.Game.Realtime.Rooms;
using Tests.LocalServers;

namespace Tests.Game.Realtime.Games;

public class TwoGamesTests
{
    [Fact]
    public void Two_games_and_the_performer_share_a_room()
    {
        var folder = Directory.CreateTempSubdirectory("games-").FullName;
        // Disposal runs backwards: first the games, then the performer, then the servers. Only
        // after that can the folder that they use be deleted.
        using (var servers = TestServers.Start(new ServerSettings { DataFolder = Path.Combine(folder, "servers") }))
        using (var performer = new Performer(servers.Relays, RoomGuest.LiveId, _ => [new PerformerPlace()]))
        using (
            GameProcess ann = Start(servers, "ann"),
                ben = Start(servers, "ben")
        )
        {
            // Ann is inside before Ben starts to enter, so she can see him come.
            ann.Do($"enter {KeysOf(servers, "ann")}");
            ann.WaitFor("entered");
            ben.Do($"enter {KeysOf(servers, "ben")}");
            ben.WaitFor("entered");
            ann.WaitFor("owner came");
            ann.WaitFor("user came");
            ben.WaitFor("user came");

            // A third would use the folder of the first.
            using (var again = Start(servers, "ann"))
                Assert.Equal(2, again.WaitForEnd());

            ann.Do("command");
            ben.WaitFor("command 1");
            // Goes through Do, because the performer's timer works on the same state under that
            // lock.
            performer.Do(() => performer.Commands.Broadcast([2]));
            ann.WaitFor("command 2");
            ben.WaitFor("command 2");

            ann.Do("create");
            ben.WaitFor("ball Replica 0");
            // After this Ben's copy is the master, so his move must reach Ann, whose copy has
            // become the replica.
            ann.Do("give");
            ben.WaitFor("ball Master 0");
            ben.Do("move");
            ann.WaitFor("ball Replica 1");

            ann.Do("talk");
            ben.WaitFor("a player's voice");
            // One second of silence.
            performer.Say(new float[48000]);
            ben.WaitFor("the performer's voice");

            ben.Quit();
            ann.WaitFor("user left");
            ann.Quit();
        }
        Directory.Delete(folder, recursive: true);

        // The name chooses the data folder, so two games with one name meet in the same folder.
        GameProcess Start(ServerHost servers, string name) =>
            new(
                "--off-screen",
                "--data",
                Path.Combine(folder, name),
                "--server",
                servers.Url,
                "--pin",
                Convert.ToHexString(servers.Relays.Fingerprint)
            );
    }

    /// <summary>The keys that a user gets for the servers, and for the room's voices.</summary>
    static string KeysOf(ServerHost servers, string name)
    {
        using var client = new ServerClient(servers.Url);
        client.Register(name);
        var voice = VoiceRules.Admit(servers.Game, RoomGuest.Channel);
        return $"{client.Token} {voice.EndPointUri} {voice.LoginToken} {voice.JoinToken}";
    }
}
