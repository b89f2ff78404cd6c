/*
 * Places cells of one size line by line from the upper left, in the order of the items. The number
 * of columns is fixed, derived from `Rows`, or as many as the width holds. `ContentHeight` and
 * `Arrange` both get it from `ColumnsIn`, so the height that is asked for matches the placing.
 */
using System.Numerics;

namespace Engine;

public sealed class Grid : Layout
{
    public Vector2 CellSize
    {
        get;
        set => Change(ref field, value);
    } = new(100);
    public Vector2 Spacing
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>0: as many as fit.</summary>
    public int Columns
    {
        get;
        set => Change(ref field, value);
    }
    public int Rows
    {
        get;
        set => Change(ref field, value);
    }

    private protected override float ContentWidth()
    {
        // With neither number set there is no width to wrap at yet, so it asks for a single line.
        var columns =
            Columns > 0 ? Columns
            : Rows > 0 ? Lines(Rows)
            : Items.Count;
        return Span(Math.Min(columns, Items.Count), CellSize.X, Spacing.X);
    }

    private protected override float ContentHeight(float width) => Span(Lines(ColumnsIn(width)), CellSize.Y, Spacing.Y);

    private protected override void Arrange(Vector2 inside)
    {
        var columns = ColumnsIn(inside.X);
        var left = (inside.X - Span(Math.Min(columns, Items.Count), CellSize.X, Spacing.X)) * Align.X;
        // `Align.Y` counts upwards but `top` downwards, hence the 1 minus.
        var top = (inside.Y - Span(Lines(columns), CellSize.Y, Spacing.Y)) * (1 - Align.Y);
        var step = CellSize + Spacing;
        for (var i = 0; i < Items.Count; i++)
            Place(Items[i], left + i % columns * step.X, top + i / columns * step.Y, CellSize.X, CellSize.Y);
    }

    int ColumnsIn(float width)
    {
        if (Columns > 0)
            return Columns;
        if (Rows > 0)
            return Math.Max(1, Lines(Rows));
        // a hair for sums of fractions that should fit exactly
        return Math.Max(1, (int)((width + Spacing.X + 0.01f) / (CellSize.X + Spacing.X)));
    }

    /// <summary>
    /// Rounds up: 7 items by 3 give 9 / 3 = 3. `of` must be above 0, which the callers see to.
    /// </summary>
    int Lines(int of) => (Items.Count + of - 1) / of;

    static float Span(int cells, float cell, float gap) => cells == 0 ? 0 : cells * (cell + gap) - gap;
}
