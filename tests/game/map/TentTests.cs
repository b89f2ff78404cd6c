/*
 * Empties the robot's battery and checks how it comes to rest in its tent and what wakes it: an
 * item from the bag, the passing of time, or, before it gets that far, a charger at the roadside.
 * Walk sends a strength to the map and pulls the move button, FallAsleep builds on it to reach the
 * tent, and EatSomething and BackToWalk lead out again. Time passes on the servers' clock, and the
 * game learns of it only when it asks for the server time, so the two steps go together. The flag
 * OutOfStamina, raised before the town is entered, decides whether the lesson for the first time
 * is played.
 */
using System.Text.RegularExpressions;
using Brevant;
using Brevant.Net;
using Country;
using Desktop;
using LocalServers.Game;
using Surroundings = global::LocalServers.Game.Surroundings;

namespace Tests.Game.Maps;

/// <summary>The robot gets tired on the way.</summary>
public sealed class TentTests() : PlayedTests(part: 13)
{
    [Fact]
    public void With_an_empty_battery_it_rests_in_its_tent_until_something_out_of_the_bag_wakes_it()
    {
        // The id is used twice: to put one piece into the bag, and to pick that very piece there
        // instead of the first one.
        const int halfABattery = 4000003;
        player.Give(CommonItem.Of(CommonItemType.ConsumableItem, halfABattery, 1));
        player.GoToTown();
        player.WaitFor(() => Map.PlayerManager.Chara!.EventCollider.Enabled, "the robot out of its gate");
        // The battery is emptied again on each turn in which he still walks, and the wait ends
        // only when the tent offers a snack.
        player.WaitFor(
            () =>
            {
                // A late answer of the server may wake the robot once more.
                if (Player.IsWalking)
                    Walk(stamina: 0);
                return player.Sees("おやつをつかう");
            },
            "a way to wake it"
        );
        album.Shoot(player, "tent");
        // The strength starts from zero, so the 40 to 70 below measures what the item gave; a full
        // battery is 100.
        player.SetStrength(0);
        EatSomething(halfABattery);
        player.WaitFor(() => Map.PlayerManager.PlayerStamina.Amount >= 40, "the strength of what it ate");
        player.Step(30);
        Assert.InRange(Map.PlayerManager.PlayerStamina.Amount, 40, 70);
        // The place is taken after waking, so only steps made with the new strength count towards
        // the distance.
        var start = Map.PlayerManager.PlayerPos;
        player.WaitFor(
            () =>
            {
                // He still gets up, and may hear about a battery that is half empty.
                BackToWalk();
                player.Drag(SceneObject.FindAny<UIMapMoveButton>()!.Box, new Vector2(0, 30), () => player.Step(60));
                return (Map.PlayerManager.PlayerPos - start).Length() > 1;
            },
            "the robot on its way"
        );
        // Fishing is tried last, to see that the town offers its other pastimes again after a
        // rest.
        player.JumpTo(FishingTests.Pond);
        player.WaitFor(() => player.Sees("つり"), "a chance to fish");
        player.AssertHeard(SoundId.SE.MapPopTent, SoundId.SE.MapPopEnergyChargeUI, SoundId.SE.MapPortalReward);
        player.AssertNoErrors();
    }

    /// <summary>
    /// The garage is opened before the strength is sent, so the tent has to wait: no rest while the
    /// menu is open, and the tent as soon as it closes.
    /// </summary>
    [Fact]
    public void Who_opens_the_garage_just_as_the_battery_runs_out_dresses_the_robot_first()
    {
        player.GoToTown();
        player.WaitFor(() => Map.PlayerManager.Chara!.EventCollider.Enabled, "the robot out of its gate");
        // The point lies one unit above the robot's position, so the touch meets its body and not
        // the ground. Touch takes shares of the screen, which is what the viewport gives.
        var place = Map.MainCamera.WorldToViewport(Map.PlayerManager.PlayerPos + Vector3.UnitY);
        player.Touch(new Vector2(place.X, place.Y));
        player.WaitFor<UIMapCustomMenu>();
        Map.Dispatcher.Dispatch(
            MapPlayerStaminaController.ReceiveEvent.SyncStamina,
            new Stamina { RecoveryStartedAt = TimeManager.I.CurrentTime }
        );
        // The last steps are told only now.
        Map.PlayerManager.Rest.CheckTent();
        player.Step(90);
        // Ninety steps leave the tent time to appear too early; a check right after CheckTent
        // could miss it.
        Assert.False(Map.PlayerManager.Rest.IsResting);
        player.GoBack(() => SceneObject.FindAny<UIMapCustomMenu>() is null, "the end of the garage");
        player.WaitFor(() => player.Sees("おやつをつかう"), "a way to wake it");
        player.AssertNoErrors();
    }

