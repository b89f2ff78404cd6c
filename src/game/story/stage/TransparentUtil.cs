namespace Brevant;

/// <summary>Fades whole figures in and out.</summary>
public static class TransparentUtil
{
    const string TransparencyKeyword = "BREVANT_TRANSPARENCY";
    static readonly NameId TransparencyProperty = "_Transparency";

    public static void ApplyAlpha(SceneObject obj, float alpha)
    {
        foreach (var renderer in obj.GetAllInChildren<Renderer>(inactiveToo: true))
        foreach (var material in renderer.OwnMaterials)
            if (material.Has(TransparencyProperty))
            {
                material.Values.Set(TransparencyProperty, alpha);
                material.SetKeyword(TransparencyKeyword, alpha < 1);
            }
    }
}
