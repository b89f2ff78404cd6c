/*
 * Fills a `DrawList` for one camera: renderers must be on its layers and within its `Sight`,
 * things drawn in turn need only the layer, and `LooseThings` gets the same sight.
 */
namespace Engine;

/// <summary>Finds what a view reaches.</summary>
internal static class Culling
{
    public static void Gather(Camera camera, DrawList into)
    {
        var sight = new Sight(camera.View * camera.Projection);
        foreach (var renderer in Running<Renderer>.All)
        {
            // The shift binds before the `&`: layer 3 tests bit 8, and `Layers` of -1 has each bit
            // set.
            if ((camera.Layers & 1 << renderer.Object.Layer) == 0 || !sight.Reaches(renderer.Bounds))
                continue;
            renderer.WasSeen();
            renderer.AddTo(into, camera, SortingGroup.KeyFor(renderer, into));
        }
        foreach (var turn in Running<IDrawnInTurn>.All)
            if ((camera.Layers & 1 << turn.Layer) != 0)
                into.Add(turn, SortingLayers.Find(turn.SortingLayer), SortingGroup.KeyFor((Component)turn, into));
        LooseThings.AddTo(into, camera, sight);
    }
}
