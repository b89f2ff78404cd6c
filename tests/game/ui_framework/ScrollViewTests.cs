/*
 * Checks that a ScrollView shows long lists with few cells, in columns, grids and rings, and that
 * scrolling and snapping end where they should. The constructor builds an inactive view of 700 by
 * 600 with a content box and a cell template; Start adds the layout helper and switches the view
 * on, and only then may a test call Build. Cells record the entry they were given, so Shown can
 * read back what is visible. The row height comes from a static function that tests may replace.
 */
using Quorix.UGUIExtension;
using Quorix.UGUIExtension.Scroll;
using Tests.Engine;

namespace Tests.Game.UiFramework;

[Collection("engine")]
public sealed class ScrollViewTests : IDisposable
{
    /// <summary>Rows that are a multiple of 100 high, as their number says.</summary>
    public sealed class Cell : ScrollViewItemBase<int>
    {
        /// <summary>
        /// Shared by the cells of a test and static, so the constructor sets it back to 100 each
        /// time.
        /// </summary>
        public static Func<int, float> Height = _ => 100;
        public int Shown = -1;
        public float Rate;

        public override bool UpdateData(int data)
        {
            Shown = data;
            // The cell sizes itself from its data; the layout has to follow this height and not
            // that of the template.
            Box.Size = new Vector2(Box.Size.X, Height(data));
            return true;
        }

        public override void UpdateByVisibleRate(float rate) => Rate = rate;
    }

    readonly BareEngine engine = new();
    readonly ScrollView view;
    readonly SceneObject cell;

    public ScrollViewTests()
    {
        Cell.Height = _ => 100;
        var root = new SceneObject("view", withBox: true);
        // Kept inactive so that the ScrollView does not start before it has its content and a
        // layout helper.
        root.ActiveSelf = false;
        ((Box)root.Transform).Size = new Vector2(700, 600);
        var content = Make("content", root, new Vector2(700, 600));
        // Pivot and anchors at the top centre make the content grow downwards as it gets longer.
        content.Pivot = content.AnchorMin = content.AnchorMax = new Vector2(0.5f, 1);
        cell = Make("cell", content.Object, new Vector2(700, 100)).Object;
        cell.Add<Cell>();
        view = root.Add<ScrollView>();
        view.Content = content;
    }

    public void Dispose() => engine.Dispose();

    [Fact]
    public void Ten_thousand_rows_show_with_a_handful_of_cells()
    {
        Start<VerticalScrollViewLayoutHelper>();
        view.Build(Enumerable.Range(0, 10_000).ToArray(), cell);
        engine.Step();
        // 600 of height hold six rows of 100.
        Assert.Equal([0, 1, 2, 3, 4, 5], Shown());
        Assert.Equal(1_000_000, view.Content.Size.Y);

        // Place.Y runs from 1 at the top to 0 at the bottom. Half of the 1,000,000 less the 600 in
        // view is 499,700, so row 4997 is the first.
        view.Place = new Vector2(0, 0.5f);
        engine.Step();
        Assert.Equal(Enumerable.Range(4997, 6), Shown());
        view.ScrollTo(9_999, 0.5f, 500);
        engine.Step(600);
        // The last row can't reach the middle without leaving a gap below it, so it is only
        // checked as the last one visible.
        Assert.Equal(9_999, Shown()[^1]);
        // Counts the inactive children too, among them the template, so cells are reused rather
        // than added while scrolling.
        Assert.InRange(view.Content.Object.Children.Count, 7, 12);

        view.Rebuild(new List<int> { 7 });
        engine.Step();
        Assert.Equal([7], Shown());
        view.Rebuild(new List<int>());
        engine.Step();
        Assert.Empty(Shown());
    }

    [Fact]
    public void Rows_take_the_height_of_what_they_show()
    {
        Cell.Height = row => row % 2 == 0 ? 300 : 100;
        Start<VerticalScrollViewLayoutHelper>().spacing = new Vector2(0, 20);
        view.Build(Enumerable.Range(0, 100).ToArray(), cell, initialPosition: new Vector2(0, 1));
        engine.Step(3);
        // Even rows are 300 high and odd ones 100, with 20 between: row 2 starts at 440 and is
        // partly visible, row 3 would start at 760, beyond the 600.
        Assert.Equal([0, 1, 2], Shown());

        // What the player looks at stays where it is while rows above it grow.
        view.ScrollTo(50, 0, 0);
        engine.Step(600);
        var cells = Cells().ToArray();
        Assert.Equal(50, cells[0].Shown);
        // Checks that real heights, not estimated ones, set the distance between neighbours.
        for (var i = 1; i < cells.Length; i++)
            Assert.Equal(20, Bottom(cells[i - 1]) - Top(cells[i]), 0.01f);
    }