    /// <summary>
    /// The rest is waited out with the question about gold open, since waking has to clear away
    /// both the question and the panel beneath it.
    /// </summary>
    [Fact]
    public void Who_waits_out_the_rest_has_a_full_battery_on_the_servers_too_and_may_come_back_tomorrow()
    {
        // He has been tired before.
        new Call(player.Servers.Game, player.Id, new ResponseBase()).Raise(DividedTutorialFlag.OutOfStamina);
        player.GoToTown();
        player.WaitFor(() => Map.PlayerManager.Chara!.EventCollider.Enabled, "the robot out of its gate");
        Walk(stamina: 0);
        player.WaitFor(() => player.Sees("ゴールドで、すぐに起こす"), "the tent");
        // The pattern wants a leading zero: 09:59 fits and 10:00 doesn't. Less than ten minutes
        // left is what makes the eleven minutes below enough to end the rest.
        player.WaitFor(
            () =>
                SceneObject
                    .FindAny<UIMapEnergyCharge>()!
                    .Object.GetAllInChildren<Text>()
                    .Exists(text => Regex.IsMatch(text.Value, @"^0\d:\d\d$")),
            "less than ten minutes"
        );
        player.AssertCountsDown<UIMapEnergyCharge>(isFilled: true);
        player.AssertHolds("town-rest-tent", AtRest.Facts);

        // He thinks about the price until the robot wakes up by itself.
        player.Tap("ゴールドで、すぐに起こす");
        player.WaitFor(() => player.Sees("ねかせておく"), "the price");
        player.Step(30);
        // A second tap on the same button pays nothing yet.
        player.Touch(new(.7f, .32f));
        // The button is looked up once and serves twice: it must be out of reach while the
        // question is open, and within reach again when the question is gone.
        var garage = SceneObject.FindByName("m_CustomButton")!.Get<Button>()!;
        Assert.False(Reach.CanPress(garage), "the garage would open beside the question");
        // The key isn't heard while the game asks how much gold there is.
        player.GoBack(() => !player.Sees("ねかせておく") && Reach.CanPress(garage), "the tent again");
        player.Tap("ゴールドで、すぐに起こす");
        player.WaitFor(() => player.Sees("ねかせておく"), "the price");
        album.Shoot(player, "gold");
        player.AssertCountsDown<UIMapEnergyCharge>(isFilled: true);
        // The servers' clock moves first and the game asks for it afterwards; the other way round
        // it would hear the old time and sleep on.
        player.Servers.Game.Clock.Now += TimeSpan.FromMinutes(11);
        TimeManager.I.RequestServerTime();
        player.WaitFor(() => SceneObject.FindAny<UIMapEnergyCharge>() is null, "the robot awake");
        BackToWalk();
        Assert.Equal(100, Map.PlayerManager.PlayerStamina.Amount, 1f);

        // The map may open in between to show a new quest.
        player.GoBack(Player.IsIn<MyRoomScene>, "the room");
        // Entering the town anew brings the strength from the servers, so the second look at 100
        // shows that they count the rest as well.
        player.GoToTown();
        player.WaitFor(() => Map.PlayerManager.Chara!.EventCollider.Enabled, "the robot out of its gate");
        Assert.Equal(100, Map.PlayerManager.PlayerStamina.Amount, 1f);
        player.AssertHeard(SoundId.SE.MapEnergyEff_ZZZ);
        player.AssertNoErrors();
    }

