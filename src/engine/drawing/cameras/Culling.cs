using System.Numerics;

namespace Engine;

/// Finds what a view reaches.
internal static class Culling
{
    public static void Gather(Camera camera, DrawList into, ReadOnlySpan<float> layerDistances)
    {
        var sight = new Sight(camera.View * camera.Projection);
        Vector3 eye = camera.Transform.Position;
        foreach (Renderer renderer in Running<Renderer>.All)
        {
            int layer = renderer.Object.Layer;
            if ((camera.Layers & 1 << layer) == 0 || !renderer.IsNearEnough)
                continue;
            Bounds bounds = renderer.Bounds;
            if (
                !sight.Reaches(bounds)
                || layerDistances[layer] > 0 && Vector3.Distance(bounds.Center, eye) > layerDistances[layer]
            )
                continue;
            renderer.WasSeen();
            renderer.AddTo(into, camera, SortingGroup.KeyFor(renderer, into));
        }
        foreach (IDrawnInTurn turn in Running<IDrawnInTurn>.All)
            if ((camera.Layers & 1 << turn.Layer) != 0)
                into.Add(turn, SortingLayers.Find(turn.SortingLayer), SortingGroup.KeyFor((Component)turn, into));
        LooseThings.AddTo(into, camera, sight);
    }
}
