namespace Quorix.UGUIExtension.Scroll;

/// The place of one entry in the content, with the cell that shows it while it is in sight.
public sealed class ItemHandler(object? data, Vector2 size)
{
    public object? Data { get; } = data;

    /// The cell's area in the content's own units.
    public Rect Rect { get; set; } = new(0, 0, size.X, size.Y);
    public IScrollViewItemHandler? Item { get; private set; }

    /// The number of the last layout in which the entry was visible.
    internal int SeenIn;

    public void SetPosition(Vector2 center)
    {
        Rect = Rect with { X = center.X - Rect.Width / 2, Y = center.Y - Rect.Height / 2 };
        Item?.RectTransform.ApplyPosition(Rect);
    }

    public void Visible(IScrollViewItemHandler item)
    {
        Item = item;
        if (item.UpdateData(Data!))
            item.RectTransform.LayOutNow();
        item.RectTransform.ApplyPosition(Rect);
    }

    /// Returns the cell to be used again.
    public IScrollViewItemHandler? Invisible()
    {
        var item = Item;
        Item = null;
        return item;
    }
}
