namespace Quorix.UGUIExtension;

/// <summary>Corners and axes of the UI's rectangles, whose y runs up.</summary>
public static class Extensions
{
    public static Vector2 LeftTop(this Rect rect) => new(rect.X, rect.Top);

    public static Vector2 LeftBottom(this Rect rect) => rect.Position;

    public static Vector2 RightTop(this Rect rect) => new(rect.Right, rect.Top);

    public static Vector2 RightBottom(this Rect rect) => new(rect.Right, rect.Y);

    public static float DistanceAxis(this Vector2 a, Vector2 b, bool isHorizontal) =>
        isHorizontal ? MathF.Abs(a.X - b.X) : MathF.Abs(a.Y - b.Y);

    public static Vector2 ToVector2(this Vector3 v) => new(v.X, v.Y);

    public static Vector3 ToVector3(this Vector2 v) => new(v, 0);

    public static Vector3 XZ(this Vector3 v) => v with { Y = 0 };

    /// <summary>Moves the box to this rectangle of its parent; its size and depth stay.</summary>
    public static void ApplyPosition(this Box box, Rect rect) =>
        box.LocalPosition = new Vector3(rect.Position + rect.Size * box.Pivot, box.LocalPosition.Z);

    /// <summary>Makes the box equal to this rectangle of its parent; its anchors stay.</summary>
    public static void ApplyRect(this Box target, Rect rect, Box parent)
    {
        target.OffsetMin = rect.Position - (parent.Rect.Position + parent.Rect.Size * target.AnchorMin);
        target.OffsetMax = rect.RightTop() - (parent.Rect.Position + parent.Rect.Size * target.AnchorMax);
    }
}
