/*
 * Makes a wrapped list endless by moving entries' places rather than the content. TurnList first
 * lets ComeBack bring a distant ring near the view by full turns, then rotates the list group by
 * group to close a gap at either end. It needs at least one entry, and it runs before cells are
 * handed out.
 */
using Quorix.UGUIExtension.Scroll;

namespace Quorix.UGUIExtension;

/// <summary>Scrolls a list whose ends meet.</summary>
public partial class ScrollView
{
    /// <summary>Brings entries from one end to the other until the view is filled. Returns where the near one is now.</summary>
    int TurnList(int near)
    {
        if (!m_LayoutHelper.Exists())
            return near;
        ComeBack(near);
        var shift = m_LayoutHelper.IndexShiftCount;
        for (
            var turns = 0;
            turns < m_HandlerList.Count && IsGapBefore(m_HandlerList.First) && !IsInSight(m_HandlerList.Count - 1);
            turns += shift
        )
        {
            // The last group now has the lowest indices but still its old places. It is placed
            // from its inner end outwards, because each place is derived from the entry after it.
            m_HandlerList.Shift(-shift);
            for (var i = shift - 1; i >= 0; i--)
                m_HandlerList[i].SetPosition(m_LayoutHelper.CalculatePrevRect(m_HandlerList, i + 1).Center);
        }
        for (
            var turns = 0;
            turns < m_HandlerList.Count && IsGapAfter(m_HandlerList.Last) && !IsInSight(0);
            turns += shift
        )
        {
            m_HandlerList.Shift(shift);
            for (var i = m_HandlerList.Count - shift; i < m_HandlerList.Count; i++)
                m_HandlerList[i].SetPosition(m_LayoutHelper.CalculateNextRect(m_HandlerList, i - 1).Center);
        }
        // Shifting has changed the virtual indices, so the old near index may mean another entry.
        return FindNear(Viewport.Rect.Center);
    }

    // After a long throw the whole ring may be out of sight: it moves on by full turns.
    void ComeBack(int near)
    {
        var away = AlongAxis(Viewport.Rect.Center - PositionOf(m_HandlerList[near]));
        // One full turn: from the first entry to where it would lie again after the last.
        var ring = AlongAxis(
            m_LayoutHelper!.CalculateNextRect(m_HandlerList, m_HandlerList.Count - 1).Center
                - m_HandlerList.First.Rect.Center
        );
        // Without a length there is no turn to count, and the division below would be by zero.
        if (ring == default)
            return;
        // With a ring of 1000 and a near entry 2300 away, 2.3 rounds to 2 and the entries move by
        // 2000.
        var turns = MathF.Round(Vector2.Dot(away, ring) / ring.LengthSquared());
        if (turns == 0)
            return;
        for (var i = 0; i < m_HandlerList.Count; i++)
            m_HandlerList[i].SetPosition(m_HandlerList[i].Rect.Center + ring * turns);
    }

    bool IsGapBefore(ItemHandler first) =>
        Horizontal
            ? first.Rect.X + ContentPosition.X > Viewport.Rect.X
            : first.Rect.Top + ContentPosition.Y < Viewport.Rect.Top;

    bool IsGapAfter(ItemHandler last) =>
        Horizontal
            ? last.Rect.Right + ContentPosition.X < Viewport.Rect.Right
            : last.Rect.Y + ContentPosition.Y > Viewport.Rect.Y;
}
