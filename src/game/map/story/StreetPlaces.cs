using Brevant;
using Country;

/// <summary>Where people of the story wait for the robot: on streets, so that nobody stands in a wall.</summary>
static class StreetPlaces
{
    /// <summary>Units of the country.</summary>
    const double Neighbour = 7.6,
        Apart = 26;
    static readonly double[] s_Ways = [55, 80, 105];

    /// <summary>Places for people in a row along the street, in world units from this place.</summary>
    public static Vector3[] Row(LatLng place, int count)
    {
        var middle = place.ToSpot();
        var way = WayOf(middle);
        return
        [
            .. Enumerable
                .Range(0, count)
                .Select(i => ToWorld(OnStreet(middle + way * ((i - (count - 1) / 2.0) * Neighbour)) - middle)),
        ];
    }

    /// <summary>Places for people at corners all round this place, each at his own, and none where the robot stands already.</summary>
    public static Vector3[] Round(LatLng place, int count, LatLng robot)
    {
        var middle = place.ToSpot();
        List<Spot> taken = [middle, robot.ToSpot()];
        for (var i = 0; i < count; i++)
        {
            var (sine, cosine) = Math.SinCos(i * Math.Tau / count);
            var corners = s_Ways.Select(away => OnStreet(middle + new Spot(cosine, sine) * away)).ToArray();
            taken.Add(corners.MaxBy(corner => Math.Min(Apart, taken.Min(other => (other - corner).Length))));
        }
        return [.. taken.Skip(2).Select(corner => ToWorld(corner - middle))];
    }

    static Spot OnStreet(Spot at)
    {
        var tile = Tile.Of(at);
        return MapData.Get(tile).NearestStreet(at - tile.Corner) is { } street ? street.At + tile.Corner : at;
    }

    static Spot WayOf(Spot at)
    {
        var tile = Tile.Of(at);
        var map = MapData.Get(tile);
        return map.NearestStreet(at - tile.Corner) is { Road: var road }
            ? (map.Nodes[road.To] - map.Nodes[road.From]).Unit
            : new Spot(1, 0);
    }

    static Vector3 ToWorld(Spot way) => new Vector3((float)way.X, 0, (float)-way.Y) * GoogleMapManager.MapScale_x;
}
