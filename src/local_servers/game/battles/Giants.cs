using Brevant;
using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>The gifts of prefectures, lost and grown as tall as towers. Each waits on open ground while its prefecture's quest is open, and seen off it is whole again.</summary>
static class Giants
{
    const string Sign = "giant-";

    /// <summary>How far away a giant stands, and how far one looks for the right ground. He needs so much room between houses.</summary>
    const double Walk = 800,
        Reach = 1500,
        Room = 90;

    /// <summary>How much farther a way may be for each step of room.</summary>
    const double WorthOfRoom = 8;

    public static bool IsGiant(string id) => id.StartsWith(Sign);

    /// <summary>The chapter in which the story's own giant stands in the sky. No other may hide him.</summary>
    const int ChapterOfStoryGiant = 11;

    /// <summary>The giants of open quests. One near the place to which the story leads is left out until that part is over, since it would fight everybody who goes there. The one to whom the player goes is there in any case.</summary>
    public static IEnumerable<SpawnLocation> Around(Call call) =>
        Open(call)
            .Where(giant =>
                giant.QuestId == Quests.Chosen(call)
                || Story.Part(call).Episode.EpisodeNum != ChapterOfStoryGiant
                    && !StoryWay.LeadsNear(call, giant.LatLng.ToSpot())
            );

    static IEnumerable<SpawnLocation> Open(Call call) =>
        from rule in Quests.Open(call)
        where rule.GiantGift is not null && Quests.IsHere(call, rule)
        let quest = Quests.For(call, rule)
        select Bosses.At(call, quest, Sign, rule.GiantGift);

    /// <summary>The giant with this id; null when his quest is done.</summary>
    public static SpawnLocation? Find(Call call, string id) =>
        Open(call).FirstOrDefault(location => location.UniqueId == id);

    /// <summary>Open ground near a place (a park, a field or a shore), so that no roof hides the giant or the battle.</summary>
    public static LatLng GroundNear(LatLng from, Func<LatLng, bool> isRight)
    {
        var here = from.ToSpot();
        var (low, high) = (Tile.Of(here - new Spot(Reach, Reach)), Tile.Of(here + new Spot(Reach, Reach)));
        var grounds =
            from x in Enumerable.Range(low.X, high.X - low.X + 1)
            from y in Enumerable.Range(low.Y, high.Y - low.Y + 1)
            let map = Land.TileAt(new Tile(x, y).Corner)
            from region in map.Regions
            where region.Kind is not RegionKind.Forest
            let inTile = Shape.Middle(region.Ring)
            let at = map.Tile.Corner + inTile
            where Land.IsOpen(at, 0)
            orderby Math.Abs((at - here).Length - Walk) - WorthOfRoom * RoomAt(map, inTile)
            select LatLng.Of(at);
        return grounds.Append(LatLng.Of(here + new Spot(0, Walk))).FirstOrDefault(isRight, from);
    }

    static double RoomAt(TileMap map, Spot inTile) =>
        map.Buildings.Select(house => (house.At - inTile).Length).Append(Room).Min();
}
