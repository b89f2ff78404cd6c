/*
 * Small values that compare by content; Color32 also converts implicitly to and from the float
 * Color.
 */
namespace Quorix;

public record struct Vector2Int(int X, int Y);

public record struct Vector3Int(int X, int Y, int Z);

/// <summary>A colour of four bytes.</summary>
public record struct Color32(byte R, byte G, byte B, byte A = 255)
{
    public static implicit operator Color(Color32 color) =>
        new(color.R / 255f, color.G / 255f, color.B / 255f, color.A / 255f);

    /// <summary>Clamped to what a byte holds.</summary>
    public static implicit operator Color32(Color color)
    {
        // Rounds instead of truncating, so a byte survives the way there and back: 0.5 gives
        // 127.5, hence 128.
        static byte Channel(float value) => (byte)MathF.Round(Math.Clamp(value, 0, 1) * 255);
        return new(Channel(color.R), Channel(color.G), Channel(color.B), Channel(color.A));
    }
}
