using Country;

namespace LocalServers.Game;

/// <summary>The country as the server looks at it to find a place for something.</summary>
static class Land
{
    public static Atlas Atlas => Atlas.Shared;

    public static TileMap TileAt(Spot at) => Atlas.Get(Tile.Of(at));

    /// <summary>Whether the robot can come there: neither a house nor water lies within `room` units.</summary>
    public static bool IsOpen(Spot at, double room)
    {
        if (Atlas.Ground.Dry(at) < room)
            return false;
        var map = TileAt(at);
        var inTile = at - map.Tile.Corner;
        return !map.Buildings.Exists(house => IsWithin(house, inTile, room));
    }

    static bool IsWithin(Building house, Spot at, double room)
    {
        var from = at - house.At;
        return Math.Abs(Spot.Dot(from, house.Front)) < house.HalfDepth + room
            && Math.Abs(Spot.Dot(from, house.Front.Right)) < house.HalfWidth + room;
    }
}
