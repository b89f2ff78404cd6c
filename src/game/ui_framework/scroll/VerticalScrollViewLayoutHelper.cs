/*
 * Stacks entries downwards, each step being an entry's size plus the spacing. Alignment places the
 * whole list from the top and returns the size it takes, padding included; the two Calculate
 * methods place one entry against a neighbour whose Rect must already be right.
 */
namespace Quorix.UGUIExtension.Scroll;

/// <summary>Lays the entries one below the other.</summary>
public sealed class VerticalScrollViewLayoutHelper : ScrollViewLayoutHelper
{
    public enum Anchor
    {
        Left = 0,
        Center = 1,
        Right = 2,
    }

    public Anchor m_Anchor;

    public override Vector2 Alignment(Box content, CircularList<ItemHandler> items)
    {
        var pen = Start(content);
        var size = PaddingSize;
        for (var i = 0; i < items.Count; i++)
        {
            var step = items[i].Rect.Size + spacing;
            // The entry goes to the middle of its step: with height 100 and spacing 10, the first
            // lies 55 below the pen and the pen then moves down 110.
            items[i]
                .SetPosition(
                    new Vector2(CenterX(content.Rect, pen.X, step.X, items[i].Rect.Width), pen.Y - step.Y / 2)
                );
            pen.Y -= step.Y;
            size = new Vector2(Math.Max(size.X, step.X), size.Y + step.Y);
        }
        return size;
    }

    public override Rect CalculateNextRect(CircularList<ItemHandler> items, int index) =>
        FromLeftTop(items[index + 1], items[index].Rect.LeftBottom() - new Vector2(0, spacing.Y));

    public override Rect CalculatePrevRect(CircularList<ItemHandler> items, int index) =>
        FromLeftBottom(items[index - 1], items[index].Rect.LeftTop() + new Vector2(0, spacing.Y));

    /// <summary>
    /// Only the left case uses the step, so half the horizontal spacing shifts it; the centre case
    /// ignores the padding.
    /// </summary>
    float CenterX(Rect content, float left, float step, float width) =>
        m_Anchor switch
        {
            Anchor.Right => content.Right - padding.Right - width / 2,
            Anchor.Center => content.Center.X,
            _ => left + step / 2,
        };
}
