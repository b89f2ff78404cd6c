namespace Engine;

/// <summary>Materials for graphics that have none of their own.</summary>
internal static class CanvasMaterials
{
    static Material pictures = null!,
        maskedPictures = null!,
        glyphs = null!,
        maskedGlyphs = null!;

    public static void Start()
    {
        var shader = Shader.Find("Canvas");
        pictures = Make(shader);
        maskedPictures = Make(shader, "MASKED");
        glyphs = Make(shader, "GLYPHS");
        maskedGlyphs = Make(shader, "GLYPHS", "MASKED");
    }

    /// <summary>The material for a texture. That of the glyphs needs one of its own, since it holds their coverage instead of colours.</summary>
    public static Material For(Texture? texture, bool masked)
    {
        if (texture is not null && texture == GlyphAtlas.Texture)
            return masked ? maskedGlyphs : glyphs;
        return masked ? maskedPictures : pictures;
    }

    static Material Make(Shader shader, params ReadOnlySpan<string> keywords)
    {
        var material = new Material(shader);
        foreach (var keyword in keywords)
            material.SetKeyword(keyword, true);
        return material;
    }
}
