using Country;

namespace LocalServers.Game;

/// <summary>A square of the country in which a place for one thing is looked for.</summary>
sealed class Plot(Spot corner, double side, uint seed)
{
    const int Tries = 8;

    /// <summary>Units between a thing and the nearest wall or shore.</summary>
    const double Room = 5;

    /// <summary>Fields lie nearer to a street than this, in units.</summary>
    const double WildFrom = 140;

    /// <summary>Half the width and half the depth of a shop's ground.</summary>
    const double ShopWidth = 19,
        ShopDepth = 15.5;

    public Dice Dice = new(seed);

    public Spot Middle => corner + new Spot(side / 2, side / 2);
    TileMap Map => Land.TileAt(Middle);

    /// <summary>How densely people live: 0 wild, above .75 the middle of a city.</summary>
    public double People => Land.Atlas.Ground.People(Middle);

    public bool Happens(double share) => Dice.Next() < share;

    /// <summary>A place on a street, where the robot can't miss it.</summary>
    public Spot? OnStreet() => Search(at => Map.NearestStreet(at) is { } street ? street.At : null);

    /// <summary>A few steps beside a street.</summary>
    public Spot? AtRoadside(double away) =>
        Search(at =>
        {
            if (Map.NearestStreet(at) is not { } street || at == street.At)
                return null;
            return street.At + (at - street.At).Unit * (street.Road.Kind.Half() + away);
        });

    /// <summary>A place so far from all streets that whoever comes there walks where he likes.</summary>
    public Spot? InWild() =>
        Search(at => Map.NearestStreet(at) is { } street && (street.At - at).Length < WildFrom ? null : at);

    /// <summary>Room for a shop with its front to a street.</summary>
    public Spot? AtStreetFront()
    {
        var site = new Sites(Land.Atlas, tile => Land.TileAt(tile.Corner + new Spot(1, 1)), Middle).Take(
            ShopWidth,
            ShopDepth
        );
        return site is { At: var at } && (at - Middle).Length < side / 2 ? at : null;
    }

    /// <summary>Where a walker looks twice: at the end of a lane, in a park or on a square.</summary>
    public Spot? InNook()
    {
        var map = Map;
        var nooks = new List<Spot>();
        for (var node = 0; node < map.Nodes.Count; node++)
            if (map.Roads.Count(road => road.From == node || road.To == node) == 1)
                nooks.Add(map.Nodes[node]);
        foreach (var region in map.Regions)
            if (region.Kind is RegionKind.Park or RegionKind.Plaza or RegionKind.School or RegionKind.Beach)
                nooks.Add(Shape.Middle(region.Ring));
        nooks.RemoveAll(at => !IsFree(at));
        return nooks.Count > 0 ? nooks[Dice.Next(nooks.Count)] + map.Tile.Corner : null;
    }

    Spot? Search(Func<Spot, Spot?> find)
    {
        var inTile = corner - Map.Tile.Corner;
        for (var i = 0; i < Tries; i++)
            if (find(inTile + new Spot(Dice.Next(0, side), Dice.Next(0, side))) is { } at && IsFree(at))
                return at + Map.Tile.Corner;
        return null;
    }

    bool IsOnRails(Spot inTile) =>
        Map.Roads.Any(road =>
        {
            if (road.Kind != RoadKind.Rail)
                return false;
            var (a, b) = (Map.Nodes[road.From], Map.Nodes[road.To]);
            return (Spot.Between(a, b, inTile.Along(a, b)) - inTile).Length < road.Kind.Half() + Room;
        });

    /// <summary>The place lies within this square, so that no two of a kind meet at its border, and has room.</summary>
    bool IsFree(Spot inTile)
    {
        var at = inTile + Map.Tile.Corner;
        return at.X >= corner.X
            && at.Y >= corner.Y
            && at.X < corner.X + side
            && at.Y < corner.Y + side
            && Land.IsOpen(at, Room)
            && !IsOnRails(inTile);
    }
}
