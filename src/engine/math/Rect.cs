using System.Numerics;

namespace Engine;

public record struct Rect(float X, float Y, float Width, float Height)
{
    public readonly Vector2 Position => new(X, Y);
    public readonly Vector2 Size => new(Width, Height);
    public readonly Vector2 Center => new(X + Width / 2, Y + Height / 2);
    public readonly float Right => X + Width;
    public readonly float Top => Y + Height;

    /// <summary>The left and lower edges belong to it, the others to its neighbours.</summary>
    public readonly bool Contains(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Top;

    /// <summary>Touching edges don't count.</summary>
    public readonly bool Overlaps(Rect other) => other.X < Right && other.Right > X && other.Y < Top && other.Top > Y;
}
