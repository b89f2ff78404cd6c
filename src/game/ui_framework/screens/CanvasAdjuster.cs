using Quorix;

namespace Brevant.UI;

/// <summary>Keeps everything on a canvas in sight, whatever the shape of the window: screens are drawn for 750 by 1334, so a taller window fits their width and a wider one their height.</summary>
public class CanvasAdjuster : Component
{
    static readonly Vector2 Reference = Constants.CANVAS_SCALER_RESOLUTION_SIZE;

    [NonSerialized]
    Canvas m_Canvas;
    Vector2Int m_LastScreenSize;

    /// <summary>True once the canvas has fitted the window for a frame.</summary>
    public bool IsApplyCompleted { get; private set; }

    public static float GetBaseAspect() => Reference.Y / Reference.X;

    public static float GetDeviceAspect() => Screen.Height / Screen.Width;

    /// <summary>Returns whether the window is taller than the screens.</summary>
    public static bool IsHeightAdjust() => GetBaseAspect() < GetDeviceAspect();

    /// <summary>The canvas's width in its own units.</summary>
    public static float CalclateWidth() => IsHeightAdjust() ? Reference.X : Reference.Y / GetDeviceAspect();

    protected override void OnCreated()
    {
        m_Canvas = Object.Get<Canvas>()!;
        Adjust();
    }

    protected override void OnFrame()
    {
        IsApplyCompleted = m_LastScreenSize == UIRenderingUtility.GetScreenSize();
        if (!IsApplyCompleted)
            Adjust();
    }

    void Adjust()
    {
        m_LastScreenSize = UIRenderingUtility.GetScreenSize();
        m_Canvas.MatchHeight = IsHeightAdjust() ? 0 : 1;
    }
}
