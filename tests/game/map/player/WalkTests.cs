/*
 * Steers the user's robot over made-up country and checks its speed, heading, depth in water,
 * events and what a save tells the server. Each test builds its own WalkingGround, sets map.Stick
 * and lets time go by with Run, WaitForPlace or Speed; the stick keeps its position until it is
 * set again. Small listener classes are bound to the map's Dispatcher and note what they hear, for
 * the test to read. The tests use engine-wide singletons such as UserManager.I and InputManager.I,
 * so the shared "engine" collection keeps them from running at the same time.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Tests.Game.Maps;

[Collection("engine")]
public sealed class WalkTests
{
    static readonly Vector2 Ahead = new(0, 40),
        Back = new(0, -40),
        Right = new(40, 0);

    [Fact]
    public void The_robot_goes_as_its_legs_and_the_ground_let_it()
    {
        // Level, up by 6 degrees from 300 metres on, level again, and down.
        using var map = new WalkingGround(place =>
            place.Y < 300 ? 0
            : place.Y < 900 ? (place.Y - 300) * 0.105f
            : place.Y < 1000 ? 63
            : 63 - (place.Y - 1000) * 0.105f
        );
        // The road ends at 200 metres. The first speed is thus taken on the road, the second
        // beyond 220 on bare ground that is still level, so that only the surface differs.
        map.Lay(FieldType.Road, new(-20, -50), new(20, 200));

        map.Stick.CurrentPos = Ahead;
        // A second to get up to speed, so that the start doesn't lower the mean that follows.
        map.Run(1);
        Assert.Equal(132, map.Speed(2), 2.0);
        map.WaitForPlace(place => place.Z > 220);
        Assert.Equal(96, map.Speed(1), 2.0);
        // 500 lies well inside the slope from 300 to 900, so two seconds of measuring don't reach
        // its end.
        map.WaitForPlace(place => place.Z > 500);
        var up = map.Speed(2);
        Assert.InRange(up, 50, 88);
        map.WaitForPlace(place => place.Z > 1150);
        Assert.InRange(map.Speed(2), 110, 205);
        // North is Y for the height function but Z in Place. At 1150 metres the ground is 63 - 150
        // * 0.105 = 47.25 high, and the robot has to follow it down.
        Assert.Equal(63 - (map.Place.Z - 1000) * 0.105f, map.Place.Y, 0.5);
        map.Player.AssertNoErrors();
    }

    [Fact]
    public void It_turns_round_on_a_curve_and_stands_when_the_stick_is_let_go()
    {
        using var map = new WalkingGround();
        map.Stick.CurrentPos = Ahead;
        map.Run(2);
        map.Stick.CurrentPos = Back;
        map.Run(0.5f);
        // Half a second into the turn the heading must have left 0 but not come near 180. A robot
        // that flips round at once would fail here.
        Assert.InRange(map.Robot.PlayerRot.Y, 10, 350);
        Assert.NotInRange(map.Robot.PlayerRot.Y, 150, 210);
        map.Run(3);
        Assert.InRange(map.Robot.PlayerRot.Y, 170, 190);

        map.Stick.CurrentPos = default;
        // It may still roll out for this long. After that the place must stay exactly the same,
        // without any tolerance.
        map.Run(0.2f);
        var there = map.Place;
        map.Run(0.5f);
        Assert.Equal(there, map.Place);
        Assert.Equal("HumanoidIdle", map.Robot.Chara!.CharaAnim!.Current().Name);
    }

    [Fact]
    public void On_water_it_sinks_further_out_and_only_the_way_back_is_open_at_the_end()
    {
        using var map = new WalkingGround();
        // The water starts 100 metres to the north and is wider than the robot can leave sideways
        // while it goes straight on.
        map.Lay(FieldType.Water, new(-1500, 100), new(1500, 1500));
        var alarms = new List<string>();
        map.Dispatcher.Bind(new Alarm(alarms));

        map.Stick.CurrentPos = Ahead;
        map.WaitForPlace(place => place.Z > 170);
        // Taken some 70 metres from the shore, as the measure for the depth further out.
        var depth = map.Robot.SendLocationData.Depth;
        Assert.InRange(depth, 0.01, 0.9);
        map.Run(12);
        var end = map.Place;
        Assert.InRange(map.Robot.SendLocationData.Depth, depth + 0.1, 1);
        // The stick still points ahead, so an unchanged Z shows that the robot is held back and
        // not that it was let go.
        map.Run(1);
        Assert.Equal(end.Z, map.Place.Z, 1.0);
        // One "near" only, though the robot has pushed against the end for a while: the event
        // mustn't be repeated with the frames.
        Assert.Equal(["near"], alarms);

        map.Stick.CurrentPos = Back;
        map.WaitForPlace(place => place.Z < 80);
        Assert.Equal(["near", "left"], alarms);
        Assert.Equal(0, map.Robot.SendLocationData.Depth);
        Assert.Equal(0, map.Place.Y, 0.1);
    }

    /// <summary>An enemy that meets the robot hides it for the battle.</summary>
    [Fact]
    public void Who_is_met_while_he_slides_down_can_still_touch_the_screen()
    {
        using var map = new WalkingGround(place => place.Y * 0.3f);
        var heard = new List<string>();
        map.Dispatcher.Bind(new Slide(heard));
        // The screen has to be free first, or the lock seen below could come from the start of the
        // map instead of the slide.
        map.WaitFor(() => !InputManager.I.UIBlocker.IsLocked, "rest");
        map.Robot.MoveInput!.DistressSlip();
        map.Run(0.5f);
        Assert.True(InputManager.I.UIBlocker.IsLocked);
        Assert.Empty(heard);
        // No step follows before the checks, so hiding the robot must end the slide and free the
        // screen within this very call.
        map.Robot.Chara!.SetShow(false);
        Assert.Equal(["over"], heard);
        Assert.False(InputManager.I.UIBlocker.IsLocked);
    }

    /// <summary>
    /// Bind finds the handler by its attribute. The list belongs to the test, which therefore sees
    /// at once what was heard.
    /// </summary>
    class Slide(List<string> heard)
    {
        [EventHandler(MapControllerSlipController.Event.EndSlip)]
        void End() => heard.Add("over");
    }

    class Alarm(List<string> heard)
    {
        [EventHandler(Map.Controller.CharacterMoveInput.Event.NearProhibitedArea)]
        void Near() => heard.Add("near");

        [EventHandler(Map.Controller.CharacterMoveInput.Event.LeaveProhibitedArea)]
        void Leave() => heard.Add("left");
    }

    [Fact]
    public void The_server_counts_the_way_as_the_game_does()
    {
        using var map = new WalkingGround();
        // The way costs strength in this test, so the flag is set first and the walk begins only
        // when UserManager knows of it.
        TutorialDividedFlagUp.Request(new() { Flag = DividedTutorialFlag.StartEpisodeConsumingStamina });
        map.Player.WaitFor(
            () => UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.StartEpisodeConsumingStamina),
            "the flag"
        );
        map.Stick.CurrentPos = Ahead;
        // The ground ends at 2000 metres, so this is about the longest straight way there is.
        map.WaitForPlace(place => place.Z > 1900);
        map.Stick.CurrentPos = default;
        map.Run(0.1f);
        // Both are noted at rest and before the save, so that the server's answer is compared with
        // what the robot had by itself.
        var (stamina, place) = (map.Robot.PlayerStamina.Amount, map.Robot.GetPlayerPosToLatLng());
        Assert.InRange(stamina, 88, 95);

        // The game's time runs ahead in a test, so the servers' clock has to follow.
        map.Player.Servers.Game.Clock.Now = TimeManager.I.CurrentTime;
        map.Save();
        var told = UserManager.I.UserDataSet!;
        // The server's amount is whole: 91.7 would be told as 91. The last check of the test makes
        // sure that the robot keeps its own fraction and isn't set back to 91.
        Assert.Equal((int)stamina, told.Stamina!.Amount);
        Assert.Equal(place.Lat, told.UserLocation!.Latitude, 6);
        Assert.Equal(place.Lng, told.UserLocation.Longitude, 6);
        map.Run(0.1f);
        Assert.Equal(stamina, map.Robot.PlayerStamina.Amount, 0.01);
    }

    [Fact]
    public void Metres_of_a_save_that_was_refused_go_with_the_next_one()
    {
        using var map = new WalkingGround();
        // After a long way here the first step would save by itself, so the save is done now.
        map.Save();
        map.Stick.CurrentPos = Right;
        map.Run(4);
        map.Stick.CurrentPos = default;
        map.Run(0.1f);
        // The metres not yet saved. They must be the same after the refused save and gone after
        // the one that succeeds.
        var walked = map.Robot.SendLocationData.UserMovements.Sum(step => step.DistanceMovedRaw);
        // Just one request is refused, so the second save below gets through. The message about
        // the error has to be tapped away in between.
        map.Player.MakeTrouble("""{ "path": "/api/map/save", "times": 1, "error": 1 }""");
        map.Save();
        map.Player.Tap("OK");
        Assert.Equal(walked, map.Robot.SendLocationData.UserMovements.Sum(step => step.DistanceMovedRaw), 0.01);

        map.Save();
        Assert.Equal(0, map.Robot.SendLocationData.UserMovements.Sum(step => step.DistanceMovedRaw));
    }

    /// <summary>Over each kind of ground and a hill into the water and back, then with a weak battery up to where the legs can't stay.</summary>
    [Fact]
    public void Each_second_of_a_long_way_is_as_ever()
    {
        const int rounds = 2;
        using var map = new WalkingGround(place =>
            place.Y < 400 ? 0
            : place.Y < 650 ? (place.Y - 400) * .12f
            : place.Y < 900 ? (900 - place.Y) * .12f
            : place.Y < 1500 ? 0
            : (place.Y - 1500) * 1.1f
        );
        map.Lay(FieldType.Road, new(-20, -50), new(20, 100));
        map.Lay(FieldType.Path, new(-20, 100), new(20, 200));
        map.Lay(FieldType.Railroad, new(-20, 300), new(20, 400));
        map.Lay(FieldType.Water, new(-1500, 1000), new(1500, 1300));
        TutorialDividedFlagUp.Request(new() { Flag = DividedTutorialFlag.StartEpisodeConsumingStamina });
        map.Player.WaitFor(
            () => UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.StartEpisodeConsumingStamina),
            "the flag"
        );
        var view = new View();
        map.Dispatcher.Bind(view);
        List<string> lines = [];
        // All that is heard and seen on the way has been loaded the second time.
        for (var round = 0; round < rounds; round++)
        {
            // Both are emptied for each round, so only the last round is compared. A round gives
            // 87 lines: 4 beginnings, 10 ways and 73 seconds.
            lines.Clear();
            view.Turned = 0;
            Begin(z: 0, stamina: 100);
            Go("ahead", 11, Ahead);
            Go("half as fast", 3, Ahead / 2);
            Go("ahead", 26, Ahead);
            Go("to the right", 3, Right);
            Go("back", 6, Back);
            Go("at rest", 1, default);
            Begin(z: 0, stamina: 25);
            Go("ahead", 3, Ahead);
            Begin(z: 0, stamina: 10);
            Go("ahead", 3, Ahead);
            // 400 metres into the mountain, which rises 1.1 metres for each metre, and 100 before
            // the ground ends.
            Begin(z: 1900, stamina: 100);
            Go("up the mountain", 12, Ahead);
            Go("at rest", 5, default);
        }
        map.Player.AssertNear("town-way", () => lines);
        map.Player.AssertNoErrors();

        void Begin(float z, int stamina)
        {
            // The origin may have moved on the way, so At works out the world place anew. Place
            // and heading are both set back, or a part would depend on where the last one ended.
            map.Robot.SetPlayerPosition(map.At(new(0, z)), false, true);
            map.Robot.Chara!.ModelRotateY(0);
            // The limit is 100, so that the amount is also the percentage in the line below.
            map.Dispatcher.Dispatch(
                MapPlayerStaminaController.ReceiveEvent.SyncStamina,
                new Stamina
                {
                    Amount = stamina,
                    Limit = 100,
                    RecoveryStartedAt = TimeManager.I.CurrentTime,
                }
            );
            lines.Add($"with {stamina} % of its strength");
        }

        void Go(string way, int seconds, Vector2 stick)
        {
            lines.Add(way);
            map.Stick.CurrentPos = stick;
            for (var second = 0; second < seconds; second++)
            {
                map.Run(1);
                lines.Add(map.Tell() + $", the view turned by {view.Turned:0.0}");
            }
        }
    }

    class View
    {
        public float Turned;

        /// <summary>
        /// Adds up the turns since the last reset; the sum is signed, so turns to both sides cancel
        /// out.
        /// </summary>
        [EventHandler(Map.Controller.CharacterMoveInput.Event.CameraAutoRotate)]
        void Turn(float degrees) => Turned += degrees;
    }
}
