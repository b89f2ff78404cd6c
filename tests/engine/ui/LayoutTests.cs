/*
 * Checks rows, grids and aspect boxes by the places and sizes they give to real boxes. The tests
 * hang boxes below a root of 400 by 200 whose pivot is its upper left corner, add a layout
 * component and let a frame pass or call LayOutNow. Place then turns a box into text with y
 * counted downwards, so that an expected layout reads like a drawing.
 */
namespace Tests.Engine.Ui;

[Collection("engine")]
public sealed class LayoutTests : IDisposable
{
    readonly BareEngine engine = new();
    readonly Box root = (Box)new SceneObject("Row", null, withBox: true).Transform;

    public LayoutTests()
    {
        root.Pivot = new(0, 1);
        root.Size = new(400, 200);
    }

    public void Dispose() => engine.Dispose();

    static Box Below(Box parent, float width, float height)
    {
        var box = (Box)new SceneObject("Item", parent.Object).Transform;
        box.Size = new(width, height);
        return box;
    }

    /// <summary>
    /// Anchored to all sides of the parent with no difference in size, so it takes the parent's
    /// full size until a layout decides otherwise.
    /// </summary>
    static Box Filling(Box parent)
    {
        var box = Below(parent, 0, 0);
        box.AnchorMin = Vector2.Zero;
        box.AnchorMax = Vector2.One;
        box.SizeDelta = Vector2.Zero;
        return box;
    }

    /// <summary>Left, top, width, height from the root's upper left corner, as drawings count.</summary>
    string Place(Box box)
    {
        var place = root.PointToLocal(box.PointToWorld(new(box.Rect.X, box.Rect.Top, 0)));
        // Subtracted from 0 instead of negated, since a negated zero would be written as "-0".
        return FormattableString.Invariant($"{place.X:0.##} {0 - place.Y:0.##} {box.Size.X:0.##} {box.Size.Y:0.##}");
    }

    /// <summary>
    /// The padding leaves 10 on the left, 20 on the right, 20 above and 10 below. In the last case
    /// 170 of height remain for 30 + 10 + 60 = 100, and half of the spare 70 puts the first box at
    /// 20 + 35 = 55.
    /// </summary>
    [Theory]
    [InlineData(false, false, 0, 1, "10 20 50 30", "70 20 100 60")]
    [InlineData(false, true, 0, 1, "120 20 50 30", "10 20 100 60")]
    [InlineData(false, false, 1, 0, "220 160 50 30", "280 130 100 60")]
    [InlineData(true, false, .5f, .5f, "170 55 50 30", "145 95 100 60")]
    public void A_row_places_its_boxes(
        bool downwards,
        bool backwards,
        float alignX,
        float alignY,
        string first,
        string second
    )
    {
        var row = root.Object.Add<Row>();
        row.Downwards = downwards;
        row.Backwards = backwards;
        row.Align = new(alignX, alignY);
        row.Spacing = 10;
        row.Padding = new(10, 20, 20, 10);
        Box one = Below(root, 50, 30),
            two = Below(root, 100, 60);

        engine.Step();

        Assert.Equal((first, second), (Place(one), Place(two)));
    }

    [Fact]
    public void What_is_left_goes_to_those_that_stretch()
    {
        var row = root.Object.Add<Row>();
        row.SizesWidth = true;
        row.Spacing = 10;
        Box fixedOne = Below(root, 80, 50),
            one = Below(root, 1, 50),
            three = Filling(root);
        one.Object.Add<LayoutItem>().Stretch = new(1, 0);
        three.Object.Add<LayoutItem>().Stretch = new(3, 0);
        // Of 400, the gaps take 20, the fixed box 80 and this minimum 100. The remaining 200 are
        // shared 1 to 3, which gives 50 and 100 + 150 = 250.
        three.Item!.MinimumSize = new(100, 0);

        engine.Step();

        Assert.Equal(("0 0 80 50", "90 0 50 50", "150 0 250 200"), (Place(fixedOne), Place(one), Place(three)));
    }

