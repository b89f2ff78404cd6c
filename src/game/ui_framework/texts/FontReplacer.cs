namespace Brevant;

/// <summary>Gives the text on its object, on a canvas or in the world, one of the application's fonts.</summary>
public class FontReplacer : Component
{
    public string FontName = "";

    /// <summary>Draws a text in the world; may be empty.</summary>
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
