namespace Engine;

/// What graphics without a material of their own are drawn with.
internal static class CanvasMaterials
{
    public static Material Pictures { get; private set; } = null!;
    public static Material MaskedPictures { get; private set; } = null!;
    /// Glyphs come from a texture that holds nothing but how much of each pixel they cover.
    public static Material Glyphs { get; private set; } = null!;
    public static Material MaskedGlyphs { get; private set; } = null!;

    public static void Start()
    {
        Shader shader = Shader.Find("Canvas");
        Pictures = Make(shader);
        MaskedPictures = Make(shader, "MASKED");
        Glyphs = Make(shader, "GLYPHS");
        MaskedGlyphs = Make(shader, "GLYPHS", "MASKED");
    }

    static Material Make(Shader shader, params ReadOnlySpan<string> keywords)
    {
        var material = new Material(shader);
        foreach (string keyword in keywords)
            material.SetKeyword(keyword, true);
        return material;
    }
}
