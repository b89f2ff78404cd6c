namespace Brevant;

/// <summary>Pages side by side, in a grid of one row. Once the finger has let go, the view rests on one of them.</summary>
public class UIMapMiniMapScrollView : ScrollArea
{
    const float SNAP_TIME = 0.25f;

    /// <summary>A finger that is at least so fast when it lets go turns the page, however short its way was.</summary>
    const float Flick = 5;

    float pageWidth;
    int prevPageIndex;
    Tween? m_NowTweener;

    /// <summary>The page that shows, counted from 0.</summary>
    public int Page => -prevPageIndex;

    protected override void OnCreated()
    {
        var grid = Content.Object.Get<Grid>()!;
        pageWidth = grid.CellSize.X + grid.Spacing.X;
    }

    public override void OnDragStart(Pointer pointer)
    {
        base.OnDragStart(pointer);
        m_NowTweener?.Kill();
    }

    public override void OnDragEnd(Pointer pointer)
    {
        base.OnDragEnd(pointer);
        Stop();
        var page = (int)MathF.Round(Content.Anchored.X / pageWidth);
        if (page == prevPageIndex && Math.Abs(pointer.Delta.X) >= Flick)
            page += Math.Sign(pointer.Delta.X);
        prevPageIndex = Math.Clamp(page, 1 - Math.Max(1, Content.Object.Children.Count()), 0);
        m_NowTweener = Content
            .AnchorTo(new Vector2(pageWidth * prevPageIndex, Content.Anchored.Y), SNAP_TIME)
            .Ease(Easing.OutCirc);
    }

    public void ScrollToBeTop(Box item) => ScrollToCore(item, 1);

    public void ScrollToBeBottom(Box item) => ScrollToCore(item, 0);

    public void ScrollToCentering(Box item) => ScrollToCore(item, 0.5f);

    /// <summary>Moves the item to the view's left edge for 0, to its right edge for 1. Returns the place of the view, from 0 to 1.</summary>
    float ScrollToCore(Box item, float align)
    {
        var (content, view) = (Content.Size.X, Viewport.Size.X);
        if (content < view)
            return 0;
        var left = item.LocalPosition.X + item.Rect.X - Content.Rect.X;
        var place = Math.Clamp((left + item.Size.X * align - view * align) / (content - view), 0, 1);
        Place = Place with { X = place };
        return place;
    }
}
