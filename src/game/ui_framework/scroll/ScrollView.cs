using Quorix.UGUIExtension.Scroll;

namespace Quorix.UGUIExtension;

/// <summary>
/// A list or grid of any length that shows with a handful of cells. A layout helper on the same object says how the entries lie.
/// Its content lies directly in the viewport and moves along one axis. Screens `Build` it once and `Rebuild` it with new data.
/// </summary>
public partial class ScrollView : ScrollArea
{
    public const int DefaultContantCount = 10;

    /// <summary>The upper left corner.</summary>
    static readonly Vector2 DefaultScrollPosition = new(0, 1);

    /// <summary>Limits the layout passes in a frame: a cell that grows may push others out, and they may come back.</summary>
    const int MostPasses = 8;
    const float SameEnough = 0.001f;

    bool m_IsSnap;

    /// <summary>The place at which the nearest entry snaps.</summary>
    Box? m_SnapAnchor;
    float m_SnapPower = 6;

    /// <summary>Joins the ends of the list, if its content may move freely.</summary>
    bool m_IsWrap;
    SceneObject? m_OriginalCell;
    int m_ContentCount = DefaultContantCount;

    readonly CircularList<ItemHandler> m_HandlerList = new();
    readonly List<ItemHandler> m_VisibleHandlerList = [];
    readonly AutoScroller m_AutoScroller = new(),
        m_SnapScroller = new();
    ItemPool? m_ItemPool;
    ScrollViewLayoutHelper? m_LayoutHelper;
    Vector2 m_LastPosition,
        m_LastViewport;
    int m_Pass;
    int m_LatestScrollTargetRawIndex;
    float m_LatestAutoScrollAnchor;

    public bool IsSnap
    {
        get => m_IsSnap;
        set => m_IsSnap = value;
    }
    public Box? SnapAnchor
    {
        get => m_SnapAnchor;
        set => m_SnapAnchor = value;
    }
    public bool IsWrap => m_IsWrap && Ends == ScrollEnds.Free;

    /// <summary>True once the view has been built.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>Without a position the view stays where it is.</summary>
    public void Build<T>(
        IReadOnlyList<T> list,
        SceneObject originCell,
        int contentCount = DefaultContantCount,
        Vector2? initialPosition = null
    )
    {
        m_OriginalCell = originCell;
        m_ContentCount = contentCount;
        BuildImpl(list, initialPosition);
    }

    /// <summary>Shows another list with the same cells. Without a position it begins at the upper left.</summary>
    public void Rebuild<T>(IReadOnlyList<T> list, Vector2? initialPosition = null) =>
        BuildImpl(list, initialPosition ?? DefaultScrollPosition);

    /// <summary>Brings an entry to a place in the view: 0 is its beginning, 1 its end. It slows down to about the finish speed.</summary>
    public void ScrollTo(int index, float anchor, float finishSpeed)
    {
        if (index >= m_HandlerList.Count)
        {
            EngineLog.Write(LogKind.Error, $"index = {index} is out of range", about: this);
            return;
        }
        m_LatestScrollTargetRawIndex = index;
        m_LatestAutoScrollAnchor = anchor;
        var handler = m_HandlerList[m_HandlerList.CalculateVirtualIndex(index)];
        var from = PositionOf(handler);
        ScrollTo(from, AnchorToTargetPosition(handler, anchor), finishSpeed);
    }

    /// <summary>Moves what is at one place of the viewport to another.</summary>
    public void ScrollTo(Vector2 itemPosition, Vector2 targetPosition, float finishSpeed)
    {
        var way = AlongAxis(targetPosition - itemPosition);
        if (way.Length() <= SameEnough)
        {
            MoveContent(way);
            return;
        }
        Stop();
        m_AutoScroller.Start(way, finishSpeed, Deceleration);
    }

    public override void OnDragStart(Pointer pointer)
    {
        m_AutoScroller.Stop();
        m_SnapScroller.Stop();
        base.OnDragStart(pointer);
    }

