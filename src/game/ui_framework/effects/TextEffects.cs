namespace Quorix.UGUIExtension;

/// <summary>Colours each letter from its top to its foot. At 0 both colours show; towards 1 the upper one takes over, towards -1 the lower one.</summary>
public class TextGradient : Component, IVertexEffect
{
    float offset;
    Color topColor = Color.White,
        bottomColor = Color.White;

    public float Offset
    {
        get => offset;
        set => Set(ref offset, value);
    }
    public Color TopColor
    {
        get => topColor;
        set => Set(ref topColor, value);
    }
    public Color BottomColor
    {
        get => bottomColor;
        set => Set(ref bottomColor, value);
    }

    public void Rewrite(VertexList vertices)
    {
        var top = Color.Lerp(bottomColor, topColor, Math.Clamp(offset + 1, 0, 1));
        var bottom = Color.Lerp(bottomColor, topColor, Math.Clamp(offset, 0, 1));
        // A letter's corners: lower left, upper left, upper right, lower right.
        for (var i = 0; i < vertices.Count; i++)
            vertices[i].Color = i % 4 is 1 or 2 ? top : bottom;
    }

    void Set<T>(ref T field, T value)
    {
        field = value;
        if (Object.TryGet<Graphic>(out var graphic))
            graphic.Redraw();
    }
}

/// <summary>Widens the space between the letters of the text on its object, in hundredths of their size.</summary>
public class LetterSpacing : Component
{
    float spacing;

    public float Spacing
    {
        get => spacing;
        set
        {
            spacing = value;
            Apply();
        }
    }

    protected override void OnEnabled() => Apply();

    void Apply()
    {
        if (Object.TryGet<Text>(out var text))
            text.LetterSpacing = spacing * Math.Max(1, text.Size) / 100;
        else
            EngineLog.Write(LogKind.Warning, "LetterSpacing: Missing Text component", about: this);
    }
}
