namespace Quorix.UGUIExtension.Scroll;

/// <summary>Says where a scroll view's entries lie. Each keeps its own size; half the spacing lies on each of its sides.</summary>
public abstract class ScrollViewLayoutHelper : Component
{
    public Vector2 spacing;
    public Insets padding;

    /// <summary>How many entries go from one end to the other when the list turns.</summary>
    public virtual int IndexShiftCount => 1;

    /// <summary>Places all entries, from the content's upper left corner on. Returns the size that the content needs.</summary>
    public abstract Vector2 Alignment(Box content, CircularList<ItemHandler> items);

    /// <summary>The place of the entry after or before this one; the ends of the list meet.</summary>
    public abstract Rect CalculateNextRect(CircularList<ItemHandler> items, int index);
    public abstract Rect CalculatePrevRect(CircularList<ItemHandler> items, int index);

    protected Vector2 Start(Box content) => content.Rect.LeftTop() + new Vector2(padding.Left, -padding.Top);

    protected Vector2 PaddingSize => new(padding.Left + padding.Right, padding.Top + padding.Bottom);

    // The neighbour's own size, held at one of its corners.
    protected static Rect FromLeftTop(ItemHandler item, Vector2 corner) =>
        item.Rect with
        {
            X = corner.X,
            Y = corner.Y - item.Rect.Height,
        };

    protected static Rect FromLeftBottom(ItemHandler item, Vector2 corner) =>
        item.Rect with
        {
            X = corner.X,
            Y = corner.Y,
        };

    protected static Rect FromRightTop(ItemHandler item, Vector2 corner) =>
        item.Rect with
        {
            X = corner.X - item.Rect.Width,
            Y = corner.Y - item.Rect.Height,
        };

    protected static Rect FromRightBottom(ItemHandler item, Vector2 corner) =>
        item.Rect with
        {
            X = corner.X - item.Rect.Width,
            Y = corner.Y,
        };
}
