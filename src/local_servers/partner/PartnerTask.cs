using System.Text.Json;
using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Partner;

/// <summary>What the servers tell a partner first. It travels over its standard input, since it lets her into the room.</summary>
/// <param name="Room">The id of the game's room, and of its channel for voices.</param>
/// <param name="Owner">What lets her in, as its owner.</param>
/// <param name="Neighbour">The same for somebody who plays when no viewer does.</param>
/// <param name="Began">When the live's tick 0 was, in Unix milliseconds.</param>
/// <param name="Begin">The live's tick at which the game begins; the last there is until the servers tell it.</param>
/// <param name="IsRehearsal">Nobody watches, so it goes faster than life.</param>
sealed record PartnerTask(
    string Game,
    int LiveId,
    int PellomaId,
    int SettingId,
    long Began,
    int Begin,
    string Url,
    string Pin,
    string Manifest,
    string DataFolder,
    string ContentFolder,
    string Room,
    VoiceChatJoinTokenResponse Voice,
    VantuAuthInfo[] Owner,
    VantuAuthInfo[] Neighbour,
    bool IsRehearsal = false
)
{
    static readonly JsonSerializerOptions Form = new() { IncludeFields = true };

    /// <summary>A table of `content/tables`, without the rows that the servers have left out too.</summary>
    public CsvTable Table(string name) =>
        Slips.LeaveOutRows(() => new CsvTable(Path.Combine(ContentFolder, "tables", $"{name}.csv")));

    public string Write() => JsonSerializer.Serialize(this, Form);

    public static PartnerTask Read(string line) => JsonSerializer.Deserialize<PartnerTask>(line, Form)!;
}
