namespace Brevant;

/// Gives the text on its object, on a canvas or in the world, one of the application's fonts.
public class FontReplacer : Component
{
    public string FontName = "";

    /// Draws a text in the world; may be empty.
    public string ShaderName = "";

    protected override void OnFirstFrame()
    {
        if (!Object.TryGet<Text>(out var text))
            return;
        text.Font = AppTextManager.GetFont(FontName);
        if (Transform is not global::Engine.Box && ShaderName != "")
            text.Material = AppTextManager.GetFontMaterial(FontName, ShaderName);
    }
}
