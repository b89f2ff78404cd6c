/*
 * Compares by one key after another, each deciding only when those before it are equal; a negative
 * result draws the first canvas earlier, hence further back.
 */
namespace Engine;

/// <summary>Orders canvases from back to front, as the screen shows them.</summary>
internal static class CanvasOrder
{
    public static int Compare(Canvas a, Canvas b)
    {
        var order = a.IsOnScreen.CompareTo(b.IsOnScreen);
        if (order == 0)
            order = (a.SeenBy?.Depth ?? 0).CompareTo(b.SeenBy?.Depth ?? 0);
        if (order == 0)
            order = SortingLayers.Find(a.SortingLayer).CompareTo(SortingLayers.Find(b.SortingLayer));
        if (order == 0)
            order = a.SortingOrder.CompareTo(b.SortingOrder);
        // Swapped so that the farther one comes first: with a 10 ahead and b 4, comparing 4 to 10
        // is negative.
        if (order == 0 && a.SeenBy is { } camera)
            order = Ahead(b, camera).CompareTo(Ahead(a, camera));
        return order != 0 ? order : a.CreationOrder.CompareTo(b.CreationOrder);
    }

    static float Ahead(Canvas canvas, Camera camera) =>
        System.Numerics.Vector3.Dot(canvas.Transform.Position - camera.Transform.Position, camera.Transform.Forward);
}
