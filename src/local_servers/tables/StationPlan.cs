using Brevant.Net;
using Country;

namespace LocalServers.Tables;

/// <summary>The picture of all stations, to the north and the east of its middle. Where many stand close together the land is stretched, so that a finger finds each of them.</summary>
sealed class StationPlan
{
    /// <summary>Units of the picture, from its middle to its sides.</summary>
    public const int Half = 1200;

    /// <summary>The least distance between two stations.</summary>
    const float Apart = 16;

    /// <summary>Islands farther away from any station aren't drawn.</summary>
    const float Reach = 230;
    const double MetresOfUnit = 804;
    const int MostTurns = 200;

    static readonly Spot s_Middle = Globe.ToSpot(38.2, 137.6);

    /// <summary>The islands south of here are drawn nearer than they lie.</summary>
    static readonly double s_South = Globe.ToSpot(27.9, 137.6).Y;
    static readonly Vector2 s_Nearer = new(650, 560);

    readonly Vector2[] m_True;

    /// <summary>Places of the stations, in their order.</summary>
    public Vector2[] Places { get; }

    public StationPlan(IEnumerable<City> stations)
    {
        m_True =
        [
            .. stations.Select(city =>
            {
                var at = city.LatLng.ToSpot();
                return Draw(at, at.Y > s_South);
            }),
        ];
        Places = [.. m_True];
        for (var turn = 0; turn < MostTurns && PushApart(); turn++) { }
    }

    static Vector2 Draw(Spot at, bool isSouth)
    {
        var way = (at - s_Middle) * (1 / MetresOfUnit);
        return new Vector2((float)way.X, -(float)way.Y) + (isSouth ? s_Nearer : default);
    }

    /// <summary>Moves each pair apart that is too close. False when all have room.</summary>
    bool PushApart()
    {
        var isCrowded = false;
        for (var i = 0; i < Places.Length; i++)
        for (var k = 0; k < i; k++)
        {
            var way = Places[i] - Places[k];
            if (way.LengthSquared() >= Apart * Apart)
                continue;
            var length = way.Length();
            var push = length > .01f ? way * ((Apart - length) / length / 4) : new Vector2(Apart / 4, k % 3 - 1);
            Places[i] += push;
            Places[k] -= push;
            isCrowded |= length < Apart * .98f;
        }
        return isCrowded;
    }

    /// <summary>Two stations are joined when none lies nearer to both of them.</summary>
    public IEnumerable<(int From, int To)> Rails()
    {
        for (var i = 0; i < Places.Length; i++)
        for (var k = 0; k < i; k++)
        {
            var length = Vector2.DistanceSquared(Places[i], Places[k]);
            if (
                !Array.Exists(Places, other =>
                    Vector2.DistanceSquared(other, Places[i]) < length
                    && Vector2.DistanceSquared(other, Places[k]) < length
                )
            )
                yield return (k, i);
        }
    }

    /// <summary>Coasts or lakes, moved with the stations around them.</summary>
    public IEnumerable<Vector2[]> Land(IEnumerable<Spot[]> rings) =>
        from ring in rings
        let isSouth = ring.Average(at => at.Y) > s_South
        let drawn = Array.ConvertAll(ring, at => Draw(at, isSouth))
        where m_True.Any(station => drawn.Any(at => Vector2.Distance(station, at) < Reach))
        select Array.ConvertAll(drawn, Bend);

    Vector2 Bend(Vector2 at)
    {
        const float Softness = 4;
        var way = Vector2.Zero;
        float sum = 0;
        for (var i = 0; i < Places.Length; i++)
        {
            var weight = MathF.Pow(Vector2.DistanceSquared(m_True[i], at) + Softness, -1.5f);
            way += (Places[i] - m_True[i]) * weight;
            sum += weight;
        }
        return at + way / sum;
    }
}
