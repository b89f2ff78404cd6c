using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>What a finger would meet on the screen. Places are shares of it, from the lower left.</summary>
public static class Reach
{
    /// <summary>The middle of a box.</summary>
    public static Vector2 PlaceOf(Box box)
    {
        var canvas = box.Object.GetInParents<Canvas>()!.Root;
        var (low, high) = Corners(box);
        var middle = (low + high) / 2;
        if (canvas.Camera is { } camera)
        {
            var seen = camera.WorldToViewport(middle);
            return new Vector2(seen.X, seen.Y);
        }
        var (from, to) = Corners(canvas.Box);
        return new Vector2((middle.X - from.X) / (to.X - from.X), (middle.Y - from.Y) / (to.Y - from.Y));
    }

    /// <summary>It can be used, and nothing lies before its middle.</summary>
    public static bool CanPress(Control control)
    {
        // A screen that is being made lies on no canvas yet.
        if (!control.IsUsable || control.Object.GetInParents<Canvas>() is null)
            return false;
        return new Rect(0, 0, 1, 1).Contains(PlaceOf(control.Box))
            && Under(control)?.GetInParents<Control>() == control;
    }

    /// <summary>What a finger on the middle of a control would touch.</summary>
    public static SceneObject? Under(Control control) =>
        HitTest.FindFirst(PlaceOf(control.Box) * new Vector2(Screen.Width, Screen.Height));

    static (Vector3 Low, Vector3 High) Corners(Box box)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        box.WorldCorners(corners);
        return (corners[0], corners[2]);
    }
}
