using System.Numerics;

namespace Engine;

/// <summary>Finds graphics under a point of the screen, as they were drawn last. What lies before a camera that is switched off isn't there for a finger.</summary>
internal static class HitTest
{
    static readonly List<Canvas> Front = Scratch.List<Canvas>();
    static readonly List<SceneObject> First = Scratch.List<SceneObject>();

    public static SceneObject? FindFirst(Vector2 point)
    {
        First.Clear();
        Find(point, First, firstAlone: true);
        return First.Count > 0 ? First[0] : null;
    }

    /// <summary>Finds what lies under a point, from front to back.</summary>
    public static void Find(Vector2 point, List<SceneObject> into, bool firstAlone)
    {
        Front.Clear();
        foreach (var canvas in Running<Canvas>.All)
            if (canvas.Sheet is not null && canvas.SeenBy is not { IsRunning: false })
                Front.Add(canvas);
        Front.Sort(CanvasOrder.Compare);
        for (var i = Front.Count - 1; i >= 0; i--)
        {
            var feelers = Front[i].Sheet!.Feelers;
            for (var n = feelers.Count - 1; n >= 0; n--)
            {
                var feeler = feelers[n];
                if (!feeler.FeelsPointers || !IsUnder(feeler, point) || into.Contains(feeler.Component.Object))
                    continue;
                into.Add(feeler.Component.Object);
                if (firstAlone)
                    return;
            }
        }
    }

    static bool IsUnder(in Feeler feeler, Vector2 point)
    {
        var component = feeler.Component;
        if (!component.IsRunning || !component.Box.Contains(point) || !CanvasGroup.LetsFind(component.Object))
            return false;
        for (var mask = feeler.Around.Clip; mask is not null; mask = mask.Outer)
            if (mask.IsRunning && !mask.Box.Contains(point))
                return false;
        return feeler.Around.Mask is not { IsRunning: true } shape || shape.Box.Contains(point);
    }
}