    [Fact]
    public void A_fitting_row_grows_from_its_pivot_with_what_lies_deep_inside()
    {
        var outer = Below(root, 10, 10);
        outer.Pivot = new(1, 1);
        var row = outer.Object.Add<Row>();
        row.FitsWidth = true;
        row.FitsHeight = true;
        row.Padding = new(5, 5, 5, 5);
        var inner = Below(outer, 10, 10);
        var stack = inner.Object.Add<Row>();
        stack.Downwards = true;
        stack.FitsWidth = true;
        stack.FitsHeight = true;
        stack.Spacing = 4;
        Below(inner, 100, 20);
        var late = Below(inner, 60, 20);
        engine.Step();
        // The stack is as wide as its widest box, 100, and 20 + 4 + 20 = 44 high; the outer
        // padding adds 10 each way.
        Assert.Equal((new Vector2(110, 54), new Vector2(100, 44)), (outer.Size, inner.Size));
        var right = outer.Position.X;

        // A change two levels down has to reach the outer row: 160 + 10 wide and 20 + 4 + 30 + 10
        // = 64 high. The pivot on the right edge keeps Position.X, so the row grows to the left.
        late.Size = new(160, 30);
        engine.Step();
        Assert.Equal(new Vector2(170, 64), outer.Size);
        Assert.Equal(right, outer.Position.X);

        // A hidden box gives up its spacing as well as its size, which leaves 20 + 10 = 30 of
        // height. LayOutNow does this without a frame.
        late.Object.ActiveSelf = false;
        outer.LayOutNow();
        Assert.Equal(new Vector2(110, 30), outer.Size);
    }

    /// <summary>
    /// With neither columns nor rows given, the width decides: four cells of 90 with gaps of 10
    /// take 390 of 400, so the fifth starts a new line. Two rows for six cells make three columns,
    /// hence the last at x = 200.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 5, "0 0 90 40", "0 50 90 40")]
    [InlineData(2, 0, 3, "0 0 90 40", "0 50 90 40")]
    [InlineData(0, 2, 6, "0 0 90 40", "200 50 90 40")]
    public void A_grid_fills_line_by_line(int columns, int rows, int count, string first, string last)
    {
        var grid = root.Object.Add<Grid>();
        grid.CellSize = new(90, 40);
        grid.Spacing = new(10, 10);
        grid.Columns = columns;
        grid.Rows = rows;
        List<Box> cells = [.. Enumerable.Range(0, count).Select(_ => Below(root, 1, 1))];

        engine.Step();

        Assert.Equal((first, last), (Place(cells[0]), Place(cells[^1])));
    }

    /// <summary>
    /// Ratio is width to height. In a parent of 300 by 200, fitting is bound by the width, 300 by
    /// 150, and covering by the height, 400 by 200; the last kind keeps the box's own width of 100.
    /// </summary>
    [Theory]
    [InlineData(AspectKind.FitsInParent, 300, 150)]
    [InlineData(AspectKind.CoversParent, 400, 200)]
    [InlineData(AspectKind.HeightFollows, 100, 50)]
    public void An_aspect_box_keeps_its_ratio_when_its_parent_changes(AspectKind kind, float width, float height)
    {
        var box = Below(root, 100, 10);
        var aspect = box.Object.Add<AspectBox>();
        aspect.Ratio = 2;
        aspect.Kind = kind;

        root.Size = new(300, 200);
        engine.Step();

        Assert.Equal(new Vector2(width, height), box.Size);
    }

    [Fact]
    public void What_is_copied_as_soon_as_it_is_made_moves_with_its_parent()
    {
        Below(root, 10, 10).Object.Add<Image>();
        // Copied before any frame has passed, so the copy can't rely on anything that a first step
        // would have set up.
        var copy = (Box)root.Object.Copy().Transform;
        engine.Step();
        var told = 0;
        ((Box)copy.Object.Children[0].Transform).Watch(new Watcher(() => told++));

        copy.Anchored = new(30, 0);
        engine.Step();

        // Moving the parent must reach the child's watcher, and once only.
        Assert.Equal(1, told);
    }

    sealed class Watcher(Action tell) : IBoxWatcher
    {
        public void BoxMoved(bool resized) => tell();
    }
}
