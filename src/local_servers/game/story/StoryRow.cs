using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>A part of the story that counts victories leads to enemies who come in rows, one after another, each of them another kind. Any others count too.</summary>
static class StoryRow
{
    const string Sign = "row-";
    public const int Length = 4;

    /// <summary>After so many, the next ones need one hit more each.</summary>
    const int Stiffer = 3;

    /// <summary>Those who wait now; null in all other parts, and for a player who has gone too far away to walk there.</summary>
    public static SpawnLocation? Waiting(Call call) =>
        Story.Part(call).Episode is { BattleType: BattleType.Continuous } part
        && StoryWay.Goal(call) is { } goal
        && FarWay.IsWalk(WalkedPlace.Of(call), goal)
        && part.BattleNum - Story.Progress(call).BattleNum is > 0 and var left
            ? new SpawnLocation
            {
                UniqueId = $"{Sign}{part.MainEpisodeId}-{left}",
                Latitude = goal.Lat,
                Longitude = goal.Lng,
                SpawnRarity = SpawnRarity.Gold,
                AppearanceType = SpawnLocationAppearanceType.Boss,
                AppearStartAt = call.Now.Date,
                AppearEndAt = call.Now.Date,
                ExpireAt = call.Now.AddDays(1),
                IsAwaited = true,
            }
            : null;

    public static bool Is(string id) => id.StartsWith(Sign, StringComparison.Ordinal);

    /// <summary>The next ones. Whoever has won elsewhere meanwhile misses the first.</summary>
    public static Enemy[] Next(Call call, Dice dice)
    {
        var (kinds, met) = (Story.Part(call).Row, Story.Progress(call).BattleNum);
        var row = new Enemy[Length];
        for (var i = 0; i < row.Length; i++)
            row[i] = Opponents.InRow(
                Opponents.OfKind(call, kinds[(met + i) % kinds.Length], ref dice),
                1 + (met + i) / Stiffer
            );
        return row;
    }
}
