/*
 * Converts places between degrees, metres, web map tiles and hexagon cells, and measures
 * distances, areas and heights. It keeps no state, so its methods can be called in any order.
 * Distances share Move, which works in decimal on seconds of arc; the hexagon methods go through a
 * flat Mercator plane in metres, on which LatLngToHexLocation and HexLocationToLatLng are each
 * other's counterparts.
 */
using System.Globalization;

namespace Brevant;

/// <summary>Arithmetic of places on the earth: distances, map tiles and the cells of the hexagon grid.</summary>
public static class MapMathUtil
{
    public const decimal EQUATORIAL_RADIUS = 6378136.6m;
    public const decimal DEGREE_PER_ONESEC = 0.0002777777777777777777777778m;
    public const string DistanceMeterFormat = "{0:#}m";
    public const string DistanceKiloFormat = "{0:#.0}km";
    public const double HexBase = 20037508.34;
    public const double HexDeg = Math.PI / 6;
    public static readonly double HexK = Math.Tan(HexDeg);

    const decimal Circumference = 40075014.172304321970628m;
    const decimal Pi = 3.14159265358979m;
    /// <summary>
    /// 360 degrees of 3600 seconds each.
    /// </summary>
    const decimal SecondsOfTurn = 1296000;

    /// <summary>Tiles are counted with this value, not the exact one.</summary>
    const double Deg2Rad = 0.01745329;

    /// <summary>The distance in metres; `moveX` and `moveZ` are how far it is to the east and to the north.</summary>
    public static double CalculateDistance(LatLng from, LatLng to, out double moveX, out double moveZ)
    {
        var (east, north) = Move(from, to);
        (moveX, moveZ) = ((double)east, (double)north);
        return Math.Sqrt((double)(east * east + north * north));
    }

    /// <summary>
    /// Spares the root, so compare it with squared metres.
    /// </summary>
    public static double CalculateDistanceSqr(LatLng from, LatLng to)
    {
        var (east, north) = Move(from, to);
        return (double)(east * east + north * north);
    }

    static (decimal East, decimal North) Move(LatLng from, LatLng to)
    {
        // One second of latitude is about 30.9 metres everywhere.
        var north = ((decimal)to.Lat - (decimal)from.Lat) / DEGREE_PER_ONESEC * (Circumference / SecondsOfTurn);
        // A second of longitude shrinks with the cosine of the latitude, to about 15.5 metres at
        // 60 degrees. The target's latitude is used, so swapping the two places can change the
        // result slightly.
        var second = EQUATORIAL_RADIUS * (decimal)Math.Cos(to.Lat / 180 * Math.PI) * 2 * Pi / SecondsOfTurn;
        return ((Turned(to.Lng) - Turned(from.Lng)) / DEGREE_PER_ONESEC * second, north);
    }

    /// <summary>
    /// Moves western longitudes to 180 to 360, so that 179 and -179 become 179 and 181, two degrees
    /// apart.
    /// </summary>
    static decimal Turned(double longitude) => (decimal)longitude + (longitude < 0 ? 360 : 0);

    /// <summary>The area between the corners. The edges that close the ring aren't counted.</summary>
    public static float CulculateStructureAreaSize(Vector2[] vertices)
    {
        float sum = 0;
        for (var i = 0; i + 2 < vertices.Length; i++)
            sum += vertices[i].X * vertices[i + 1].Y - vertices[i].Y * vertices[i + 1].X;
        // The sign depends on which way round the corners run, so it is dropped. Fewer than three
        // corners give 0.
        return MathF.Abs(0.5f * sum);
    }

    /// <summary>The area of an upright box round the building.</summary>
    public static float CalculateBoundSize(MapBuildingArgs building)
    {
        var (sine, cosine) = MathF.SinCos(building.Angle * MathF.PI / 180);
        sine = MathF.Abs(sine);
        cosine = MathF.Abs(cosine);
        var half = building.HalfSize;
        // Both sides are built from half extents, hence the 4. A half size of 3 by 1 gives 12 at 0
        // degrees and 32 at 45.
        return 4 * (half.X * cosine + half.Y * sine) * (half.X * sine + half.Y * cosine);
    }

    /// <summary>
    /// Switches above 999, so that 999.5 reads "1.0km" and not "1000m".
    /// </summary>
    public static string GetDistanceByUnit(float metres) =>
        metres < 1 ? ""
        : metres > 999 ? string.Format(CultureInfo.InvariantCulture, DistanceKiloFormat, metres / 1000)
        : string.Format(CultureInfo.InvariantCulture, DistanceMeterFormat, metres);

