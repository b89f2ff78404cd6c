namespace Brevant;

/// <summary>A network of ways. For each pair of points it holds the next point on the way from one to the other.</summary>
public class MapRouteData : DataAsset
{
    public const int ZoomLevel = 18;

    public LatLng[] Latlng = [];

    /// <summary>The tile of each point at `ZoomLevel`.</summary>
    public RoutePosition[] Position = [];

    /// <summary>The next point of each way, at the index goal * number of points + current point.</summary>
    public ushort[] Matrix = [];
    public float BlockPenalty = 5;
    public float DirPenalty = 2;

    [Serializable]
    public struct RoutePosition
    {
        public int X;
        public int Y;
    }

    public record struct PointInfo(long Distance, int Result);

    /// <summary>The indexes of the best points near a tile. Points that lie ahead count as much nearer.</summary>
    public int[] GetNearPoint((int X, int Y) position, (int X, int Y) direction, int range)
    {
        var near = new PointInfo[range * 2];
        Array.Fill(near, new(long.MaxValue, 0));
        for (var i = 0; i < Position.Length; i++)
        {
            int x = Position[i].X - position.X,
                y = Position[i].Y - position.Y;
            var distance = (long)x * x + (long)y * y;
            var place = Array.FindIndex(near, found => found.Distance > distance);
            if (place < 0)
                continue;
            Array.Copy(near, place, near, place + 1, near.Length - place - 1);
            near[place] = new(distance, i);
        }
        if (Position.Length > 0)
            foreach (ref var found in near.AsSpan())
            {
                var point = Position[found.Result];
                var ahead = (long)(point.X - position.X) * direction.X + (long)(point.Y - position.Y) * direction.Y;
                if (ahead > 0)
                    found.Distance /= 10;
            }
        return [.. near.OrderBy(found => found.Distance).Take(range).Select(found => found.Result)];
    }

    public List<int> GetRoute(int start, int goal, out double distance)
    {
        List<int> route = [start];
        distance = 0;
        for (var current = start; current != goal; )
        {
            int next = Matrix[goal * Latlng.Length + current];
            distance += MapMathUtil.CalculateDistance(Latlng[current], Latlng[next], out _, out _);
            route.Add(next);
            current = next;
        }
        return route;
    }
}
