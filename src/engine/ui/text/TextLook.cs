namespace Engine;

/// How a stretch of text is set: the text's own properties, and what tags change.
internal readonly record struct TextLook(float Size, int Weight, Color Color, bool Italic = false, string? Link = null, Sprite? Sprite = null);
