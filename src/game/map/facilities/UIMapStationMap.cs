using Brevant;
using Brevant.Net;

/// The stations as they lie in the country, joined by the shortest rails.
public class UIMapStationMap : Component
{
    /// Of the panel's size, kept free for names at the edges.
    const float Margin = 64,
        NameHeight = 34,
        NameGap = 18,
        DotSize = 24,
        Spreading = .65f;

    Box m_Area;
    Image m_RailItem;
    UIMapStationItem m_StationItem;

    public void Setup(Transportation departure, Transportation[] destinations, Func<Transportation, bool> canGo)
    {
        var stations = destinations.Prepend(departure).ToArray();
        var places = Place(stations);
        foreach (var (from, to) in Rails(places))
            Draw(places[from], places[to]);
        // Who starts here has the first choice of room for his name, and lies on top.
        var taken = places.Select(place => (place, Size: new Vector2(DotSize))).ToList();
        var names = stations
            .Select((station, i) => FindRoom(places[i], station.Name.Length * UIMapStationItem.LetterWidth, taken))
            .ToArray();
        for (var i = stations.Length - 1; i >= 0; i--)
        {
            var item = m_StationItem.Copy(m_Area.Object);
            item.Transform.LocalPosition = new Vector3(places[i], 0);
            item.Setup(stations[i].Name, i == 0, canGo(stations[i]), names[i]);
        }
    }

    /// North is up, everything fits, and what is near stands farther apart than it should.
    Vector2[] Place(Transportation[] stations)
    {
        var narrowing = MathF.Cos(float.DegreesToRadians((float)stations.Average(station => station.Latitude)));
        var raw = Array.ConvertAll(stations, station =>
            Spread(
                new Vector2(
                    (float)(station.Longitude - stations[0].Longitude) * narrowing,
                    (float)(station.Latitude - stations[0].Latitude)
                )
            )
        );
        var (low, high) = (raw.Aggregate(Vector2.Min), raw.Aggregate(Vector2.Max));
        var room = m_Area.Size - new Vector2(Margin * 2);
        var span = Vector2.Max(high - low, new Vector2(.01f));
        var scale = MathF.Min(room.X / span.X, room.Y / span.Y);
        return Array.ConvertAll(raw, place => (place - (low + high) / 2) * scale);
    }

    static Vector2 Spread(Vector2 way) => way == default ? way : way * MathF.Pow(way.Length(), Spreading - 1);

    /// The next rail always leads to the station that is nearest to those already joined.
    static IEnumerable<(int From, int To)> Rails(Vector2[] places)
    {
        var joined = new List<int> { 0 };
        var open = Enumerable.Range(1, places.Length - 1).ToHashSet();
        while (open.Count > 0)
        {
            var rail = joined
                .SelectMany(from => open.Select(to => (from, to)))
                .MinBy(pair => Vector2.DistanceSquared(places[pair.from], places[pair.to]));
            yield return rail;
            joined.Add(rail.to);
            open.Remove(rail.to);
        }
    }

    void Draw(Vector2 from, Vector2 to)
    {
        var rail = m_RailItem.Copy(m_Area.Object);
        var way = to - from;
        rail.Box.Size = rail.Box.Size with { X = way.Length() };
        rail.Transform.LocalPosition = new Vector3((from + to) / 2, 0);
        rail.Transform.LocalAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
    }

    /// Beside the station, where no other name stands yet; none when it is too crowded.
    Vector2? FindRoom(Vector2 at, float width, List<(Vector2 At, Vector2 Size)> taken)
    {
        var size = new Vector2(width, NameHeight);
        Vector2[] sides =
        [
            new(NameGap + width / 2, 0),
            new(-NameGap - width / 2, 0),
            new(0, NameGap + NameHeight / 2),
            new(0, -NameGap - NameHeight / 2),
        ];
        foreach (var side in sides)
        {
            var middle = at + side;
            if (
                MathF.Abs(middle.X) + width / 2 > m_Area.Size.X / 2
                || taken.Exists(other =>
                    MathF.Abs(other.At.X - middle.X) < (other.Size.X + width) / 2
                    && MathF.Abs(other.At.Y - middle.Y) < (other.Size.Y + NameHeight) / 2
                )
            )
                continue;
            taken.Add((middle, size));
            return side;
        }
        return null;
    }
}

/// A station on the map.
public class UIMapStationItem : Component
{
    public const float LetterWidth = 26;

    Image m_Dot;
    Text m_NameText;
    Color m_HereColor,
        m_OpenColor,
        m_FarColor;

    public void Setup(string name, bool isHere, bool canGo, Vector2? nameAt)
    {
        m_NameText.Value = name;
        m_NameText.Object.ActiveSelf = nameAt != null;
        if (nameAt is { } at)
            m_NameText.Transform.LocalPosition = new Vector3(at, 0);
        m_Dot.Color =
            isHere ? m_HereColor
            : canGo ? m_OpenColor
            : m_FarColor;
    }
}
