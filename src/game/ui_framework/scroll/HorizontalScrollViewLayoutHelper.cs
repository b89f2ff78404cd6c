/*
 * Places entries in one row from left to right, with m_Anchor deciding their height in the
 * content. Alignment lays out the whole row from the content's corner, while the Calculate methods
 * place one entry against its neighbour's top corner, for a list that turns.
 */
namespace Quorix.UGUIExtension.Scroll;

/// <summary>Lays the entries side by side.</summary>
public sealed class HorizontalScrollViewLayoutHelper : ScrollViewLayoutHelper
{
    public enum Anchor
    {
        Top = 0,
        Center = 1,
        Bottom = 2,
    }

    public Anchor m_Anchor;

    public override Vector2 Alignment(Box content, CircularList<ItemHandler> items)
    {
        var pen = Start(content);
        var size = PaddingSize;
        for (var i = 0; i < items.Count; i++)
        {
            var step = items[i].Rect.Size + spacing;
            items[i]
                .SetPosition(
                    new Vector2(pen.X + step.X / 2, CenterY(content.Rect, pen.Y, step.Y, items[i].Rect.Height))
                );
            pen.X += step.X;
            size = new Vector2(size.X + step.X, Math.Max(size.Y, step.Y));
        }
        return size;
    }

    /// <summary>
    /// Past the last entry the index wraps to the first, which tells ScrollView.ComeBack how long
    /// the ring is.
    /// </summary>
    public override Rect CalculateNextRect(CircularList<ItemHandler> items, int index) =>
        FromLeftTop(items[index + 1], items[index].Rect.RightTop() + new Vector2(spacing.X, 0));

    public override Rect CalculatePrevRect(CircularList<ItemHandler> items, int index) =>
        FromRightTop(items[index - 1], items[index].Rect.LeftTop() - new Vector2(spacing.X, 0));

    /// <summary>
    /// With a top of 0, a height of 50 and a spacing of 10, the default case gives -30, leaving 5
    /// above the entry.
    /// </summary>
    float CenterY(Rect content, float top, float step, float height) =>
        m_Anchor switch
        {
            Anchor.Bottom => content.Y + padding.Bottom + height / 2,
            Anchor.Center => content.Center.Y,
            _ => top - step / 2,
        };
}
