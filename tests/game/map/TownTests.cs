/*
 * Plays in the town by touches on the stick, the view and the menus, and checks what comes of them
 * in the scene: the robot's place, the camera's angle, the dialogs on the stack, the light and the
 * enemies. Each test reaches the town through GoToTown and then moves the game on, with Step for a
 * fixed stretch or WaitFor until a condition holds. Readings are therefore bound to the steps
 * before them, and a start position must be taken again before each new walk is measured.
 */
using System.Runtime.CompilerServices;
using Brevant;
using Quorix;

namespace Tests.Game.Maps;

/// <summary>The town as a player has it: by touches alone, on the game's own servers.</summary>
public sealed class TownTests : PlayedTests
{
    /// <summary>
    /// Looked up at each use, because the tests leave the town and come back, and a kept one could
    /// belong to a scene that is gone.
    /// </summary>
    static UIMapMoveButton Stick => SceneObject.FindAny<UIMapMoveButton>()!;

    static string ShownSpeed => SceneObject.FindAny<UIMapSpeedMeter>()!.Object.GetInChildren<Text>()!.Value;

    static bool IsNeedle(Image image) => image.Object.Name == "m_Compass";

    [Fact]
    [Trait("Run", "quick")]
    public void The_robot_walks_where_the_stick_points_runs_on_by_itself_and_goes_home()
    {
        player.GoToTown();
        player.Step(60);
        // A finger that pulls the picture to the left looks to the right.
        var view = Map.MainCamera.Transform.Angles.Y;
        player.Drag(SceneObject.FindAny<UIMapMain>()!.Box, new Vector2(-150, 0), () => player.Step(20));
        // The remainder brings the difference into -180 to 180, so a turn from 350 to 20 degrees
        // counts as 30 and not as -330. The lower bound asks for a real turn to the right.
        Assert.InRange(MathF.IEEERemainder(Map.MainCamera.Transform.Angles.Y - view, 360), 5, 175);

        // Place and direction are taken after the view has turned, as the walk must follow the new
        // view.
        var start = Map.PlayerManager.PlayerPos;
        var ahead = Map.MainCamera.Transform.Forward;

        Vector2 pulled = default;
        var speed = "";
        float pointer = 0;
        // The readings are taken inside the callback, while the finger still holds the knob; after
        // the drag they would tell of a stick let go.
        player.Drag(Stick.Box, new Vector2(0, 60), () =>
        {
            player.Step(30);
            pulled = Stick.CurrentPos;
            speed = ShownSpeed;
            pointer = MathF.IEEERemainder(SceneObject.FindByName("m_MeterPointer")!.Transform.LocalAngles.Z, 360);
        });
        // An angle of 330 becomes -30 here and passes, while a pointer still at 0 fails.
        Assert.InRange(pointer, -180, -5);
        Assert.NotEqual("0", speed);
        // The finger is gone by now. A pull of 60 must leave the stick running by itself, and the
        // next steps prove that the robot really goes on.
        Assert.True(Stick.IsKeepMoving, $"the knob stood at {pulled}");
        player.Step(60);
        var way = Map.PlayerManager.PlayerPos - start;
        Assert.True(way.Length() > 2, $"it only came {way} far");
        // Both vectors have length one, so a product above 0.5 means less than 60 degrees between
        // the way and the view.
        Assert.True(Vector3.Dot(Vector3.Normalize(way), ahead) > 0.5f, $"it went {way}, not {ahead}");

        // A short pull to the side ends the running. Only five steps pass, so the compass is read
        // before the robot has come to rest.
        player.Drag(Stick.Box, new Vector2(30, 0), () => player.Step(5));
        Assert.False(Stick.IsKeepMoving);
        var needle = SceneObject.FindAny<UIMapMain>()!.Object.GetAllInChildren<Image>().First(IsNeedle);
        var off = MathF.IEEERemainder(needle.Transform.LocalAngles.Z - Map.MainCamera.Transform.Angles.Y, 360);
        Assert.True(MathF.Abs(off) < 5, $"the compass is {off} degrees off while the robot walks to the side");

        player.Step(60);
        Assert.Equal("0", ShownSpeed);

        player.TapNamed("m_PauseButton");
        player.WaitFor(() => SceneObject.FindAny<UIMapPauseMenu>() is not null, "the menu");
        player.AssertReads<UIMapPauseMenu>("ひなた", "ランク 10", "320", "700", "もちもの", "お話", "もようがえ");
        player.Tap("もようがえ");
        player.WaitFor(
            () => Player.IsIn<MyRoomScene>() && SceneObject.FindAny<UIMyRoomEdit>() is not null,
            "the furnishing"
        );
        // The town comes back with the menu he left open, so it takes a second step back to reach
        // the walk.
        player.GoBack(() => !Player.IsIn<MyRoomScene>(), "the way out");
        player.WaitFor(() => SceneObject.FindAny<UIMapPauseMenu>() is not null, "the town with its menu open");
        player.GoBack(() => SceneObject.FindAny<UIMapPauseMenu>() is null, "the town again");
        player.Step(60);
        start = Map.PlayerManager.PlayerPos;
        // Another screen may leave this behind when it opens and closes in the middle of something.
        Map.PlayerManager.EnableEncountCollider(false);
        player.Drag(Stick.Box, new Vector2(0, 30), () => player.Step(60));
        // A pull of 30 steers only while it is held, unlike the 60 above, so he must stand as soon
        // as the finger is gone.
        Assert.False(Map.PlayerManager.Chara!.IsMove, "the robot walks on through the gate home, which takes it now");
        Assert.True((Map.PlayerManager.PlayerPos - start).Length() > 1, "the robot still waits");
        // The collider was switched off by hand before this walk, and nothing here switches it on
        // again: walking itself has to do it.
        Assert.True(Map.PlayerManager.Chara!.EventCollider.Enabled, "no enemy and no sign feels him");
        player.GoBack(Player.IsIn<MyRoomScene>, "the room again");
        player.AssertNoErrors();
    }