    [Fact]
    public void A_grid_fills_its_rows()
    {
        var grid = Start<GridScrollViewLayoutHelper>();
        grid.m_Axis = GridScrollViewLayoutHelper.Axis.Horizontal;
        grid.m_ColumnCount = 4;
        ((Box)cell.Transform).Size = new Vector2(150, 100);
        view.Build(Enumerable.Range(0, 1002).ToArray(), cell);
        engine.Step();
        // Six rows of four; the cells are 150 wide so that four of them fit into 700.
        Assert.Equal(Enumerable.Range(0, 24), Shown());
        view.Place = default;
        engine.Step();
        Assert.Equal(1001, Shown()[^1]);
        // 1002 entries in fours need 251 rows, the last one with only two cells.
        Assert.Equal(25_100, view.Content.Size.Y);
    }

    [Fact]
    public void A_ring_has_no_end()
    {
        Start<VerticalScrollViewLayoutHelper>();
        typeof(ScrollView)
            .GetField("m_IsWrap", System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!
            .SetValue(view, true);
        // The content must be free to move past its ends, as a ring has none.
        view.Ends = ScrollEnds.Free;
        view.Build(Enumerable.Range(0, 10).ToArray(), cell);
        engine.Step();
        // Moves in both directions, some of them many times round the 1000 that ten rows take up.
        // After 300 the rows fit exactly and six show; after -250 more, the offset is 50 and a
        // seventh is cut by the edge.
        foreach (var way in new[] { 300f, -250f, 12_345f, -67_890f })
        {
            view.Content.Anchored += new Vector2(0, way);
            engine.Step();
            var shown = Shown();
            Assert.InRange(shown.Length, 6, 7);
            for (var i = 1; i < shown.Length; i++)
                Assert.Equal((shown[i - 1] + 1) % 10, shown[i]);
        }
        view.ScrollTo(3, 0.5f, 0);
        engine.Step(600);
        Assert.Equal(
            0,
            Cells().Single(row => row.Shown == 3).Box.Rect.Center.Y + Middle(Cells().Single(row => row.Shown == 3)),
            1f
        );
    }

    [Fact]
    public void The_nearest_entry_comes_to_rest_at_the_anchor()
    {
        Start<VerticalScrollViewLayoutHelper>();
        view.SnapAnchor = Make("anchor", view.Object, default);
        view.IsSnap = true;
        view.Build(Enumerable.Range(0, 100).ToArray(), cell);
        // Places the middle of the view on the border of rows 49 and 50. Either may win, so the
        // test looks for the nearest row rather than for a fixed number.
        view.Place = new Vector2(0, 0.5f);
        engine.Step(300);
        var resting = Cells().MinBy(row => MathF.Abs(Middle(row)))!;
        Assert.Equal(0, Middle(resting), 0.1f);
        // The visible rate is 1 for a cell that rests at the centre.
        Assert.Equal(1, resting.Rate, 0.01f);

        // The neighbours on the way there don't hold it.
        var next = resting.Shown + 1;
        view.ScrollTo(next, 0.5f, 500);
        engine.Step(300);
        Assert.Equal(next, Cells().MinBy(row => MathF.Abs(Middle(row)))!.Shown);
    }

    /// <summary>
    /// Adds the helper before switching the view on, so that the view finds it when it starts. The
    /// helper is returned for settings that must be made before Build.
    /// </summary>
    T Start<T>()
        where T : ScrollViewLayoutHelper
    {
        var helper = view.Object.Add<T>();
        view.Object.ActiveSelf = true;
        return helper;
    }

    static Box Make(string name, SceneObject parent, Vector2 size)
    {
        var box = (Box)new SceneObject(name, parent).Transform;
        box.Size = size;
        return box;
    }

    // The visible cells from top to bottom, and from left to right within a row.
    IEnumerable<Cell> Cells() =>
        view
            .Content.Object.Children.Where(child => child.Active)
            .Select(child => child.Get<Cell>()!)
            .OrderByDescending(row => MathF.Round(Middle(row)))
            .ThenBy(row => row.Box.LocalPosition.X);

    int[] Shown() => [.. Cells().Select(row => row.Shown)];

    /// <summary>
    /// The height of a cell in the coordinates of the view, where 0 is the middle. Cells rounds it
    /// so that cells of one grid row tie and are then sorted by X.
    /// </summary>
    float Middle(Cell row) => row.Box.LocalPosition.Y + view.Content.LocalPosition.Y;

    static float Top(Cell row) => row.Box.LocalPosition.Y + row.Box.Rect.Top;

    /// <summary>
    /// Y grows upwards, so Rect.Y is the lower edge.
    /// </summary>
    static float Bottom(Cell row) => row.Box.LocalPosition.Y + row.Box.Rect.Y;
}
