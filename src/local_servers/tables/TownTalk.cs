using Brevant.Net;

namespace LocalServers.Tables;

/// <summary>What ポトン says on an occasion of the walk, as the table `talks` tells it. `minutes` pass at least before the same occasion is spoken of again.</summary>
sealed class TownTalk(CsvRow row, int id)
{
    const string Speaker = "ポトン";

    /// <summary>The game goes on with a lesson or a quest's end when it has heard these.</summary>
    public static readonly MapGeneralTalkType[] Lessons =
    [
        MapGeneralTalkType.FirstTimeNearFish,
        MapGeneralTalkType.FirstNearHeliport,
        MapGeneralTalkType.DeliveryAllStoneBoard,
    ];

    public int Id => id;

    /// <summary>Its file and line, for who has to mend it.</summary>
    public string Place => row.Place;
    public MapGeneralTalkType Type { get; } = row.Name<MapGeneralTalkType>("Type");

    /// <summary>Where or with what; empty when it doesn't matter.</summary>
    public string Params { get; } = row["Params"];

    /// <summary>The number of the story's chapter in which it is said; null for any.</summary>
    public int? Chapter { get; } = row.NumberIfAny("part");

    /// <summary>The least time until the occasion is spoken of again; null for what is said only once.</summary>
    public TimeSpan? Pause { get; } = row["minutes"] == "once" ? null : TimeSpan.FromMinutes(row.Number("minutes"));

    /// <summary>The script's path in the folder of scripts. After a rescue the game plays a fixed one, without asking the servers.</summary>
    public string Name =>
        Type is MapGeneralTalkType.AfterSunk or MapGeneralTalkType.AfterDistress
            ? $"General/ChatGeneral{Type}"
            : $"Talk/{Type}_{id}";

    /// <summary>The talk written as a story beside the walk.</summary>
    public string Story => $"way\n{Speaker}: {row["text"].Replace("|", $"\n{Speaker}: ")}\n";
}
