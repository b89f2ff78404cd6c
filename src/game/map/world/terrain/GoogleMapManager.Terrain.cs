using Brevant.Net;

namespace Brevant;

// What lies under a place: casts straight down from high above it. Nothing needs an instance, only the colliders of the world.
public partial class GoogleMapManager
{
    public const int TerrainMask = 1 << (int)Layer.StepOver;
    public const int FootMask = 1 << (int)Layer.IgnoreMapRaycast;
    public const int FeatureMask = FootMask | 1 << (int)Layer.ObjectOnMap;

    const float CastHeight = 5000;
    const string Extruded = "Extruded";

    /// <summary>A cast may fall through exactly where two triangles meet.</summary>
    static readonly Vector3 BesideSeam = new(.05f, 0, .03f);

    /// <summary>Where kinds of ground overlap, the later one counts.</summary>
    static readonly FieldType[] HIGH_PRIORITY_FIELDTYPE =
    [
        FieldType.Grass,
        FieldType.Water,
        FieldType.Path,
        FieldType.Road,
        FieldType.Railroad,
    ];

    static readonly List<Hit> s_Hits = Scratch.List<Hit>();

    public static bool IsHitTerrain(Vector3 pos) => Cast(pos, TerrainMask, s_Hits) > 0;

    /// <summary>Fills the array up to its length. The highest hits come first.</summary>
    public static int RayCastNonAllocTerrain(Vector3 pos, Hit[] rayCastHit, int layerMask)
    {
        var count = Math.Min(Cast(pos, layerMask, s_Hits), rayCastHit.Length);
        for (var i = 0; i < count; i++)
            rayCastHit[i] = s_Hits[i];
        return count;
    }

    /// <summary>The ground below or above a place; the place itself where there is no ground.</summary>
    public static Vector3 GetObjectPosFromTerrain(Vector3 pos, float offset = 0) =>
        GetRayCastPosition(TerrainMask, pos, out var ground) ? ground with { Y = ground.Y + offset } : pos;

    public static bool GetRayCastPosition(int layer, Vector3 pos, out Vector3 result)
    {
        var isHit = Cast(pos, layer, s_Hits) > 0 || Cast(pos + BesideSeam, layer, s_Hits) > 0;
        result = isHit ? s_Hits[0].Point : default;
        return isHit;
    }

    public static List<Hit> RaycastAllTerrain(Vector3 pos, int layerMask)
    {
        List<Hit> hits = [];
        Cast(pos, layerMask, hits);
        return hits;
    }

    public static List<Hit> SphereCastAllTerrain(Vector3 pos, float radius, int layerMask)
    {
        List<Hit> hits = [];
        Physics.Sphere(Above(pos), radius, -Vector3.UnitY, hits, CastHeight * 2, layerMask);
        return hits;
    }

    public static List<Hit> BoxcastAllTerrain(Vector3 center, Vector3 extent, Quaternion orientation, int layerMask)
    {
        List<Hit> hits = [];
        Physics.Box(Above(center), extent, orientation, -Vector3.UnitY, hits, CastHeight * 2, layerMask);
        return hits;
    }

    public static List<Hit> BoxcastAllTerrain(Collider col, int layerMask) =>
        BoxcastAllTerrain(col.Bounds.Center, col.Bounds.Size / 2, col.Transform.Rotation, layerMask);

    // These casts see only what lies above the place.
    public static List<Hit> BoxcastAllTerrainLimitDistance(
        Vector3 center,
        Vector3 extent,
        Quaternion orientation,
        int layerMask
    )
    {
        List<Hit> hits = [];
        Physics.Box(Above(center), extent, orientation, -Vector3.UnitY, hits, CastHeight - extent.Y / 2, layerMask);
        return hits;
    }

    public static List<Hit> RayCastTerrainLimitDistance(Vector3 pos, int layerMask)
    {
        List<Hit> hits = [];
        Physics.Ray(Above(Above(pos)), -Vector3.UnitY, hits, CastHeight * 2, layerMask);
        return hits;
    }

    public static List<Hit> SphereCastAllTerrainLimitDistance(Vector3 pos, float radius, int layerMask)
    {
        List<Hit> hits = [];
        Physics.Sphere(Above(pos), radius, -Vector3.UnitY, hits, CastHeight, layerMask);
        return hits;
    }

    static Vector3 Above(Vector3 pos) => pos with { Y = pos.Y + CastHeight };

    static int Cast(Vector3 pos, int layerMask, List<Hit> hits) =>
        Physics.Ray(Above(pos), -Vector3.UnitY, hits, CastHeight * 2, layerMask);

    public static bool ContainSegment(IReadOnlyList<Hit> hits) => Contains(hits, IsRoad);

    public static bool ContainWater(IReadOnlyList<Hit> hits) => Contains(hits, IsWater);

