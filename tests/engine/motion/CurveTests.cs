/*
 * Checks sampling of keyed curves and the numbers behind names, each against fixed expected
 * values.
 */
namespace Tests.Engine.Motion;

public sealed class CurveTests
{
    [Fact]
    public void Outside_its_keys_a_curve_stays_as_it_is_there()
    {
        // Samples at 0, 0.5 and 1 give 0, 1.5 gives 5, and from 2 on the last value 10 stays.
        var curve = Curve.Line(1, 0, 2, 10);
        Assert.Equal([0, 0, 0, 5, 10, 10, 10], Enumerable.Range(0, 7).Select(i => curve.At(i * 0.5f)));
    }

    [Fact]
    public void Keys_at_one_time_jump_and_infinite_slopes_hold()
    {
        // Of two keys at time 1 the later one wins from that time on.
        var curve = new Curve(new CurveKey(0, 1, 0, float.PositiveInfinity), new CurveKey(1, 2), new CurveKey(1, 5));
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
