/*
 * Resizes its own box in the late frame to the label's preferred size plus a margin, and does
 * nothing without a label.
 */
namespace Brevant.UI;

/// <summary>Keeps a background as large as the label on it.</summary>
public class TextBGAdjuster : Component
{
    Vector2 m_Margin = new(5, 5);
    Text? m_Label;

    protected override void OnCreated() => m_Label = Object.GetInChildren<Text>(inactiveToo: true);

    protected override void OnLateFrame() => Adjust();

    public void SetMarginX(float margin) => m_Margin.X = margin;

    public Vector2 GetSize() => Box.SizeDelta;

    public void Adjust()
    {
        if (!m_Label.Exists())
            return;
        // The margin counts once per axis: a label 100 wide gets 105.
        var size = m_Label.PreferredSize + m_Margin;
        if (Box.SizeDelta != size)
            Box.SizeDelta = size;
    }
}
