using Brevant;

/// <summary>Finds a way on foot: straight ahead where that is possible, else along the net of roads.</summary>
public class MapFieldPathCreator(MapFieldData field, MapRouteData routes)
{
    /// <summary>Points of the net that are tried near each end.</summary>
    const int RouteBuffer = 5;

    /// <summary>The way round squares that no robot crosses; it always holds both ends.</summary>
    public List<LatLng> CreatePath(LatLng start, LatLng end)
    {
        if (IsStraight(start, end))
            return [start, end];
        return [start, .. FindRoute(start, end)?.Select(point => routes.Latlng[point]) ?? [], end];
    }

    /// <summary>Nothing keeps the robot from going there straight ahead.</summary>
    public bool IsStraight(LatLng start, LatLng end) =>
        IsOutRangeFromLatLng(start) || IsOutRangeFromLatLng(end) || !IsRouteBlockFromLatLng(start, end);

    public bool IsOutRangeFromLatLng(LatLng place) => field.IsOutRange(field.ToGrid(place));

    public bool IsRouteBlockFromLatLng(LatLng start, LatLng end) =>
        IsRouteBlock(field.ToGrid(start), field.ToGrid(end));

    /// <summary>Whether a closed square lies on the straight line.</summary>
    public bool IsRouteBlock((int X, int Y) start, (int X, int Y) end)
    {
        int right = end.X < start.X ? -1 : 1,
            down = end.Y < start.Y ? -1 : 1;
        foreach (var (x, y) in CreateLinearRoute((end.X - start.X, end.Y - start.Y)))
            if (field.GetTileDataFromGrid((start.X + x * right, start.Y + y * down)) != 0)
                return true;
        return false;
    }

    /// <summary>All squares from 0, 0 through which a line of that size passes.</summary>
    public static IEnumerable<(int X, int Y)> CreateLinearRoute((int X, int Y) delta)
    {
        int columns = Math.Abs(delta.X) + 1,
            rows = Math.Abs(delta.Y) + 1,
            y = 0;
        yield return (0, 0);
        for (var x = 0; x < columns; x++)
        {
            var reached = rows * (x + 1);
            var isCorner = reached % columns == 0;
            for (var last = reached / columns - (isCorner ? 1 : 0); y < last; )
                yield return (x, ++y);
            if (x + 1 == columns)
                break;
            if (isCorner)
                y++;
            yield return (x + 1, y);
        }
    }

    /// <summary>The points of a way along the net; none when it is much longer than it is worth.</summary>
    List<int>? FindRoute(LatLng start, LatLng end)
    {
        var from = MapMathUtil.LatLngToTile(start, MapRouteData.ZoomLevel);
        var to = MapMathUtil.LatLngToTile(end, MapRouteData.ZoomLevel);
        (int X, int Y) ahead = (to.X - from.X, to.Y - from.Y),
            back = (-ahead.X, -ahead.Y);
        List<int>? best = null;
        var bestCost = double.MaxValue;
        if (routes.Latlng.Length == 0)
            return null;
        var exits = routes.GetNearPoint(to, back, RouteBuffer);
        foreach (var entry in routes.GetNearPoint(from, ahead, RouteBuffer))
        {
            var entryCost = CostOfReaching(start, from, ahead, entry);
            foreach (var exit in exits)
            {
                var route = routes.GetRoute(entry, exit, out var length);
                var cost = CostOfReaching(end, to, back, exit) + (entryCost + length);
                if (cost >= bestCost)
                    continue;
                best = route;
                bestCost = cost;
            }
        }
        var longest = MapMathUtil.CalculateDistance(start, end, out _, out _) * routes.BlockPenalty * routes.DirPenalty;
        return bestCost > longest ? null : best;
    }

    /// <summary>Metres, more where something is in the way or the point lies behind.</summary>
    double CostOfReaching(LatLng place, (int X, int Y) tile, (int X, int Y) ahead, int point)
    {
        var at = routes.Position[point];
        var isAhead = (long)(at.X - tile.X) * ahead.X + (long)(at.Y - tile.Y) * ahead.Y > 0;
        var cost = MapMathUtil.CalculateDistance(place, routes.Latlng[point], out _, out _);
        if (IsRouteBlockFromLatLng(place, routes.Latlng[point]))
            cost *= routes.BlockPenalty;
        return isAhead ? cost : cost * routes.DirPenalty;
    }
}
