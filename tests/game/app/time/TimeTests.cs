/*
 * Tests the server's time and the scale of the game's clock in an engine with just the two
 * managers they need, and the check for a time of day. The constructor takes one step after adding
 * the managers, before a test uses them.
 */
using Brevant;
using Tests.Engine;

namespace Tests.Game.App.Times;

[Collection("engine")]
public sealed class TimeTests : IDisposable
{
    readonly BareEngine engine = new();
    readonly TimeManager time;

    public TimeTests()
    {
        new SceneObject("events").Add<AppEventManager>();
        time = new SceneObject("time").Add<TimeManager>();
        engine.Step();
    }

    public void Dispose() => engine.Dispose();

    [Fact]
    public void The_servers_clock_goes_on_while_the_game_stands_still()
    {
        Assert.Equal(TimeUtility.UnixEpoch, time.CurrentTime);
        var start = new DateTime(2026, 5, 1, 12, 0, 0);
        time.SetServerTime(start);
        time.TimeScale.Set(0.5f);
        // Two holders stop the game. Letting go of one isn't enough, and the scale 2 set meanwhile
        // takes effect when the second is disposed.
        var (first, second) = (time.TimeScale.StopHandle(), time.TimeScale.StopHandle());
        first.Dispose();
        time.TimeScale.Set(2);
        var stopped = Clock.Time;
        engine.Step(120);
        Assert.Equal(stopped, Clock.Time);
        // 120 steps are two seconds, which the server's time has gained though the game's clock
        // stood still.
        Assert.Equal(2, (time.CurrentTime - start).TotalSeconds, 3);
        second.Dispose();
        Assert.Equal(2, Clock.Scale);
    }

    /// <summary>
    /// The end is excluded, so 14 is outside 10 to 14. From 22 to 2 both 23 and 1 are inside, and
    /// equal ends mean the whole day.
    /// </summary>
    [Theory]
    [InlineData(22, 2, 23, true)]
    [InlineData(22, 2, 1, true)]
    [InlineData(22, 2, 12, false)]
    [InlineData(10, 14, 14, false)]
    [InlineData(10, 10, 3, true)]
    public void A_time_of_day_may_reach_over_midnight(int from, int to, int now, bool isIn)
    {
        var day = new DateTime(2026, 5, 1);
        time.SetServerTime(day.AddHours(now));
        // The two dates lie three days apart, to show that just their time of day counts.
        Assert.Equal(isIn, TimeUtility.IsInTimeOfDay(day.AddHours(from), day.AddDays(-3).AddHours(to)));
    }
}
