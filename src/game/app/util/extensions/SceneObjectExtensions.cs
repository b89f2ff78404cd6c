/*
 * Puts an object on a layer; the overloads for an enum member or a name turn it into a number and
 * call the first one.
 */
namespace Brevant;

public static class SceneObjectExtensions
{
    public static void SetLayer(this SceneObject self, int layer, bool isChangeChildLayer)
    {
        self.Layer = layer;
        if (!isChangeChildLayer)
            return;
        // Passing true carries the layer on to the deepest descendants, replacing their own.
        foreach (var child in self.Children)
            child.SetLayer(layer, true);
    }

    public static void SetLayer(this SceneObject self, Layer layer, bool isChangeChildLayer) =>
        self.SetLayer((int)layer, isChangeChildLayer);

    public static void SetLayer(this SceneObject self, string layer, bool isChangeChildLayer) =>
        self.SetLayer(Layers.Find(layer), isChangeChildLayer);
}
