/*
 * Derives a skin and an area for tools from the screen and from sizes that are given for a screen
 * of the base height. `GetSkin` does the work: it computes padding, area and font size together
 * and keeps them until the screen's size changes or a setter drops the cache through `Change`.
 * `GetScreenRect` and `GetPaddingLeftTop` only return what the last `GetSkin` left, so call that
 * first.
 */
namespace Quorix.Debugs;

/// <summary>Sizes the look of tools to the screen, so that they can be read on any.</summary>
[Serializable]
public class DebugStyle
{
    public const float DEFAULT_BASE_SCREEN_HEIGHT = 854;
    public const int DEFAULT_BASE_FONT_SIZE = 13;

    float m_BaseScreenHeight = DEFAULT_BASE_SCREEN_HEIGHT;
    float m_BaseFontSize = DEFAULT_BASE_FONT_SIZE;
    bool m_FixedAspectRatio;
    Vector2 m_AspectRatio = new(9, 16);

    /// <summary>Top and bottom, on a screen of the base height.</summary>
    Vector2 m_VerticalPadding;

    /// <summary>Left and right.</summary>
    Vector2 m_HorizontalPadding;
    bool m_ShowOpenButton = true,
        m_ShowCloseButton = true;

    /// <summary>
    /// Null means that the sizes are out of date and the next `GetSkin` must compute them.
    /// </summary>
    [NonSerialized]
    GuiSkin? m_CachedSkin;

    [NonSerialized]
    Vector2 m_ScreenSize;

    [NonSerialized]
    Rect m_ScreenRect;

    [NonSerialized]
    Vector2 m_PaddingLeftTop;

    /// <summary>The pattern for all sizes.</summary>
    public GuiSkin Skin { get; init; } = new();
    public float BaseScreenHeight
    {
        get => m_BaseScreenHeight;
        set => Change(out m_BaseScreenHeight, value);
    }
    public float BaseFontSize
    {
        get => m_BaseFontSize;
        set => Change(out m_BaseFontSize, value);
    }
    public bool FixedAspectRatio
    {
        get => m_FixedAspectRatio;
        set => Change(out m_FixedAspectRatio, value);
    }
    public Vector2 AspectRatio
    {
        get => m_AspectRatio;
        set => Change(out m_AspectRatio, value);
    }
    public Vector2 VerticalPadding
    {
        get => m_VerticalPadding;
        set => Change(out m_VerticalPadding, value);
    }
    public Vector2 HorizontalPadding
    {
        get => m_HorizontalPadding;
        set => Change(out m_HorizontalPadding, value);
    }
    /// <summary>
    /// The two button flags don't go through `Change`, since no computed size depends on them.
    /// </summary>
    public bool ShowOpenButton
    {
        get => m_ShowOpenButton;
        set => m_ShowOpenButton = value;
    }
    public bool ShowCloseButton
    {
        get => m_ShowCloseButton;
        set => m_ShowCloseButton = value;
    }

    public static Rect GetSafeArea() => Screen.SafeArea;

    /// <summary>The area for tools, from the upper left, as of the last `GetSkin`.</summary>
    public Rect GetScreenRect() => m_ScreenRect;

    public Vector2 GetPaddingLeftTop() => m_PaddingLeftTop;

    /// <summary>Returns the same skin until the screen or a size changes.</summary>
    public GuiSkin GetSkin()
    {
        var screen = new Vector2(Screen.Width, Screen.Height);
        if (m_CachedSkin is not null && m_ScreenSize == screen)
            return m_CachedSkin;
        m_ScreenSize = screen;

        var safe = GetSafeArea();
        // With the base height of 854, a screen 1708 high gives 2, so a padding of 10 becomes 20.
        // Horizontal padding follows the height as well.
        var scale = screen.Y / m_BaseScreenHeight;
        var (left, right) = (m_HorizontalPadding.X * scale, m_HorizontalPadding.Y * scale);
        var (top, bottom) = (m_VerticalPadding.X * scale, m_VerticalPadding.Y * scale);
        // `safe.Top` is measured from the lower edge, so the subtraction gives the distance from
        // the upper edge, from which the tools' area counts.
        m_PaddingLeftTop = new Vector2(safe.X + left, screen.Y - safe.Top + top);
        var room = safe.Size - new Vector2(left + right, top + bottom);
        // The smaller factor gives the largest area of that ratio that fits. For 9:16 in a room of
        // 1080 x 2000, the factors are 120 and 125, so the area is 1080 x 1920, and centering it
        // below leaves 40 above and 40 beneath.
        var size = m_FixedAspectRatio
            ? m_AspectRatio * MathF.Min(room.X / m_AspectRatio.X, room.Y / m_AspectRatio.Y)
            : room;
        var corner = m_PaddingLeftTop + (room - size) / 2;
        m_ScreenRect = new Rect(corner.X, corner.Y, size.X, size.Y);

        m_CachedSkin = Skin.Copy();
        // The longer side counts, so turning the area on its side keeps the font size. A base of
        // 13 and a side of 1920 give 29.2 at a base height of 854, cut to 29.
        var fontSize = (int)(m_BaseFontSize * MathF.Max(size.X, size.Y) / m_BaseScreenHeight);
        foreach (var style in m_CachedSkin.Styles)
            style.FontSize = fontSize;
        return m_CachedSkin;
    }

    void Change<T>(out T field, T value)
    {
        field = value;
        m_CachedSkin = null;
    }
}
