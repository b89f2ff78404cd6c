using Brevant.Net;

namespace LocalServers.Game;

/// <summary>After the story's end somebody purple stands before the station each day: the last story, part two.</summary>
static class DayAfter
{
    const string Sign = "after";

    static Lying? Today(Call call) =>
        Story.Part(call).Episode.IsAfterStory && Story.Progress(call) is { DestinationLatitude: > 0 } way
            ? new Lying(
                $"{Sign}{call.Now.DayOfYear}",
                way.Destination.ToSpot(),
                call.Now.Date.AddDays(1),
                (uint)call.Now.DayOfYear
            )
            : null;

    /// <summary>Who stands there today; null when he has been loosened already.</summary>
    public static SpawnLocation? Waiting(Call call, Taken taken) =>
        Today(call) is { } lying && !taken.Has(lying)
            ? Surroundings.Put(
                new SpawnLocation
                {
                    UniqueId = lying.Id,
                    ExpireAt = lying.Until,
                    AppearanceType = SpawnLocationAppearanceType.Default,
                    SpawnRarity = SpawnRarity.None,
                    AppearStartAt = call.Now.Date,
                    AppearEndAt = call.Now.Date,
                    IsAwaited = true,
                },
                lying
            )
            : null;

    public static bool Is(string id) => id.StartsWith(Sign, StringComparison.Ordinal);

    /// <summary>Who was loosened after midnight may have been yesterday's.</summary>
    public static void Remove(Call call, string id)
    {
        if (Today(call) is not { } lying || lying.Id != id)
            return;
        Taken.Add(call, lying);
        call.Tell(
            new InAppNotification { Title = Story.Part(call).Episode.Name, Message = "明日も、だれかが待っています" }
        );
    }
}