    /// <summary>How far an object must rise so that its lowest point lies on the ground.</summary>
    public static float CalcAdjustObjectHeight(SceneObject found)
    {
        var lowest = float.MaxValue;
        foreach (var renderer in found.GetAllInChildren<Renderer>())
        {
            var mesh = (renderer as MeshRenderer)?.Mesh ?? (renderer as SkinnedRenderer)?.Mesh;
            if (mesh.Exists())
                lowest = MathF.Min(lowest, renderer.Transform.PointToWorld(mesh.Bounds.Minimum).Y);
        }
        // Takes the ground to be at height 0: a lowest point at -0.5 gives 0.5. Without a mesh the
        // result is -float.MaxValue, so pass only objects that have one.
        return -lowest;
    }

    /// <summary>The index of a tile in the web map's grid.</summary>
    public static (int X, int Y) LatLngToTile(LatLng place, int zoom)
    {
        // At zoom 1 the place 0, 0 falls in tile 1, 1. Longitude 180 gives a column one past the
        // last.
        double count = Math.Pow(2, zoom),
            latitude = place.Lat * Deg2Rad;
        return (
            (int)((place.Lng + 180) / 360 * count),
            (int)(count * ((Math.Log(Math.Tan(latitude) + 1 / Math.Cos(latitude)) / -Math.PI + 1) * 0.5))
        );
    }

    /// <summary>A place in a tile; `fx` and `fy` run from 0 to 1 to the east and south.</summary>
    public static LatLng TileToLatLng(int x, int y, double fx, double fy, int zoom)
    {
        // Divides by the same rounded Deg2Rad that LatLngToTile multiplies by, so that the way
        // there and back agrees.
        var count = Math.Pow(2, zoom);
        return new(Math.Atan(Math.Sinh((1 - (y + fy) * 2 / count) * Math.PI)) / Deg2Rad, (x + fx) / count * 360 - 180);
    }

    /// <summary>
    /// Each level is a third of the one before; level 0 is about 742130 metres.
    /// </summary>
    public static double CalcHexSize(int level) => HexBase / Math.Pow(3, level + 3);

    public static void LatLngToHexXY(double lat, double lng, out double x, out double y)
    {
        x = HexBase * lng / 180;
        y = Math.Log(Math.Tan((lat + 90) * Math.PI / 360)) / 0.017453292519943295 * (HexBase / 180);
    }

    public static void HexXYToLatLng(double x, double y, out double lat, out double lng)
    {
        lng = x / HexBase * 180;
        var turned = y / HexBase * 180;
        lat = (2 * Math.Atan(Math.Exp(turned * Math.PI / 180)) - Math.PI / 2) * 57.29577951308232;
    }

    public static void LatLngToHexLocation(double lat, double lng, int level, out long hx, out long hy)
    {
        double size = CalcHexSize(level),
            stepX = 6 * size,
            stepY = 6 * size * HexK;
        LatLngToHexXY(lat, lng, out var x, out var y);
        // Turns the plane into two slanted axes on which cell centres lie at whole numbers; qx and
        // qy are the rest within the unit square.
        double px = (x + y / HexK) / stepX,
            py = (y - HexK * x) / stepY,
            x0 = Math.Floor(px),
            y0 = Math.Floor(py),
            qx = px - x0,
            qy = py - y0;
        hx = (long)Math.Round(px);
        hy = (long)Math.Round(py);
        // Rounding alone would give square cells, so the middle of each half goes to its own
        // corner. With qx 0.6 and qy 0.3, rounding gives 1, 0 but the cell is 0, 0; with 0.7 and
        // 0.45 it is 1, 1.
        if (qy > 1 - qx)
        {
            if (qy < 2 * qx && qy > 0.5 * qx)
            {
                hx = (long)x0 + 1;
                hy = (long)y0 + 1;
            }
        }
        else if (qy < 1 - qx && qy > 2 * qx - 1 && qy < 0.5 * qx + 0.5)
        {
            hx = (long)x0;
            hy = (long)y0;
        }
        double hLat = (stepX * HexK * hx + stepY * hy) / 2,
            hLon = (hLat - stepY * hy) / HexK;
        // A centre within one size of longitude 180 is named from the western side instead.
        // Swapping hx and hy mirrors the longitude and keeps the latitude, as that depends only on
        // their sum.
        if (size > HexBase - hLon)
            (hx, hy) = (hy, hx);
    }

    public static void HexLocationToLatLng(double hx, double hy, int level, out double lat, out double lng)
    {
        long rx = (long)Math.Round(hx),
            ry = (long)Math.Round(hy);
        double size = CalcHexSize(level),
            stepX = 6 * size,
            stepY = 6 * size * HexK,
            hLat = (stepX * HexK * rx + stepY * ry) * 0.5;
        HexXYToLatLng((hLat - stepY * ry) / HexK, hLat, out lat, out lng);
        // At this difference the centre lies exactly on the 180th meridian, 2187 at level 5. It is
        // given as -180, to match the swap in LatLngToHexLocation.
        if (Math.Abs(rx - ry) == (long)Math.Pow(3, level + 2))
            lng = -180;
    }
}