    /// <summary>Somebody who has never been tired takes the robot the rest of the way to the tent.</summary>
    [Fact]
    public void The_first_time_somebody_explains_it_and_helps_out()
    {
        // OutOfStamina isn't raised here, so the lessons come. The strength sinks in three stages,
        // 45, 25 and 0, and each has words of its own that must be seen before the next.
        player.GoToTown();
        player.WaitFor(() => Map.PlayerManager.Chara!.EventCollider.Enabled, "the robot out of its gate");

        Walk(stamina: 45);
        player.WaitFor(() => player.Sees("半分です"), "a word about the battery");
        album.Shoot(player, "half");
        BackToWalk();

        Walk(stamina: 25);
        player.WaitFor(() => player.Sees("はらぺこさま"), "a word about snacks");
        // The lesson lets only the button in its focus be pressed, and that button changes from
        // step to step, so whatever can be pressed is tapped until the strength sent as 25 has
        // risen above 60.
        player.WaitFor(
            () =>
            {
                if (SceneObject.FindByName("m_FocusButton")?.Get<Button>() is { } focused && Reach.CanPress(focused))
                    player.Tap(focused);
                return Map.PlayerManager.PlayerStamina.Amount > 60;
            },
            "new strength from the snack that the lesson points at"
        );
        album.Shoot(player, "snack");
        BackToWalk();

        Walk(stamina: 0);
        player.WaitFor(() => player.Sees("ねています"), "somebody beside the tent");
        album.Shoot(player, "asleep");
        // The talk beside the tent is skipped turn by turn. The snack button may show before the
        // talk has ended, so both are asked for.
        player.WaitFor(
            () =>
            {
                player.SkipStory();
                return player.Sees("おやつをつかう") && SceneObject.FindAny<UIEventControl>() is null;
            },
            "a way to wake it"
        );
        album.Shoot(player, "wake");
        player.AssertCountsDown<UIMapEnergyCharge>(isFilled: true);
        EatSomething();
        BackToWalk();
        player.AssertNoErrors();
    }

    /// <summary>The picture of the town that lay behind the help still goes while the bag opens.</summary>
    [Fact]
    public void Who_opens_the_bag_right_after_the_help_comes_back_to_the_town_however_quick_he_is()
    {
        const int snack = 4000003,
            framesUntilGone = 12;
        // One piece is enough for all the rounds, because the bag is opened and left each time
        // without using it.
        player.Give(CommonItem.Of(CommonItemType.ConsumableItem, snack, 1));
        FallAsleep();
        player.WaitingFrame = 1f / 30;
        // Each round waits one frame longer before the bag: nothing at first, and 11/30, about
        // 0.37, in the last. So the tap falls on each frame in which the old picture may still be
        // going.
        for (var pause = 0; pause < framesUntilGone; pause++)
        {
            player.Follow("#m_HelpButton");
            player.Press(Key.Escape);
            // The help may be gone from the top while touches are still locked, and the pause is
            // to be counted from the moment the town can be touched.
            player.WaitFor(
                () => Map.UIManager.Peak is not UIMapHelpMenu && !InputManager.I.UIBlocker.IsLocked,
                "the town behind the help"
            );
            player.Rest(pause * player.WaitingFrame);
            player.WaitFor(
                () =>
                {
                    player.TryTap("おやつをつかう");
                    return Map.UIManager.Peak is UIMapItemList;
                },
                $"the bag {pause} frames after the help"
            );
            // The bag is left to settle before going back, and the town is looked at a second time
            // after another rest, since a late end of the help's picture could still change what
            // lies on top.
            player.Rest(1);
            player.GoBack(() => Map.UIManager.Peak is UIMapMain, "the tent");
            player.Rest(1);
            Assert.IsType<UIMapMain>(Map.UIManager.Peak);
        }
        player.AssertNoErrors();
    }

    /// <summary>
    /// Waking up must not close a page that he is reading, nor start the walk beneath it; only
    /// leaving the page does. The radio has to go on talking through it all.
    /// </summary>
    [Theory]
    [InlineData("#m_HelpButton")]
    [InlineData("#m_RadioButton")]
    public void Who_has_a_page_open_while_it_wakes_up_is_left_in_peace(string page)
    {
        // Both flags of the radio are raised before FallAsleep enters the town, so that no lesson
        // about the radio comes between.
        player.Call().Raise(DividedTutorialFlag.CanUseRadio);
        player.Call().Raise(DividedTutorialFlag.PlayRadio);
        FallAsleep();
        SaveData.I.Map.SetPlayRadio(true);
        player.WaitFor(HudTests.RadioTalks, "the radio beside the tent");
        player.Follow(page);
        player.Rest(1);
        player.Servers.Game.Clock.Now += TimeSpan.FromMinutes(11);
        TimeManager.I.RequestServerTime();
        player.WaitFor(() => !Map.PlayerManager.Rest.IsResting, "the robot awake");
        player.Step(30);
        // A battle would begin beneath it.
        Assert.False(Player.IsWalking);
        player.GoBack(() => Player.IsWalking, "the walk");
        Assert.True(HudTests.RadioTalks(), "the radio fell silent");
        player.AssertNoErrors();
    }

