using Country;
using Quorix.MathfXZ;

namespace Brevant;

/// <summary>Registers a water area with the resolver that measures shores, for as long as the area exists.</summary>
public class MapAreaWaterObject : Component
{
    public event Action<MapAreaWaterObject>? OnDispose;

    protected override void OnDestroyed() => OnDispose?.Invoke(this);
}

/// <summary>Tells how far the nearest shore is. It follows the water areas wherever the world's origin goes.</summary>
public class WaterAreaResolver : Component
{
    readonly Dictionary<MapAreaWaterObject, SegmentXZ[]> m_Outlines = [];

    public void Bind(MapAreaWaterObject water)
    {
        water.OnDispose += Unbind;
        m_Outlines[water] = water.Object.Get<MapFeature>() is { } feature ? [.. ShoresOf(feature)] : [];
    }

    public void Unbind(MapAreaWaterObject water) => m_Outlines.Remove(water);

    /// <summary>The edges of an area that are shores. Areas are cut along the borders of tiles, where no shore is.</summary>
    static IEnumerable<SegmentXZ> ShoresOf(MapFeature feature)
    {
        var side = (float)new Tile(0, 0, feature.Tile.Zoom).Side;
        foreach (var ring in feature.Lines)
            for (int i = 0, before = ring.Length - 1; i < ring.Length; before = i++)
            {
                var (a, b) = (ring[before], ring[i]);
                if (!(a.X == b.X && IsEnd(a.X) || a.Y == b.Y && IsEnd(a.Y)))
                    yield return new(new Vector2(a.X, a.Y), new(b.X, b.Y));
            }

        bool IsEnd(float at) => at == 0 || at == side;
    }

    /// <summary>The distance to the nearest shore over the ground, in units of the world. The largest number there is when none is near.</summary>
    public float Distance(Vector3 point)
    {
        var nearest = float.MaxValue;
        foreach (var (water, shores) in m_Outlines)
        {
            var at = water.Transform.PointToLocal(point);
            var scale = water.Transform.WorldScale.X;
            foreach (var shore in shores)
                nearest = Math.Min(nearest, shore.Distance(at) * scale);
        }
        return nearest;
    }
}
