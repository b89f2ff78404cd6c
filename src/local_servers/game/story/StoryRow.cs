using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>A part of the story that counts victories ends with a row of enemies: they stand where it leads, and are as many as the last victories. Any others count too.</summary>
static class StoryRow
{
    const string Sign = "row-";
    public const int Length = 3;

    /// <summary>Those who wait now; null before their turn, in all other parts, and for a player who has gone too far away to walk there.</summary>
    public static SpawnLocation? Waiting(Call call) =>
        Story.Part(call).Episode is { BattleType: BattleType.Continuous } part
        && StoryWay.Goal(call) is { } goal
        && FarWay.IsWalk(WalkedPlace.Of(call), goal)
        && part.BattleNum - Story.Progress(call).BattleNum is > 0 and <= Length
            ? new SpawnLocation
            {
                UniqueId = $"{Sign}{part.MainEpisodeId}",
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
}
