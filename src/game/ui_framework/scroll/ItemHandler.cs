namespace Quorix.UGUIExtension.Scroll;

/// <summary>The place of one entry in the content, with the cell that shows it while it is in sight.</summary>
public sealed class ItemHandler(object? data, Vector2 size)
{
    public object? Data { get; } = data;

    /// <summary>The cell's area in the content's own units.</summary>
    public Rect Rect { get; set; } = new(0, 0, size.X, size.Y);
    public IScrollViewItemHandler? Item { get; private set; }

    /// <summary>The number of the last layout in which the entry was visible.</summary>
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

    /// <summary>Returns the cell to be used again.</summary>
    public IScrollViewItemHandler? Invisible()
    {
        var item = Item;
        Item = null;
        return item;
    }
}
