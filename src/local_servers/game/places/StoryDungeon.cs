using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>The dungeon to which the story leads: nobody else finds its door, and it is gone when its part is over.</summary>
static class StoryDungeon
{
    public const char Sign = 's';

    /// <summary>The number of an inside in which the way itself is the part, since its entrance is near.</summary>
    public const int Deep = 2;

    /// <summary>Treasures in it. All plans have so many places.</summary>
    public const int Boxes = 2;

    /// <summary>The dungeon of this part; null when the part ends under the sky.</summary>
    public static NamedAreaCommon? Describe(StoryPart part, double latitude, double longitude)
    {
        if (part.Dungeon is not { } type)
            return null;
        var area = Dungeons.Describe(QuestDungeons.At(Sign, part.Episode.MainEpisodeId, latitude, longitude), type);
        area.DungeonGimmickType = DungeonGimmickType.None;
        if (part.Place == PlaceKind.Near)
            area.EventId = Deep;
        return area;
    }

    public static IEnumerable<Lying> Open(Call call) =>
        Story.Progress(call) is { Cleared: false, DestinationNamedArea: not null } way
            ? [QuestDungeons.At(Sign, way.MainEpisodeId, way.DestinationLatitude, way.DestinationLongitude)]
            : Array.Empty<Lying>();

    public static bool IsIn(Lying dungeon) => dungeon.Id[0] == Sign;
}