    /// <summary>Nothing on the screen says that the game asks its servers.</summary>
    [Fact]
    public void A_finger_that_comes_to_the_stick_steers_also_after_a_lock_and_beside_another_one()
    {
        player.GoToTown();
        var start = Map.PlayerManager.PlayerPos;
        // Reads the captured start at each call, so giving start a new value sets the measure back
        // to zero.
        float Way() => (Map.PlayerManager.PlayerPos - start).Length();
        using (InputManager.I.UIBlocker.HandledLock())
        {
            player.Step();
            // The finger comes down during the lock and stays down until LetGo. It has no effect
            // at first, but must steer without a new touch once the lock is released.
            player.Hold(Stick.Box, new Vector2(0, 20));
            player.Step(10);
            Assert.Equal(0, Way(), .1f);
        }
        player.Step(60);
        Assert.True(Way() > 1, "the robot stands still");
        player.LetGo();
        // He gets ten steps to come to rest before the place is taken that he mustn't leave.
        player.Step(10);
        start = Map.PlayerManager.PlayerPos;
        player.Step(30);
        Assert.Equal(0, Way(), .1f);

        // The other thumb was there first, and turns the view.
        player.Drag(SceneObject.FindAny<UIMapMain>()!.Box, new Vector2(-50, 0), () =>
        {
            player.Hold(Stick.Box, new Vector2(0, 20));
            player.Step(30);
            // The knob must follow its own finger alone; the 50 to the left belong to the one on
            // the view.
            Assert.Equal(new Vector2(0, 20), Stick.CurrentPos, (one, other) => Vector2.Distance(one, other) < 2);
            Assert.True(Way() > 1, "the robot waits for the other thumb");
        });
        // The drag has lifted the first finger, but the one on the stick still rests there.
        start = Map.PlayerManager.PlayerPos;
        player.Step(30);
        Assert.True(Way() > 1, "the robot stands still since the other thumb has gone");
        player.LetGo();
        player.AssertNoErrors();
    }

