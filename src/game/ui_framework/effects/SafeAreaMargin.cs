/*
 * Insets a box to the screen's safe area on the first frame, and again when that area differs from
 * the one last applied.
 */
namespace Quorix.UGUIExtension;

/// <summary>Keeps a box that fills the screen away from notches and rounded corners.</summary>
public class SafeAreaMargin : Component
{
    Rect m_Applied;

    protected override void OnFirstFrame() => ApplySafeArea();

    protected override void OnLateFrame()
    {
        if (m_Applied != Screen.SafeArea)
            ApplySafeArea();
    }

    public void ApplySafeArea()
    {
        m_Applied = Screen.SafeArea;
        var canvas = Object.GetInParents<Canvas>(inactiveToo: true)!.Box.Size;
        // Canvas units per pixel: a canvas 540 wide on 1080 pixels gives 0.5, so a 60 pixel inset
        // becomes 30.
        var unit = canvas / new Vector2(Screen.Width, Screen.Height);
        Box.OffsetMin = m_Applied.Position * unit;
        Box.OffsetMax = (new Vector2(m_Applied.Right, m_Applied.Top) - new Vector2(Screen.Width, Screen.Height)) * unit;
    }
}
