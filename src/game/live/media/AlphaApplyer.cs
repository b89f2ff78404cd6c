namespace Quorix.Pelloma;

/// Makes what a renderer shows transparent. Materials that can't be are shown or hidden.
public static class AlphaApplyer
{
    const string Keyword = "TRANSPARENCY";
    static readonly NameId Transparency = "_Transparency",
        IgnoreTransparency = "_IgnoreTransparency";

    public static void ApplyAlpha(Renderer renderer, float alpha)
    {
        var isShown = true;
        foreach (var material in renderer.OwnMaterials)
            if (material.Has(Transparency))
            {
                material.Values.Set(Transparency, alpha);
                material.SetKeyword(Keyword, alpha < 1);
            }
            else
                isShown &= material.Has(IgnoreTransparency) || alpha > 0.5f;
        renderer.Enabled = isShown;
    }
}
