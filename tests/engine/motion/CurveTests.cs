namespace Tests.Engine.Motion;

public sealed class CurveTests
{
    [Theory]
    [InlineData(CurveEnd.Hold, CurveEnd.Hold, new float[] { 0, 0, 0, 5, 10, 10, 10 })]
    [InlineData(CurveEnd.Repeat, CurveEnd.BackAndForth, new float[] { 0, 5, 0, 5, 10, 5, 0 })]
    [InlineData(CurveEnd.BackAndForth, CurveEnd.Repeat, new float[] { 10, 5, 0, 5, 10, 5, 0 })]
    public void Ends_hold_repeat_or_turn(CurveEnd before, CurveEnd after, float[] values)
    {
        var curve = Curve.Line(1, 0, 2, 10);
        curve.Before = before;
        curve.After = after;
        Assert.Equal(values, values.Select((_, i) => curve.At(i * 0.5f)));
    }

    [Fact]
    public void Keys_at_one_time_jump_and_infinite_slopes_hold()
    {
        var curve = new Curve(new CurveKey(0, 1, 0, float.PositiveInfinity), new CurveKey(1, 2));
        curve.Add(new CurveKey(1, 5));
        Assert.Equal([1, 5], new[] { curve.At(0.99f), curve.At(1) });
    }

    [Fact]
    public void Names_have_the_same_number_everywhere()
    {
        Assert.Equal(0, ((NameId)"").Id);
        Assert.Equal(1195233311, ((NameId)"Open").Id);
        Assert.Equal((NameId)"Open", (NameId)((NameId)"Open").Id);
    }
}