    public static bool ContainExtrudedStructures(IReadOnlyList<Hit> hits) =>
        Contains(hits, static found => found.Name.StartsWith(Extruded, StringComparison.Ordinal));

    static bool IsRoad(SceneObject found) =>
        found.Get<MapFeature>() is { IsSegment: true } || found.Get<MapArterialRoadEdge>() is not null;

    static bool IsWater(SceneObject found) => found.Get<MapFeature>() is { IsWater: true };

    static bool Contains(IReadOnlyList<Hit> hits, Func<SceneObject, bool> isWanted)
    {
        for (var i = 0; i < hits.Count; i++)
            if (isWanted(hits[i].Collider.Object))
                return true;
        return false;
    }

    /// <summary>True where there is water, but not on a bridge.</summary>
    public static bool IsHitWater(Vector3 pos) =>
        Cast(pos, FeatureMask, s_Hits) > 0 && !ContainSegment(s_Hits) && ContainWater(s_Hits);

    public static bool IsHitWaterAround(Vector3 pos, float radius) =>
        ContainWater(SphereCastAllTerrain(pos, radius, FeatureMask));

    /// <summary>Whether at least this share of the places on rings round the middle, and the middle itself, is water. `radius` and `space` are map units.</summary>
    public static bool IsHitWaterDetectedNum(
        Vector3 pos,
        float radius,
        float mapScale,
        float requiredDetectRate,
        float space,
        int radDivisionNum
    )
    {
        int found = IsHitWater(pos) ? 1 : 0,
            rings = (int)(radius / space);
        for (var ring = 1; ring <= rings; ring++)
        for (var part = 1; part <= radDivisionNum; part++)
        {
            var (sine, cosine) = MathF.SinCos(part * MathF.Tau / radDivisionNum);
            if (IsHitWater(pos + new Vector3(cosine, 0, sine) * (ring * mapScale * space)))
                found++;
        }
        return found >= (int)((rings * radDivisionNum + 1) * requiredDetectRate);
    }

    public static FieldType GetFootRegionType(MapFeature? segment, MapArterialRoadEdge? edge, MapFeature? water)
    {
        if (segment is { IsSegment: true })
            return (MapSegmentUsage)segment.Usage switch
            {
                MapSegmentUsage.Road or MapSegmentUsage.LocalRoad => FieldType.Path,
                MapSegmentUsage.ArterialRoad or MapSegmentUsage.Highway or MapSegmentUsage.ControlledAccessHighway =>
                    FieldType.Road,
                MapSegmentUsage.Rail => FieldType.Railroad,
                _ => FieldType.Grass,
            };
        if (edge is not null)
            return FieldType.Road;
        return water is { Kind: MapFeatureKind.AreaWater } ? FieldType.Water : FieldType.Grass;
    }

    /// <summary>The rank of a kind of ground; -1 for kinds that no place on the map has.</summary>
    public static int GetFieldTypeIndex(FieldType fieldType) => Array.IndexOf(HIGH_PRIORITY_FIELDTYPE, fieldType);

    public static FieldType GetTopFootType(IReadOnlyList<Hit> hits)
    {
        var best = 0;
        for (var i = 0; i < hits.Count; i++)
        {
            var found = hits[i].Collider.Object;
            var feature = found.Get<MapFeature>();
            var type = GetFootRegionType(feature, found.Get<MapArterialRoadEdge>(), feature);
            best = Math.Max(best, GetFieldTypeIndex(type));
        }
        return HIGH_PRIORITY_FIELDTYPE[best];
    }

    /// <summary>The kind of ground at a place; `None` where there is no ground.</summary>
    public static FieldType GetTopFootType(Vector3 pos)
    {
        if (Cast(pos, FootMask, s_Hits) > 0)
            return GetTopFootType(s_Hits);
        return IsHitTerrain(pos) ? FieldType.Grass : FieldType.None;
    }

    /// <summary>`None` where nothing but lawn is.</summary>
    public static FieldType GetTopFieldType(Vector3 pos) =>
        Cast(pos, FeatureMask, s_Hits) > 0 ? GetTopFootType(s_Hits) : FieldType.None;

    public static bool IsTopTargetField(FieldType targetType, Vector3 pos) => GetTopFieldType(pos) == targetType;

    /// <summary>The kind of ground of the highest floor that has one.</summary>
    public static FieldType GetDungeonFootType(IReadOnlyList<Hit> hits)
    {
        var (type, height) = (FieldType.Grass, float.NegativeInfinity);
        for (var i = 0; i < hits.Count; i++)
            if (
                hits[i].Collider.Object.Get<MapFieldBehavior>() is { FieldType: not FieldType.None } floor
                && hits[i].Point.Y > height
            )
            {
                type = floor.FieldType;
                height = hits[i].Point.Y;
            }
        return type;
    }
}