    protected override void OnLateFrame()
    {
        if (m_AutoScroller.IsMoving)
            MoveContent(m_AutoScroller.Update(Clock.RealDelta));
        if (m_SnapScroller.IsMoving)
            MoveContent(m_SnapScroller.Update(Clock.RealDelta));
        base.OnLateFrame();
        if (m_HandlerList.Count == 0)
            return;
        if (Content.Anchored != m_LastPosition || Viewport.Rect.Size != m_LastViewport || HasChangedSizes())
            UpdateScrollItems();
        Snap(immediate: false);
    }

    void BuildImpl<T>(IReadOnlyList<T> list, Vector2? initialPosition)
    {
        IsInitialized = false;
        m_AutoScroller.Stop();
        m_SnapScroller.Stop();
        Stop();
        ReturnAll();
        PreparePool();

        m_HandlerList.Clear();
        foreach (var data in list)
            m_HandlerList.Add(new ItemHandler(data, m_ItemPool!.CellSize));
        m_LayoutHelper ??= Object.Get<ScrollViewLayoutHelper>();
        Align();
        if (m_HandlerList.Count > 0)
        {
            // The cells' own sizes move the place, so it is set a second time.
            var place = initialPosition ?? Place;
            Place = place;
            UpdateScrollItems();
            Place = place;
            UpdateScrollItems();
            Snap(immediate: true);
        }
        IsInitialized = true;
    }

    void PreparePool()
    {
        if (m_OriginalCell is null)
            throw new InvalidOperationException($"{Object.Name}: a scroll view is built with a cell first");
        if (m_ItemPool?.Original != m_OriginalCell)
        {
            m_ItemPool?.DestroyAll();
            m_ItemPool = new ItemPool(m_OriginalCell, Content);
            if (!m_OriginalCell.IsTemplate)
                m_OriginalCell.ActiveSelf = false;
        }
        m_ItemPool.PackItem(Math.Max(1, m_ContentCount));
    }

    void ReturnAll()
    {
        foreach (var handler in m_VisibleHandlerList)
            Return(handler);
        m_VisibleHandlerList.Clear();
    }

    void Return(ItemHandler handler)
    {
        if (handler.Invisible() is { } item && item.Exists())
            m_ItemPool!.Return(item);
    }

    // The content keeps its size across the way it moves.
    void Align()
    {
        if (!m_LayoutHelper.Exists())
            return;
        var corner = Content.Rect.LeftTop();
        var size = m_LayoutHelper.Alignment(Content, m_HandlerList);
        Content.Size = new Vector2(Horizontal ? size.X : Content.Size.X, Vertical ? size.Y : Content.Size.Y);
        if (Content.Rect.LeftTop() != corner)
            m_LayoutHelper.Alignment(Content, m_HandlerList);
    }

    /// <summary>Gives cells to the entries in sight, and takes them from the others.</summary>
    void UpdateScrollItems()
    {
        var near = FindNear(Viewport.Rect.Center);
        if (IsWrap)
            near = TurnList(near);
        ShowAround(near);
        for (var pass = 0; pass < MostPasses && UpdateSizes(near); pass++)
        {
            near = FindNear(Viewport.Rect.Center);
            ShowAround(near);
        }
        UpdateVisibleRate();
        m_LastPosition = Content.Anchored;
        m_LastViewport = Viewport.Rect.Size;
        // The target has moved too.
        if (m_AutoScroller.IsMoving)
            ScrollTo(m_LatestScrollTargetRawIndex, m_LatestAutoScrollAnchor, m_AutoScroller.FinishSpeed);
    }

    void ShowAround(int near)
    {
        var (first, last) = (near, near);
        while (first > 0 && IsInSight(first - 1))
            first--;
        while (last < m_HandlerList.Count - 1 && IsInSight(last + 1))
            last++;

        // Cells become free before others are asked for.
        m_Pass++;
        for (var i = first; i <= last; i++)
            m_HandlerList[i].SeenIn = m_Pass;
        foreach (var handler in m_VisibleHandlerList)
            if (handler.SeenIn != m_Pass)
                Return(handler);
        m_VisibleHandlerList.Clear();
        for (var i = first; i <= last; i++)
        {
            var handler = m_HandlerList[i];
            if (handler.Item is null)
                handler.Visible(m_ItemPool!.Rent());
            m_VisibleHandlerList.Add(handler);
        }
    }

