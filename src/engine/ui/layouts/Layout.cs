/*
 * Measures and places child boxes, while derived classes supply `ContentWidth`, `ContentHeight`
 * and `Arrange`. A changed setting is reported to the box; `Ask` queues the layout in
 * `LayoutPass`, which later calls `Run`. `Run` fits the layout's own box, collects the items and
 * lets `Arrange` put each one down through `Place`. `Items` is filled anew before each measuring
 * or arranging, so nothing may rely on it from one call to the next.
 */
using System.Numerics;

namespace Engine;

/// <summary>Lays out the boxes directly below it.</summary>
public abstract class Layout : Component, IBoxWatcher
{
    /// <summary>
    /// Set by `Ask` and cleared by `Run`, so repeated requests put the layout in the queue once.
    /// </summary>
    bool isAsked;
    /// <summary>
    /// True while `Run` works. Size changes that its own placing causes then neither ask for
    /// another run nor count as changed content.
    /// </summary>
    bool isPlacing;

    private protected Layout() { }

    public Insets Padding
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>0 0 is the lower left, 1 1 the upper right.</summary>
    public Vector2 Align
    {
        get;
        set => Change(ref field, value);
    } = new(0, 1);

    /// <summary>Takes the size of its content, in one direction or both.</summary>
    public bool FitsWidth
    {
        get;
        set => Change(ref field, value);
    }
    public bool FitsHeight
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>What it places, in order.</summary>
    private protected List<Box> Items { get; } = [];
    float PaddingAcross => Padding.Left + Padding.Right;
    float PaddingUpwards => Padding.Top + Padding.Bottom;

    /// <summary>
    /// Collects the items first, so the answer is right even when the layout hasn't run yet.
    /// </summary>
    internal bool HasItems
    {
        get
        {
            FindItems();
            return Items.Count > 0;
        }
    }

    /// <summary>What its content would like, with the padding.</summary>
    internal float WantedWidth()
    {
        FindItems();
        return ContentWidth() + PaddingAcross;
    }

    /// <summary>
    /// `width` includes the padding, which is taken off before the content is measured.
    /// </summary>
    internal float WantedHeight(float width)
    {
        FindItems();
        return ContentHeight(width - PaddingAcross) + PaddingUpwards;
    }

    private protected abstract float ContentWidth();
    private protected abstract float ContentHeight(float width);
    private protected abstract void Arrange(Vector2 inside);

    internal void Ask()
    {
        if (isAsked || !IsRunning)
            return;
        isAsked = true;
        // The number of ancestors is the priority. The queue hands out the lowest first, so outer
        // layouts run before inner ones.
        var depth = 0;
        for (var above = Object.Parent; above is not null; above = above.Parent)
            depth++;
        LayoutPass.Ask(this, depth);
    }

    internal void ChildResized()
    {
        if (!isPlacing)
            Box.ContentChanged();
    }

    void IBoxWatcher.BoxMoved(bool resized)
    {
        if (resized && !isPlacing)
            Ask();
    }

    private protected void Change<T>(ref T field, T value)
    {
        field = value;
        Changed();
    }

    private protected void Changed()
    {
        if (IsRunning)
            Box.ContentChanged();
    }

    internal void Run()
    {
        // Cleared before anything else, so that a later `Ask` can queue it again, even if this run
        // ends early.
        isAsked = false;
        if (!IsRunning)
            return;
        isPlacing = true;
        try
        {
            // Must come before `Arrange`, which works with the size that results.
            Fit();
            FindItems();
            Arrange(Box.Size - new Vector2(PaddingAcross, PaddingUpwards));
        }
        finally
        {
            // Left set after a failure, the flag would make the layout ignore every later resize.
            isPlacing = false;
        }
    }

    void Fit()
    {
        if (!FitsWidth && !FitsHeight)
            return;
        var box = Box;
        // The width comes first because the wanted height may depend on it.
        var width = FitsWidth ? Wishes.Width(box) : box.Size.X;
        var size = new Vector2(width, FitsHeight ? Wishes.Height(box, width) : box.Size.Y);
        if (size == box.Size)
            return;
        box.Size = size;
        box.Settle();
    }

    /// <summary>Counted from the upper left corner inside the padding.</summary>
    private protected void Place(Box item, float left, float top, float width, float height)
    {
        var size = new Vector2(width, height);
        if (item.Size != size)
            item.Size = size;
        var own = Box.Rect;
        var now = item.LocalPosition;
        // Turns distances from the upper left into the place of the item's pivot, with Y growing
        // upwards. For an upper edge at 50, a padding of 10, `top` 0, height 20 and a pivot in the
        // middle, Y is 50 - 10 - 0 - 10 = 30.
        var place = new Vector3(
            own.X + Padding.Left + left + width * item.Pivot.X,
            own.Top - Padding.Top - top - height * (1 - item.Pivot.Y),
            now.Z
        );
        if (now != place)
            item.LocalPosition = place;
        item.Settle();
    }

    void FindItems()
    {
        Items.Clear();
        // Boxes without a `LayoutItem` count too; only one that says `Ignored` is passed over.
        foreach (var child in Object.Children)
            if (child.Active && child.Transform is Box { Item: not { Ignored: true } } box)
                Items.Add(box);
    }

    internal override void WakeUp()
    {
        Box.Layout = this;
        Box.Watch(this);
        Box.ContentChanged();
    }

    internal override void FallAsleep()
    {
        Box.Unwatch(this);
        Box.ContentChanged();
        Box.Layout = null;
    }
}
