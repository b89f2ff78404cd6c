namespace Rendering;

/// <summary>Sizes of pictures, and places in them.</summary>
public static class RenderingUtility
{
    /// <summary>The window's own pixels, whatever the quality. On a desktop the window is the device.</summary>
    public static Resolution GetScreenSize() => new(Screen.WindowWidth, Screen.WindowHeight);

    public static Resolution GetDeviceScreenSize() => GetScreenSize();

    /// <summary>The screen's shape, within this size.</summary>
    public static Resolution CalculateResolution(Resolution resolution) =>
        CalculateResolution(resolution.Width, resolution.Height);

    public static Resolution CalculateResolution(int maxWidth, int maxHeight)
    {
        var (width, height) = GetScreenSize();
        return CalculateResolutionFitAspect(width, height, maxWidth, maxHeight);
    }

    /// <summary>Limits the longer side, and keeps the shape.</summary>
    public static Resolution CalculateResolutionFitAspect(int width, int height, int maxWidth, int maxHeight)
    {
        if (width <= maxWidth && height <= maxHeight)
            return new(width, height);
        if (width > height)
        {
            var w = Math.Min(width, maxWidth);
            return new(w, Round((float)height / width * w));
        }
        var h = Math.Min(height, maxHeight);
        return new(Round((float)width / height * h), h);
    }

    /// <summary>`matchWidth` leads from a fit by the width (0) to one by the height (1).</summary>
    public static Resolution CalculateResolutionMatchWidthOrHeight(
        float matchWidth,
        int width,
        int height,
        int maxWidth,
        int maxHeight
    )
    {
        int w = Math.Min(width, maxWidth),
            h = Math.Min(height, maxHeight);
        var fit = Vector2.Lerp(
            new Vector2(w, Round((float)height / width * w)),
            new Vector2(Round((float)width / height * h), h),
            Math.Clamp(matchWidth, 0, 1)
        );
        return new(Round(fit.X), Round(fit.Y));
    }

    /// <summary>Sets the resolution of all that is drawn straight to the screen; the window stays as it is.</summary>
    public static void SetGlobalResolution() =>
        Screen.Scale = Math.Min(
            1,
            (float)CalculateResolution(Settings.GetBaseResolution()).Height / Screen.WindowHeight
        );

    // These convert between pixels of the picture into which worlds are drawn and points of the screen.

    public static Vector2 WorldToBaseScreenPoint(Vector2 screenPoint)
    {
        var (width, height) = CalculateResolution(Settings.GetWorldResolution());
        return screenPoint / new Vector2(width, height) * new Vector2(Screen.Width, Screen.Height);
    }

    public static Vector2 BaseToWorldScreenPoint(Vector2 screenPoint)
    {
        var (width, height) = CalculateResolution(Settings.GetWorldResolution());
        return screenPoint / new Vector2(Screen.Width, Screen.Height) * new Vector2(width, height);
    }

    public static Resolution CalculateResolutionRatio(float ratio)
    {
        var (width, height) = GetDeviceScreenSize();
        return ratio is > 0 and <= 1 ? new(Round(width * ratio), Round(height * ratio)) : new(width, height);
    }

    public static Resolution CalculateResolutionRatio(int ratio, int div)
    {
        var (width, height) = GetDeviceScreenSize();
        return div < ratio
            ? new(width, height)
            : new(ratio * Round((float)width / div), ratio * Round((float)height / div));
    }

    static int Round(float value) => (int)MathF.Round(value);
}