    /// <summary>
    /// The lesson is still to come here, as OutOfStamina isn't raised. It has to hold back while
    /// the garage is open, and must not be lost when the garage closes.
    /// </summary>
    [Fact]
    public void Who_dresses_it_as_it_falls_asleep_for_the_first_time_hears_the_lesson_afterwards()
    {
        player.GoToTown();
        player.WaitFor(() => Map.PlayerManager.Chara!.EventCollider.Enabled, "the robot out of its gate");
        Walk(stamina: 0);
        // The wait asks for the rest itself and not for the snack button, since the garage is to
        // be opened before the lesson begins.
        player.WaitFor(() => Map.PlayerManager.Rest.IsResting, "the tent");
        player.TapNamed("m_CustomButton");
        player.WaitFor<UIMapCustomMenu>();
        // The long wait gives the lesson every chance to break in, so that its absence on the next
        // line means something.
        player.Step(300);
        Assert.Null(SceneObject.FindAny<UIEventControl>());
        player.Press(Key.Escape);
        player.WaitFor(() => player.Sees("ねています"), "somebody beside the tent");
        EatSomething();
        BackToWalk();
        player.AssertNoErrors();
    }

    /// <summary>The servers fill the battery as soon as they hear of the robot, before its tent is seen again.</summary>
    [Fact]
    public void Who_dresses_it_until_its_rest_is_over_finds_it_awake()
    {
        FallAsleep();
        player.TapNamed("m_CustomButton");
        player.WaitFor<UIMapCustomMenu>();
        player.Step(30);
        Assert.False(player.Sees("おやつをつかう"), "the tent's panel lies over the robot");
        // The rest runs out on the servers first, then a save of the map makes them answer with
        // the full battery while the garage still hides the tent. Two more minutes pass before he
        // leaves, and the robot must then be awake without a snack.
        Wait(minutes: 11);
        var isSaved = false;
        Map.PlayerManager.Way.RequestMapSave(true, null, () => isSaved = true, true);
        player.WaitFor(() => isSaved, "the servers' answer");
        Wait(minutes: 2);
        player.Press(Key.Escape);
        player.WaitFor(() => !Map.PlayerManager.Rest.IsResting, "the robot awake");
        Assert.Equal(100, Map.PlayerManager.PlayerStamina.Amount, 1f);
        player.AssertNoErrors();
    }

    /// <summary>
    /// Moves the servers' clock on and returns only when the game has been told the new time, with
    /// a few steps more for it to act on it. Callers may therefore look at the result at once.
    /// </summary>
    void Wait(int minutes)
    {
        var isTold = false;
        player.Servers.Game.Clock.Now += TimeSpan.FromMinutes(minutes);
        TimeManager.I.RequestServerTime(() => isTold = true);
        player.WaitFor(() => isTold, "the new time");
        player.Step(10);
    }

    /// <summary>
    /// Leads to the tent of somebody who knows it already: the flag is raised before the town is
    /// entered, so no lesson stands between him and the snack button. What a test needs in the bag
    /// or in its flags must be given before this call.
    /// </summary>
    void FallAsleep()
    {
        new Call(player.Servers.Game, player.Id, new ResponseBase()).Raise(DividedTutorialFlag.OutOfStamina);
        player.GoToTown();
        player.WaitFor(() => Map.PlayerManager.Chara!.EventCollider.Enabled, "the robot out of its gate");
        Walk(stamina: 0);
        player.WaitFor(() => player.Sees("おやつをつかう"), "the tent");
    }

