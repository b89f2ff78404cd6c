namespace Engine;

/// <summary>How a stretch of text is set: the text's own properties, and what tags change. Without a colour it has the text's.</summary>
internal readonly record struct TextLook(
    float Size,
    int Weight,
    Color? Color = null,
    float Alpha = 1,
    bool Italic = false,
    string? Link = null,
    Sprite? Sprite = null
)
{
    public Color ColorIn(Color text) => (Color ?? text).WithAlpha((Color is null ? 1 : Color.Value.A) * text.A * Alpha);
}
