using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Brevant.Net;
using LocalServers;
using LocalServers.Game;
using Microsoft.Data.Sqlite;

namespace Tests.LocalServers;

/// `users.db` has players of December 2026. A class or a field that got another name since has lost what was in it.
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
        using var host = ServerHost.Start(new ServerSettings { DataFolder = folder, MakesContent = false });
        using var game = new ServerClient(host.Url) { Token = Token };
        Assert.Equal("アオイ", game.Login().Name);
        Assert.Equal("ひみつきち", game.Send(new MyRoomTopApi { Param = { RoomNumber = 1 } })!.UserMyRoomInfo.RoomName);
        Assert.Equal(MainEpisodeStatus.Playing, game.Send(new MapInitApi())!.Episode.Status);
    }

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
            Assert.True(kinds[kind].Count() == 1, $"{kind} is the name of {kinds[kind].Count()} classes");
            var now = Wire.Pack(Wire.Unpack(kinds[kind].Single(), body)!);
            AssertKept(Read(body), Read(now), kind);
        }
    }

    /// Times are kept to the millisecond.
    static string Rounded(JsonNode? value) =>
        value is JsonValue one && one.TryGetValue(out double number) ? $"{number:0.00}" : $"{value}";

    /// Bytes are written as 0xFF.
    static JsonNode? Read(byte[] record) =>
        JsonNode.Parse(Regex.Replace(ServerClient.Formatter.AsJson(record)!, "0x..", "\"$0\""));

    /// New fields may have come.
    static void AssertKept(JsonNode? before, JsonNode? now, string where)
    {
        if (before is JsonObject record)
            foreach (var (name, value) in record)
                AssertKept(value, now?[name], $"{where}.{name}");
        else if (before is JsonArray list)
            for (var i = 0; i < list.Count; i++)
                AssertKept(list[i], now?[i], $"{where}[{i}]");
        else
            Assert.True(Rounded(before) == Rounded(now), $"{where} was {before}, and is {now}");
    }
}
