using Quorix.UGUIExtension.Scroll;

namespace Quorix.UGUIExtension;

/// <summary>The entry nearest to the anchor comes to rest there, and cells know how far from it they are.</summary>
public partial class ScrollView
{
    /// <summary>Lets the entry nearest to the anchor come to rest there.</summary>
    void Snap(bool immediate)
    {
        // On the way to an entry the nearest one may still be another.
        if (!m_IsSnap || !m_SnapAnchor.Exists() || m_SnapScroller.IsMoving || m_AutoScroller.IsMoving || IsDragged)
            return;
        var anchor = m_SnapAnchor.LocalPosition.ToVector2();
        var handler = m_HandlerList[FindNear(anchor)];
        var way = AlongAxis(anchor - PositionOf(handler));
        if (way.Length() <= SameEnough || !IsWrap && Ends != ScrollEnds.Free && !CanSnapTargeting(way))
            return;

        var finishSpeed = m_SnapPower * 100;
        // A throw runs on until it is slower than the snapping would be.
        if (Velocity.Length() > AutoScroller.CalculateInitialVelocity(way, finishSpeed, Deceleration).Length())
            return;
        Stop();
        if (immediate)
            MoveContent(way);
        else
            m_SnapScroller.Start(way, finishSpeed, Deceleration);
    }

    // False when the content's end would come into view.
    bool CanSnapTargeting(Vector2 way)
    {
        var (view, content) = (Viewport.Rect, Content.Rect);
        var corner = content.Position + ContentPosition + way;
        return Vertical
            ? corner.Y <= view.Y + SameEnough && corner.Y + content.Height >= view.Top - SameEnough
            : corner.X <= view.X + SameEnough && corner.X + content.Width >= view.Right - SameEnough;
    }

    void UpdateVisibleRate()
    {
        var middle = m_IsSnap && m_SnapAnchor.Exists() ? m_SnapAnchor.LocalPosition.ToVector2() : Viewport.Rect.Center;
        var toStart = middle.DistanceAxis(Viewport.Rect.LeftTop(), Horizontal);
        var toEnd = middle.DistanceAxis(Viewport.Rect.RightBottom(), Horizontal);
        foreach (var handler in m_VisibleHandlerList)
        {
            var position = PositionOf(handler);
            var distance = position.DistanceAxis(middle, Horizontal);
            var isBefore = Horizontal ? position.X <= middle.X : position.Y >= middle.Y;
            handler.Item!.UpdateByVisibleRate(
                isBefore ? 1 - Math.Clamp(distance / toStart, 0, 1) : Math.Clamp(distance / toEnd, 0, 1) - 1
            );
        }
    }
}
