/*
 * Hands one alpha to the materials of all renderers under a figure, inactive ones included, so
 * that hidden parts match.
 */
using Quorix.Pelloma;

namespace Brevant;

/// <summary>Fades whole figures in and out.</summary>
public static class TransparentUtil
{
    public static void ApplyAlpha(SceneObject obj, float alpha)
    {
        foreach (var renderer in obj.GetAllInChildren<Renderer>(inactiveToo: true))
        foreach (var material in renderer.OwnMaterials)
            AlphaApplyer.Fade(material, alpha);
    }
}
