namespace Quorix.Pelloma;

/// <summary>Makes what a renderer shows transparent. Where a material can't be, the renderer is hidden or shown as a whole.</summary>
public static class AlphaApplyer
{
    const string Keyword = "BREVANT_TRANSPARENCY";
    static readonly NameId Transparency = "_Transparency",
        IgnoreTransparency = "_IgnoreTransparency";

    public static void ApplyAlpha(Renderer renderer, float alpha)
    {
        bool? isShown = null;
        foreach (var material in renderer.OwnMaterials)
            if (material.Has(Transparency))
            {
                material.Values.Set(Transparency, alpha);
                material.SetKeyword(Keyword, alpha < 1);
            }
            else if (!material.Has(IgnoreTransparency))
                isShown = alpha > 0.5f;
        if (isShown is { } shown)
            renderer.Enabled = shown;
    }
}