    /// <summary>
    /// Sends the strength as an answer of the servers would, with the recovery starting now, then
    /// pulls the move button so that the map meets the new value on the way. The button must be on
    /// the screen, or the lookup gives null and the test fails here.
    /// </summary>
    void Walk(int stamina)
    {
        Map.Dispatcher.Dispatch(
            MapPlayerStaminaController.ReceiveEvent.SyncStamina,
            new Stamina { Amount = stamina, RecoveryStartedAt = TimeManager.I.CurrentTime }
        );
        player.Drag(SceneObject.FindAny<UIMapMoveButton>()!.Box, new Vector2(0, 60), () => player.Step(40));
    }

    /// <summary>
    /// Opens the bag from the tent, uses one item and returns when the rest is over. Without an id
    /// the first item in the bag is taken; with one, First throws if the bag doesn't hold it.
    /// </summary>
    void EatSomething(int? snack = null)
    {
        player.WaitFor(
            () =>
            {
                // The first time a lesson points at it.
                if (SceneObject.FindByName("m_FocusButton")?.Get<Button>() is { } focused && Reach.CanPress(focused))
                    player.Tap(focused);
                else
                    player.TryTap("おやつをつかう");
                return SceneObject.FindAny<UIMapConsumeItem>() is not null;
            },
            "the bag"
        );
        // The bag is still opening when its first cell is found, so it gets some steps before the
        // picture and the tap.
        player.Step(60);
        album.Shoot(player, "bag");
        var cell = SceneObject
            .FindAll<UIMapConsumeItem>()
            .First(cell => snack is null || cell.Data.Master?.ConsumableItemId == snack);
        player.Tap(cell.Object.GetInChildren<Button>()!);
        player.Tap("使う");
        player.WaitFor(() => !Map.PlayerManager.Rest.IsResting, "the robot awake");
    }

    /// <summary>
    /// Skips whatever is being told until the map is in its usual state and no talk is left. Both
    /// are asked for, since either may come true before the other; the steps afterwards let the
    /// screen settle.
    /// </summary>
    void BackToWalk()
    {
        player.WaitFor(
            () =>
            {
                player.SkipStory();
                return Map.PlayerManager.IsCurrentDefault && SceneObject.FindAny<UIEventControl>() is null;
            },
            "the walk"
        );
        player.Step(60);
    }

    /// <summary>Goes to a charger. They stand far apart, and elsewhere every two hours.</summary>
    void GoToCharger()
    {
        // How far around his last walked place to search. First throws if no charger lies within
        // it.
        const double far = 20000;
        var call = new Call(player.Servers.Game, player.Id, new ResponseBase());
        var (latitude, longitude) = WalkedPlace.Of(call);
        // The search takes the servers' time along with the place, because the chargers move. The
        // spot is then turned back into degrees for the jump.
        var spot = Surroundings.Chargers.Around(Globe.ToSpot(latitude, longitude), call.Now, far).First().At;
        (latitude, longitude) = Globe.ToDegrees(spot);
        player.JumpTo(new LatLng(latitude, longitude));
        player.WaitForTown();
    }

    /// <summary>
    /// The strength is set to 60 and must end between 88 and 92, so the charger gives about 30, and
    /// only once although he keeps pulling at the button.
    /// </summary>
    [Fact]
    public void A_charger_at_the_roadside_gives_new_strength_once()
    {
        player.GoToTown();
        GoToCharger();
        player.WaitFor<MapRecoverySpot>();
        // A spot that is used already would give nothing, so one that is still fresh is chosen.
        var spot = SceneObject.FindAll<MapRecoverySpot>().First(found => !found.IsUsed);
        player.SetStrength(60);

        // He is set down one unit before the charger, so the short pull forward carries him into
        // it. Setting him right on it would leave out the walk that is to be tested.
        Map.PlayerManager.SetPlayerPosition(spot.Transform.Position - Vector3.UnitZ, false, true);
        player.Step(30);
        player.WaitFor<UIMapMoveButton>();
        album.Shoot(player, "charger");
        player.Drag(SceneObject.FindAny<UIMapMoveButton>()!.Box, new Vector2(0, 30), () => player.Step(10));

        Assert.True(spot.IsUsed);
        Assert.InRange(Map.PlayerManager.PlayerStamina.Amount, 88, 92);
        player.Step(60);
        player.AssertNoErrors();
    }
}
