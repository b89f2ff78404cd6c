namespace Quorix.UGUIExtension;

/// <summary>Shows a sliced image, such as a bar with round ends, only up to an amount.</summary>
public abstract class SlicedImageFillBase : Component, IVertexEffect
{
    const float MinThresholdFillAmount = 0.04f;

    float fillAmount = 1;
    bool innerOnly;

    /// <summary>When set, both ends keep their shape and only the part between them gets shorter. Otherwise the image is cut.</summary>
    public bool InnerOnly
    {
        get => innerOnly;
        set
        {
            innerOnly = value;
            Apply();
        }
    }

    public float FillAmount
    {
        get => fillAmount;
        set
        {
            fillAmount = Math.Clamp(value, MinThresholdFillAmount, 1);
            Apply();
        }
    }

    protected abstract FillKind Direction { get; }

    /// <summary>The length of the box, and how much of it both ends take.</summary>
    protected abstract (float Length, float Ends) Measure(Image image);

    protected override void OnEnabled() => Apply();

    void Apply()
    {
        if (FindSliced() is not { } image)
            return;
        image.Shape = ImageShape.Filled;
        image.Fill = Direction;
        var (length, ends) = Measure(image);
        image.FillAmount = innerOnly && length > 0 ? (ends + (length - ends) * fillAmount) / length : 1;
        image.Redraw();
    }

    public void Rewrite(VertexList vertices)
    {
        if (innerOnly || FindSliced() is null)
            return;
        // A piece's corners: lower left, upper left, upper right, lower right.
        for (var i = 0; i < vertices.Count; i += 4)
        {
            Cut(vertices[i], ref vertices[Direction == FillKind.Horizontal ? i + 3 : i + 1]);
            Cut(vertices[Direction == FillKind.Horizontal ? i + 1 : i + 3], ref vertices[i + 2]);
        }
    }

    void Cut(UiVertex near, ref UiVertex far)
    {
        var edge = Box.Rect.Position + Box.Rect.Size * fillAmount;
        var (from, to, end) =
            Direction == FillKind.Horizontal
                ? (near.Position.X, far.Position.X, edge.X)
                : (near.Position.Y, far.Position.Y, edge.Y);
        if (to <= end)
            return;
        var share = Math.Max(0, (end - from) / (to - from));
        far.Position = Vector3.Lerp(near.Position, far.Position, share);
        far.Uv = Vector2.Lerp(near.Uv, far.Uv, share);
    }

    // Other images are drawn whole.
    Image? FindSliced() =>
        Object.Get<Image>() is { Sprite: { } sprite } image && sprite.Border != default ? image : null;
}

/// <summary>Fills from left to right.</summary>
public sealed class SlicedImageFillHorizon : SlicedImageFillBase
{
    protected override FillKind Direction => FillKind.Horizontal;

    protected override (float Length, float Ends) Measure(Image image) =>
        (Box.Size.X, image.Sprite!.Border.Left + image.Sprite.Border.Right);
}

/// <summary>Fills from bottom to top.</summary>
public sealed class SlicedImageFillVertical : SlicedImageFillBase
{
    protected override FillKind Direction => FillKind.Vertical;

    protected override (float Length, float Ends) Measure(Image image) =>
        (Box.Size.Y, image.Sprite!.Border.Bottom + image.Sprite.Border.Top);
}
