using System.Numerics;

namespace Engine;

/// Finds graphics under a point of the screen, as they were drawn last.
internal static class HitTest
{
    static readonly List<Canvas> Front = [];
    static readonly List<SceneObject> First = [];

    public static SceneObject? FindFirst(Vector2 point)
    {
        First.Clear();
        Find(point, First, firstAlone: true);
        return First.Count > 0 ? First[0] : null;
    }

    /// From front to back.
    public static void Find(Vector2 point, List<SceneObject> into, bool firstAlone)
    {
        Front.Clear();
        foreach (Canvas canvas in Running<Canvas>.All)
            if (canvas.Sheet is not null)
                Front.Add(canvas);
        Front.Sort(CanvasOrder.Compare);
        for (int i = Front.Count - 1; i >= 0; i--)
        {
            List<Graphic> graphics = Front[i].Sheet!.Graphics;
            for (int n = graphics.Count - 1; n >= 0; n--)
            {
                Graphic graphic = graphics[n];
                if (!graphic.FeelsPointers || !IsUnder(graphic, point) || into.Contains(graphic.Object))
                    continue;
                into.Add(graphic.Object);
                if (firstAlone)
                    return;
            }
        }
    }

    static bool IsUnder(Graphic graphic, Vector2 point)
    {
        if (!graphic.IsRunning || !graphic.Box.Contains(point) || !CanvasGroup.LetsFind(graphic.Object))
            return false;
        for (BoxMask? mask = graphic.Around.Clip; mask is not null; mask = mask.Outer)
            if (mask.IsRunning && !mask.Box.Contains(point))
                return false;
        return graphic.Around.Mask is not { IsRunning: true } shape || shape.Box.Contains(point);
    }
}
