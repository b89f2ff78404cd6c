using Brevant.Net;
using LocalServers;
using LocalServers.Game;
using Microsoft.Data.Sqlite;

namespace Tests.LocalServers;

/// <summary>`users.db` has players of December 2026. A class or a field that got another name since has lost what was in it.</summary>
public sealed class OldPlayersTests : IDisposable
{
    const string Token = "963cbb54603ff284ee110dc2903420c6c91680e3c12fac49402440903a8d38bd";

    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public OldPlayersTests()
    {
        using var kept = GetType().Assembly.GetManifestResourceStream("users.db")!;
        using var file = File.Create(Path.Combine(folder, "users.db"));
        kept.CopyTo(file);
    }

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void A_player_finds_his_name_his_room_and_his_place_in_the_story()
    {
        using var host = TestServers.Start(folder);
        using var game = new ServerClient(host.Url) { Token = Token };
        Assert.Equal("アオイ", game.Login().Name);
        Assert.Equal("ひみつきち", game.Send(new MyRoomTopApi { Param = { RoomNumber = 1 } })!.UserMyRoomInfo.RoomName);
        Assert.Equal(MainEpisodeStatus.Playing, game.Send(new MapInitApi())!.Episode.Status);
    }

    /// <summary>What the game does without: marks on single goods of a shop, which each shelf now keeps for itself; whether a day's walk was longer than the last, which each step finds out anew; and a pause of some minutes.</summary>
    static readonly string[] givenUp = ["Seen", "WalkOfDay", "Entered.newsAt"];

    [Fact]
    public void Every_kind_of_record_is_read_whole()
    {
        var kinds = new[] { typeof(ServerHost), typeof(User) }
            .SelectMany(type => type.Assembly.GetTypes())
            .Where(type =>
                type.IsDefined(typeof(SerializableAttribute), false)
                && type.Namespace is "LocalServers.Game" or "Brevant.Net"
            )
            .ToLookup(type => type.Name);
        using var file = new SqliteConnection($"Data Source={Path.Combine(folder, "users.db")};Pooling=false");
        file.Open();
        using var command = file.CreateCommand();
        command.CommandText = "SELECT kind, body FROM records";
        using var records = command.ExecuteReader();
        while (records.Read())
        {
            var (kind, body) = (records.GetString(0), (byte[])records[1]);
            if (givenUp.Contains(kind))
                continue;
            Assert.True(kinds[kind].Count() == 1, $"{kind} is the name of {kinds[kind].Count()} classes");
            Records.AssertKept(body, Wire.Pack(Wire.Unpack(kinds[kind].Single(), body)!), kind, givenUp);
        }
    }
}
