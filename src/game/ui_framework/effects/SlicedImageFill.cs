namespace Quorix.UGUIExtension;

/// Shows a sliced image, such as a bar with round ends, only up to an amount.
public abstract class SlicedImageFillBase : Component
{
    const float MinThresholdFillAmount = 0.04f;

    float fillAmount = 1;
    /// Both ends stay as they are, and only what lies between them gets shorter.
    bool innerOnly;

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
    /// The length of the box, and how much of it both ends take.
    protected abstract (float Length, float Ends) Measure(Image image);

    protected override void OnEnabled() => Apply();

    void Apply()
    {
        if (!Object.TryGet<Image>(out var image) || image.Sprite == null) return;
        image.Shape = ImageShape.Filled;
        image.Fill = Direction;
        var (length, ends) = Measure(image);
        image.FillAmount = innerOnly && length > 0 ? (ends + (length - ends) * fillAmount) / length : fillAmount;
    }
}

/// From left to right.
public sealed class SlicedImageFillHorizon : SlicedImageFillBase
{
    protected override FillKind Direction => FillKind.Horizontal;
    protected override (float Length, float Ends) Measure(Image image) => (Box.Size.X, image.Sprite!.Border.Left + image.Sprite.Border.Right);
}

/// From bottom to top.
public sealed class SlicedImageFillVertical : SlicedImageFillBase
{
    protected override FillKind Direction => FillKind.Vertical;
    protected override (float Length, float Ends) Measure(Image image) => (Box.Size.Y, image.Sprite!.Border.Bottom + image.Sprite.Border.Top);
}
