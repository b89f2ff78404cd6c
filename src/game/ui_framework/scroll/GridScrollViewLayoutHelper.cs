/*
 * Lays entries out in groups of m_ColumnCount, and the groups one after another across them.
 * Alignment places the whole list from the content's corner, while the two Calculate methods
 * derive one place from neighbours that are already placed, which ScrollView needs when it turns a
 * wrapped list. Indices are virtual, and an index divisible by m_ColumnCount begins a group.
 */
namespace Quorix.UGUIExtension.Scroll;

/// <summary>Groups of so many entries: rows from top to bottom (`Horizontal`), or columns from left to right (`Vertical`).</summary>
public sealed class GridScrollViewLayoutHelper : ScrollViewLayoutHelper
{
    public enum Axis
    {
        Vertical = 0,
        Horizontal = 1,
    }

    /// <summary>The axis along which the entries of a group lie.</summary>
    public Axis m_Axis;
    /// <summary>
    /// Must be at least 1, since it is the step of Alignment's loop and the divisor in both
    /// Calculate methods.
    /// </summary>
    public int m_ColumnCount = 5;

    /// <summary>
    /// The ring turns by whole groups, so that virtual index 0 begins a group again.
    /// </summary>
    public override int IndexShiftCount => m_ColumnCount;
    bool IsVertical => m_Axis == Axis.Vertical;

    public override Vector2 Alignment(Box content, CircularList<ItemHandler> items)
    {
        var (groupStart, size) = (Start(content), PaddingSize);
        for (var first = 0; first < items.Count; first += m_ColumnCount)
        {
            var (pen, largest) = (groupStart, Vector2.Zero);
            for (var i = first; i < Math.Min(first + m_ColumnCount, items.Count); i++)
            {
                var step = items[i].Rect.Size + spacing;
                items[i].SetPosition(pen + new Vector2(step.X, -step.Y) / 2);
                pen += IsVertical ? new Vector2(0, -step.Y) : new Vector2(step.X, 0);
                largest = Vector2.Max(largest, step);
            }
            // The largest entry decides how far away the next group starts. Seven entries of 100 x
            // 50 with spacing 10 x 10, in rows of five, make two rows 60 apart.
            groupStart += IsVertical ? new Vector2(largest.X, 0) : new Vector2(0, -largest.Y);
            size += largest;
        }
        return size;
    }

    public override Rect CalculateNextRect(CircularList<ItemHandler> items, int index)
    {
        var next = items.WrapIndex(index, 1);
        var current = items[index].Rect;
        if (next % m_ColumnCount != 0)
            return FromLeftTop(
                items[next],
                IsVertical
                    ? current.LeftBottom() - new Vector2(0, spacing.Y)
                    : current.RightTop() + new Vector2(spacing.X, 0)
            );
        // A new group starts beside the first entry of the one before. With ten entries in fives,
        // index 9 gives next 0, and items[-5] wraps to entry 5.
        var previousGroup = items[next - m_ColumnCount].Rect;
        return FromLeftTop(
            items[next],
            IsVertical
                ? previousGroup.RightTop() + new Vector2(spacing.X, 0)
                : previousGroup.LeftBottom() - new Vector2(0, spacing.Y)
        );
    }

    public override Rect CalculatePrevRect(CircularList<ItemHandler> items, int index)
    {
        var previous = items[index - 1];
        var current = items[index].Rect;
        if (index % m_ColumnCount != 0)
            return FromRightBottom(
                previous,
                IsVertical
                    ? current.RightTop() + new Vector2(0, spacing.Y)
                    : current.LeftBottom() - new Vector2(spacing.X, 0)
            );

        // The next group lies beside the end that this one would have with all its entries.
        var last = Math.Min(index + m_ColumnCount, items.Count) - 1;
        // Absent entries are taken to be as large as the current one. With eight entries in fives,
        // index 5 gives last 7 and room for two more.
        var missing = (index + m_ColumnCount - 1 - last) * (current.Size + spacing);
        var end = items[last].Rect;
        return FromRightBottom(
            previous,
            IsVertical
                ? end.LeftBottom() - new Vector2(spacing.X, missing.Y)
                : end.RightTop() + new Vector2(missing.X, spacing.Y)
        );
    }
}