    [Fact]
    public void Who_looks_at_his_room_out_of_the_menu_finds_open_what_he_left()
    {
        player.GoToTown();
        player.Follow("#m_PauseButton メニュー プロフィール");

        // She may not come through his camera.
        player.TapNamed("m_ARButton");
        player.Tap("OK");
        player.Tap("許可しない");
        player.Tap("OK");
        player.WaitFor(IsProfileInTown, "his profile in the town");

        player.Follow("おへや");
        player.Tap("はい");
        player.WaitFor(Player.IsIn<MyRoomScene>, "the room");
        player.GoBack(Player.IsIn<MapScene>, "the town");
        player.WaitFor(IsProfileInTown, "his profile again");
        // Each step back takes away one layer: the profile, then the menu. The pause menu is
        // looked for in the scene, since the stack is empty by then.
        player.GoBack(() => OutGameUIManager.I.UIStacker.Peek() is UIMenu, "the menu behind it");
        player.GoBack(() => OutGameUIManager.I.UIStacker.IsEmpty, "the town's own menu");
        player.WaitFor<UIMapPauseMenu>();
        player.GoBack(() => SceneObject.FindAny<UIMapPauseMenu>() is null, "the walk");
        player.WaitForTown();
        player.AssertNoErrors();

        static bool IsProfileInTown() =>
            Player.IsIn<MapScene>() && OutGameUIManager.I.UIStacker.Peek() is UIProfileDialog;
    }

    [Fact]
    public void The_light_goes_with_the_hour()
    {
        // The end of the story brings the evening sooner.
        player.EnterRoom();
        // Needs the user's id, hence the room first, and must be in the server's store before the
        // town is entered.
        global::LocalServers.Game.Story.BeginAt(player.Servers.Game.Store, UserManager.I.UserData.Id, part: 4);
        player.GoToTown();
        (int Hour, int Minute, MapTimeZoneType Light)[] hours =
        [
            (16, 20, MapTimeZoneType.DayTime),
            (16, 40, MapTimeZoneType.SunSet),
            (18, 20, MapTimeZoneType.SunSet),
            (18, 40, MapTimeZoneType.Night),
        ];
        // Each change of light must fall between two neighbours: from day to sunset between 16:20
        // and 16:40, to night between 18:20 and 18:40.
        foreach (var (hour, minute, light) in hours)
        {
            var clock = player.Servers.Game.Clock;
            clock.Now = clock.Now.Date + new TimeSpan(hour, minute, 0);
            TimeManager.I.RequestServerTime();
            // The game's clock may lag by up to a minute. After the step to 16:40 it must show at
            // least 16:39, so the 16:20 of the round before can't pass.
            player.WaitFor(() => TimeManager.I.CurrentTime >= clock.Now.AddMinutes(-1), $"{hour}:{minute}");
            player.Step(120);
            player.WaitFor(() => Map.TimeZoneManager.Type == light, $"the light of {hour}:{minute}");
        }
        player.AssertNoErrors();
    }

    /// <summary>Those around him are gone by then, and he needn't walk on before others come.</summary>
    [Fact]
    public void Who_comes_back_to_the_window_after_hours_has_enemies_around_him()
    {
        player.GoToTown();
        player.WaitFor(AreThereEnemies, "enemies");
        player.StayAway(TimeSpan.FromHours(5));
        player.WaitFor(AreThereEnemies, "new enemies");
        player.AssertNoErrors();

        // Only enemies whose time isn't over on the server's clock count, so leftovers from before
        // the absence can't end the second wait.
        bool AreThereEnemies() =>
            Map.EntityManager.EnemyManager.AllEnemies.Values.Any(enemy =>
                enemy.SpawnLocation.ExpireAt > player.Servers.Game.Clock.Now
            );
    }

    [Fact]
    public void At_home_nothing_keeps_the_town()
    {
        player.GoToTown();
        player.Step(60);
        var town = Remember();
        player.GoBack(Player.IsIn<MyRoomScene>, "the room again");
        player.WaitFor(
            () =>
            {
                // A weak reference dies only when a collection finds nothing else holding the
                // town, so each check collects anew until the last holder has let go.
                GC.Collect();
                return !town.IsAlive;
            },
            "the end of the town"
        );
    }

    /// <summary>
    /// Kept out of the caller, so that no temporary reference to the map stays in the test's own
    /// frame and keeps the town alive.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference Remember() => new(Map);

    [Fact]
    public void Who_goes_home_as_a_cut_scene_covers_the_town_finds_his_home_uncovered()
    {
        player.GoToTown();
        Fade.Out(0, Color.Black);
        Map.Dispatcher.Dispatch(OutGameUIManager.ReceiveEvent.GoToMain);
        player.WaitFor(Player.IsIn<MyRoomScene>, "the home");
        player.EndGreetings();
        Assert.False(Fade.IsOut());
        // A touch that arrives shows that the home can be used, beyond the fade being over.
        player.TapNamed("Live");
    }
}
