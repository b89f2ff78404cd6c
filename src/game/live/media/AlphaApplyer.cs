namespace Quorix.Pelloma;

/// <summary>Makes what a renderer shows transparent. Where a material can't be, the renderer is hidden or shown as a whole; of several such the last one decides.</summary>
public static class AlphaApplyer
{
    internal const string Keyword = "BREVANT_TRANSPARENCY";
    internal static readonly NameId Transparency = "_Transparency";
    static readonly NameId IgnoreTransparency = "_IgnoreTransparency";

    public static void ApplyAlpha(Renderer renderer, float alpha)
    {
        var isWhole = false;
        foreach (var material in renderer.OwnMaterials)
            if (!Fade(material, alpha))
                isWhole = !material.Has(IgnoreTransparency);
        if (isWhole)
            renderer.Enabled = alpha > 0.5f;
    }

    /// <summary>False for a material that can't be transparent.</summary>
    internal static bool Fade(Material material, float alpha)
    {
        if (!material.Has(Transparency))
            return false;
        material.Values.Set(Transparency, alpha);
        material.SetKeyword(Keyword, alpha < 1);
        return true;
    }
}
