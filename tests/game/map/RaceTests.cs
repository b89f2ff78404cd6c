/*
 * Checks the rules of the race on the course alone, with no player and no screen. Start makes a
 * course ready to drive, the tests move it on with Advance, and they read its score, lane, coins
 * and crash from it. Loops that wait for a crash have an upper limit, so a course without one
 * fails instead of running for ever.
 */
using LocalServers;
using LocalServers.Game;

namespace Tests.Game.Maps;

/// <summary>The racing machine's rules.</summary>
public sealed class RaceTests
{
    /// <summary>
    /// The same seed draws the same numbers, so a failing race can be repeated.
    /// </summary>
    static RaceCourse Start(int seed)
    {
        var course = new RaceCourse(RaceRules.Setting, new Random(seed)) { IsWaiting = false };
        course.PlaceFirst();
        return course;
    }

    [Fact]
    public void Who_keeps_his_lane_crashes_into_the_first_car_there_and_scores_no_more()
    {
        var course = Start(1);
        for (var step = 0; step < 3000 && !course.IsCrashed; step++)
            course.Advance();
        Assert.True(course.IsCrashed);
        var score = course.Score;
        course.Advance();
        Assert.Equal(score, course.Score);
        Assert.False(course.Shift(1));
    }

    [Fact]
    public void When_the_light_turns_green_the_road_is_free_for_two_seconds()
    {
        // Three seconds at the light, then two of driving without a change of lane, tried on a
        // hundred different roads.
        for (var seed = 0; seed < 100; seed++)
        {
            var course = Start(seed);
            course.IsWaiting = true;
            for (var time = 0f; time < 3; time += RaceCourse.Step)
                course.Advance();
            course.IsWaiting = false;
            for (var time = 0f; time < 2; time += RaceCourse.Step)
                course.Advance();
            Assert.False(course.IsCrashed, $"race {seed} was over at once");
        }
    }

    [Fact]
    public void The_recorded_run_picks_up_coins_and_ends_in_a_crash()
    {
        var file = Path.Combine(ServerSettings.FindContent(), "bundles/Map/MiniGame/Race.bundle/DemoData.json");
        var run = DataAsset.Parse<MapMiniGameRaceDemoData>("DemoData", File.ReadAllBytes(file)).RaceDemoInfoList;
        var course = new RaceCourse(RaceRules.Setting, null);
        var demo = new RaceDemo(course, run);
        var steps = 0;
        for (; steps < 900 && !course.IsCrashed; steps++)
        {
            // The recorded driver acts before each step. The crash must come after more than 450
            // steps and by the 900th at the latest.
            demo.Drive();
            course.Advance();
        }
        Assert.True(course.IsCrashed && steps > 450, $"it took {steps} steps");
        Assert.True(course.Coins > 30, $"{course.Coins} coins");
    }

    [Fact]
    public void The_car_stays_on_the_road()
    {
        var course = Start(2);
        for (var i = 0; i < 200 && !course.IsCrashed; i++)
        {
            course.Shift(-1);
            course.Advance();
        }
        // Lane 0 is the edge: pushing on leaves the car there, and a refused shift returns false.
        Assert.Equal(0, course.Lane);
        Assert.False(course.Shift(-1));
    }
}
