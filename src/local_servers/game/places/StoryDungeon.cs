using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>The dungeon to which the story leads: nobody else finds its door, and it is gone when its part is over.</summary>
static class StoryDungeon
{
    public const char Sign = 's';

    /// <summary>The dungeon of this part; null when the part ends under the sky.</summary>
    public static NamedAreaCommon? Describe(StoryPart part, double latitude, double longitude)
    {
        if (part.Dungeon is not { } type)
            return null;
        var area = Dungeons.Describe(QuestDungeons.At(Sign, part.Episode.MainEpisodeId, latitude, longitude), type);
        area.DungeonGimmickType = DungeonGimmickType.None;
        // Some parts have an inside of their own.
        area.EventId = part.Episode.MainEpisodeId;
        return area;
    }

    public static IEnumerable<Lying> Open(Call call) =>
        Story.Progress(call) is { Cleared: false, DestinationNamedArea: not null } way
            ? [QuestDungeons.At(Sign, way.MainEpisodeId, way.DestinationLatitude, way.DestinationLongitude)]
            : Array.Empty<Lying>();

    public static bool IsIn(Lying dungeon) => dungeon.Id[0] == Sign;

    /// <summary>What its treasures hold beside the usual things, one each; empty in other dungeons.</summary>
    public static CommonItem[] Treasures(Call call, Lying dungeon) =>
        IsIn(dungeon)
            ? Array
                .Find(call.Master.Story, part => dungeon.Id.StartsWith($"{Sign}{part.Episode.MainEpisodeId}_"))!
                .Boxes
            : [];
}