    bool HasChangedSizes()
    {
        foreach (var handler in m_VisibleHandlerList)
            if (handler.Item!.RectTransform.Size != handler.Rect.Size)
                return true;
        return false;
    }

    /// <summary>Updates the places to the sizes of their cells; the near entry stays where the player sees it.</summary>
    bool UpdateSizes(int near)
    {
        if (!HasChangedSizes())
            return false;
        var before = PositionOf(m_HandlerList[near]);
        foreach (var handler in m_VisibleHandlerList)
            handler.Rect = new Rect(
                handler.Rect.X,
                handler.Rect.Y,
                handler.Item!.RectTransform.Size.X,
                handler.Item.RectTransform.Size.Y
            );
        if (IsWrap && m_LayoutHelper.Exists())
        {
            for (var i = near - 1; i >= 0; i--)
                m_HandlerList[i].SetPosition(m_LayoutHelper.CalculatePrevRect(m_HandlerList, i + 1).Center);
            for (var i = near + 1; i < m_HandlerList.Count; i++)
                m_HandlerList[i].SetPosition(m_LayoutHelper.CalculateNextRect(m_HandlerList, i - 1).Center);
        }
        else
            Align();
        MoveContent(AlongAxis(before - PositionOf(m_HandlerList[near])));
        return true;
    }

    /// <summary>The entry whose middle is nearest to a point of the viewport.</summary>
    int FindNear(Vector2 point)
    {
        var (low, high) = (0, m_HandlerList.Count - 1);
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (IsPast(point, PositionOf(m_HandlerList[middle])))
                low = middle + 1;
            else
                high = middle;
        }
        if (low == 0)
            return 0;
        var before = PositionOf(m_HandlerList[low - 1]).DistanceAxis(point, Horizontal);
        return before < PositionOf(m_HandlerList[low]).DistanceAxis(point, Horizontal) ? low - 1 : low;
    }

    /// <summary>Where in the viewport the entry's anchor position is. Near the content's ends it isn't pulled further than they go.</summary>
    Vector2 AnchorToTargetPosition(ItemHandler handler, float anchor)
    {
        var half = handler.Rect.Size / 2;
        var padding = m_LayoutHelper.Exists() ? m_LayoutHelper.padding : default;
        var start = Viewport.Rect.LeftTop() + new Vector2(half.X + padding.Left, -half.Y - padding.Top);
        var end = Viewport.Rect.RightBottom() + new Vector2(-half.X - padding.Right, half.Y + padding.Bottom);
        var target = Vector2.Lerp(start, end, Math.Clamp(anchor, 0, 1));
        if (Ends == ScrollEnds.Free)
            return target;

        var way = AlongAxis(target - PositionOf(handler));
        // The content's lower left corner stays between the one that shows its end and the one that shows its beginning.
        var low = Content.Rect.Position + ContentPosition;
        var room = Vector2.Max(Content.Rect.Size - Viewport.Rect.Size, default);
        var allowed = Vector2.Clamp(low + way, Viewport.Rect.Position - room, Viewport.Rect.Position);
        return PositionOf(handler)
            + new Vector2(room.X > 0 ? allowed.X - low.X : 0, room.Y > 0 ? allowed.Y - low.Y : 0);
    }

    Vector2 ContentPosition => Content.LocalPosition.ToVector2();

    Vector2 PositionOf(ItemHandler handler) => handler.Rect.Center + ContentPosition;

    Vector2 AlongAxis(Vector2 way) => new(Horizontal ? way.X : 0, Vertical ? way.Y : 0);

    bool IsPast(Vector2 point, Vector2 other) => Horizontal ? point.X > other.X : point.Y < other.Y;

    bool IsInSight(int index)
    {
        var rect = m_HandlerList[index].Rect;
        return Viewport.Rect.Overlaps(rect with { X = rect.X + ContentPosition.X, Y = rect.Y + ContentPosition.Y });
    }

    void MoveContent(Vector2 way)
    {
        if (way == default)
            return;
        Content.Anchored += way;
        DragOrigin += way;
    }
}
