using Country;
using Engine;

namespace Quorix.Maps;

/// <summary>
/// The heights and the waters of three by three degrees. Servers may have such maps; without them the far land is that of our own country.
/// A pixel of `HeightMap` has metres: 256 for each step of red and one for each of green. Where `WaterMap` is more than half red there is water. North is up.
/// </summary>
public class HeightMapData : DataAsset
{
    public const int CellCount = 3;

    /// <summary>Degrees: X latitude, Y longitude, as in all pairs here.</summary>
    public static readonly Vector2 WorldMinLatLng = new(19, 120),
        WorldMaxLatLng = new(46, 155);

    public Texture HeightMap;
    public Texture WaterMap;
    public Vector2 MinLatLng;
    public Vector2 MaxLatLng;

    byte[] m_Heights = [],
        m_Waters = [];

    /// <summary>The corners of a window, in whole degrees. As text, it names the window's asset.</summary>
    public readonly record struct Chunk((int X, int Y) min, (int X, int Y) max)
    {
        public bool Contains(double latitude, double longitude) =>
            min.X <= latitude && latitude <= max.X && min.Y <= longitude && longitude <= max.Y;

        public override string ToString() => $"N{min.X}E{min.Y}-N{max.X}E{max.Y}";
    }

    /// <summary>The window with the place in its middle, or at the edge of the world the last one. It doesn't contain places beyond.</summary>
    public static Chunk ResolveChunk(float latitude, float longitude)
    {
        int x = Low(latitude, WorldMinLatLng.X, WorldMaxLatLng.X),
            y = Low(longitude, WorldMinLatLng.Y, WorldMaxLatLng.Y);
        return new((x, y), (x + CellCount, y + CellCount));

        static int Low(float at, float least, float most) =>
            (int)Math.Clamp(MathF.Floor(at) - 1, least, most - CellCount);
    }

    /// <summary>Reads the pictures, so that other threads can look into them.</summary>
    public void Prepare()
    {
        m_Heights = Read(HeightMap);
        m_Waters = Read(WaterMap);
    }

    static byte[] Read(Texture picture)
    {
        var pixels = new byte[picture.Width * picture.Height * 4];
        picture.ReadPixels(pixels);
        return pixels;
    }

    /// <summary>The height in metres, and whether there is water; null beyond the window.</summary>
    public (double Height, bool IsWater)? Look(Spot at)
    {
        var (latitude, longitude) = Globe.ToDegrees(at);
        double up = (latitude - MinLatLng.X) / (MaxLatLng.X - MinLatLng.X),
            right = (longitude - MinLatLng.Y) / (MaxLatLng.Y - MinLatLng.Y);
        if (up is < 0 or >= 1 || right is < 0 or >= 1)
            return null;
        var dot = DotAt(HeightMap);
        return (m_Heights[dot] * 256 + m_Heights[dot + 1], m_Waters[DotAt(WaterMap)] > 127);

        int DotAt(Texture picture) => ((int)(up * picture.Height) * picture.Width + (int)(right * picture.Width)) * 4;
    }
}
