/*
 * Opens the folding map from the walk and tries what can be done on it: setting flags, pulling and
 * turning it, choosing towns and quests as goals, calling the robot to oneself, and closing it
 * again in awkward moments. Most tests enter the town, call OpenMap, touch icons or cards, and go
 * back to the walk to see whether the goal, the arrows or the stick follow. Whatever the server or
 * the store has to know beforehand is set before the town is entered. Places on the screen are
 * fractions of its width and height, so .5 and .5 is the middle.
 */
using Brevant;
using Brevant.DesktopPhone;
using Brevant.Net;
using Desktop;

namespace Tests.Game.Maps;

/// <summary>Where am I, and where do I want to go?</summary>
public sealed class FoldingMapTests : PlayedTests
{
    /// <summary>
    /// An icon without a button counts as out of reach, as does one whose button can't be pressed
    /// where it lies now.
    /// </summary>
    static bool CanTouch(MapMiniMapIconCity town) =>
        town.Object.GetInChildren<Button>() is { } button && Reach.CanPress(button);

    /// <summary>
    /// Starts from the walk, where the map's button is. Single fails if two buttons bear that name.
    /// It returns when the map's heading is read, though icons may still be on their way.
    /// </summary>
    void OpenMap()
    {
        player.Tap(SceneObject.FindAll<Button>().Single(button => button.Object.Name == "m_MiniMapButton"));
        player.WaitFor(() => player.Sees("歩いた日本"), "the folding map");
    }

    [Fact]
    public void A_place_whose_link_is_copied_elsewhere_is_the_players_own()
    {
        player.PassTitle();
        Device.TellCopied("https://www.example.com/maps?q=35.6,139.7");
        // The same place from another host and with a line break at the end. Only one entry may
        // result from the two links.
        Device.TellCopied("https://www.google.com/maps?q=35.6,139.7\n");
        player.WaitFor(() => SaveData.I.Map.ExternalMapSaveData.Count > 0, "the place");
        // Leaves time for a second, unwanted entry to turn up before Single is asked.
        player.Step(60);
        Assert.Equal(35.6, Assert.Single(SaveData.I.Map.ExternalMapSaveData).Latitude);
        player.AssertNoErrors();
    }

    [Fact]
    public void A_resting_finger_sets_a_flag_that_leads_there_and_keeps_the_name_that_it_gets()
    {
        const string name = "ひみつの場所";
        player.GoToTown();
        player.Step(300);
        OpenMap();
        // Nothing else lies under the finger.
        foreach (var layer in (string[])["m_CitySwitch", "m_QuestSwitch"])
            player.Tap(SceneObject.FindByName(layer)!.GetInChildren<Button>()!);
        player.Step(120);
        // Pulled away, the map comes back to the robot.
        var robot = SceneObject.FindAny<MapMiniMapPlayerIcon>()!.Object.Get<Box>()!;
        // Asks for the robot's place anew at each call and allows .05 to each side of the middle.
        bool IsInMiddle() => Reach.PlaceOf(robot) is { X: > .45f and < .55f, Y: > .45f and < .55f };
        player.Pull(new Vector2(.35f, .65f), new Vector2(.3f, 0), 20);
        Assert.False(IsInMiddle());
        player.TapNamed("target");
        player.WaitFor(IsInMiddle, "the robot in the middle");
        player.Step(60);

        // No distance and a long time: this is the resting finger, whereas the pull above moved
        // the map.
        player.Pull(new Vector2(.35f, .65f), default, 120);
        player.Tap("向かう");
        player.WaitFor(() => Map.DestinationManager.MapDestination is { IsExternal: true }, "the way there");
        // The map stays open once the note about it has gone.
        player.Step(180);
        Assert.IsType<UIMapMiniMap>(Map.UIManager.Peak);
        player.TapNamed("m_ExternalButton");
        player.WaitFor<UIMiniMapCopyDialogItem>();
        player.Step(60);
        player.Type(SceneObject.FindAny<UIMiniMapCopyDialogItem>()!.Object.GetInChildren<TextInput>()!, name);
        // Going back is what ends the typing; the name has to be kept without any further button.
        player.GoBack(() => SceneObject.FindAny<UIMiniMapCopyDialog>() is null, "the map");
        // The name has to be both in the icon's data and readable on the icon.
        Assert.Contains(SceneObject.FindAll<MapMiniMapIconCommon>(), icon =>
            icon.IconParam.Name == name && ScreenText.Read(icon.Object).Contains(name)
        );
        player.TapNamed("target");
        player.WaitFor(IsInMiddle, "the robot in the middle again");
        player.Step(60);
        AssertNearerAndTurned();
        player.GoBack(() => player.Sees("km/h"), "the walk");
        player.AssertNoErrors();
        // Single also makes sure that the finger left one flag and not two.
        player.AssertStays(() => SaveData.I.Map.ExternalMapSaveData.Single().Label);
    }

    /// <summary>Two fingers pull the map, with the robot beside its middle, as if they held it.</summary>
    void AssertNearerAndTurned()
    {
        // The robot's distance from the middle of the screen. The icon is looked up anew each
        // time.
        Vector2 Place() =>
            Reach.PlaceOf(SceneObject.FindAny<MapMiniMapPlayerIcon>()!.Object.Get<Box>()!) - new Vector2(.5f);

        // In the very middle neither scaling nor turning would move the robot, so it is first
        // pulled aside, level with the middle.
        player.Pull(new Vector2(.35f, .65f), new Vector2(.12f, 0), 40);
        player.Step(60);
        var middle = new Vector2(.5f);
        var near = Place();
        // The fingers close from .4 to .2, so the map shrinks around the middle. Were the robot
        // .12 away before, it would now have to be nearer than .108.
        player.PullWithTwo(middle, .4f, .2f);
        player.Step(20);
        var far = Place();
        Assert.True(far.X < .9f * near.X, $"the fingers brought it from {near} to {far}");
        player.PullWithTwo(middle, .2f, .4f);
        player.Step(20);
        // Spreading them again has to bring it clearly outward, but hardly past where it was.
        Assert.InRange(Place().X, 1.1f * far.X, 1.1f * near.X);
        // The fingers keep their distance and turn, so the angle changes and not the scale.
        player.PullWithTwo(middle, .4f, .4f, degrees: 60);
        player.Step(20);
        var turned = Place();
        // X and Y are fractions of different lengths, so Y is converted into widths first. On a
        // screen twice as high as wide, .1 in Y is as long as .2 in X. The robot lay level with
        // the middle, so this angle is the turn itself.
        var degrees = float.RadiansToDegrees(MathF.Atan2(turned.Y * Screen.Height / Screen.Width, turned.X));
        // Somewhat less than the 60 degrees of the fingers is accepted.
        Assert.InRange(degrees, 40, 65);
    }

    /// <summary>The icons on the map, with their places in hundredths of the screen.</summary>
    static IEnumerable<string> Icons() =>
        from icon in SceneObject.FindAll<MapMiniMapIconCommon>()
        let place = Reach.PlaceOf(icon.Object.Get<Box>()!) * 100
        where icon.IsSeen && place is { X: > 0 and < 100, Y: > 0 and < 100 }
        orderby $"{icon.IconType} {icon.IconParam.Name}"
        select $"{icon.IconType} {icon.IconParam.Name}: {place.X:0.0} {place.Y:0.0}{(icon.IsTarget ? ", the goal" : "")}";

    /// <summary>
    /// Goes from the nearest town, which he has visited, to one he hasn't, makes that one the goal,
    /// and follows it back to the walk, through a new start, and to the town itself.
    /// </summary>
    [Fact]
    public void A_town_that_is_touched_becomes_the_goal()
    {
        player.GoToTown();
        player.Step(300);
        OpenMap();
        List<MapMiniMapIconCity> towns = [];
        // The condition fills towns as it looks, so after the wait the list holds what was within
        // reach at the last look. The same icons are asked about again once the switch has been
        // used twice.
        player.WaitFor(
            () => (towns = SceneObject.FindAll<MapMiniMapIconCity>().FindAll(CanTouch)).Count > 1,
            "other towns"
        );
        player.Step(120);
        player.AssertNear("town-folding-map", Icons);
        var townSwitch = SceneObject.FindByName("m_CitySwitch")!.GetInChildren<Button>()!;
        player.Tap(townSwitch);
        player.WaitFor(() => !SceneObject.FindAll<MapMiniMapIconCity>().Exists(CanTouch), "the map without towns");
        // The switch takes away the towns and leaves the quests.
        Assert.NotEmpty(SceneObject.FindAll<MapMiniMapIconQuest>());
        player.Tap(townSwitch);
        player.WaitFor(() => towns.TrueForAll(CanTouch), "the towns again");
        player.TapNamed("m_RealButton");
        player.AssertScreen<UIMapWarpDialog>("town-jump");
        player.GoBack(() => SceneObject.FindAny<UIMapWarpDialog>() is null, "the map");
        // Taken once, as the robot stands still while the map is open; the distances on the cards
        // are compared with it.
        var here = Map.PlayerManager.PlayerPosToLatLng;
        double Way(MapMiniMapIconCity town) => MapMathUtil.CalculateDistance(here, town.IconParam.LatLng, out _, out _);
        var town = towns.MinBy(Way)!;
        AssertReads(town, "到達済");
        player.AssertScreen<UIMapMiniMapSetCityDialog>("town-near");
        player.TapNamed("m_CityButton");
        player.AssertScreen<UIMapMiniMapCityDialog>("town-town");
        // A touch beside the card closes it, once it has come.
        player.Step(60);
        player.Touch(new Vector2(.5f, .03f));
        // The town can be touched again only when the card no longer covers it.
        player.WaitFor(() => CanTouch(town), "the map");
        // From here on town is the one that becomes the goal.
        town = Other(town);
        AssertReads(town, "未到達");
        player.Tap("向かう");
        player.WaitFor(() => Map.DestinationManager.MapDestination?.Title == town.IconParam.Name, "the goal");
        // The note about the goal makes way for the next card, and the map's cross closes that too.
        player.Step(60);
        // Another town than the goal, so that a new card has to open while the note is still
        // there.
        player.Tap(Other(town).Object.GetInChildren<Button>()!);
        player.WaitFor<UIMapMiniMapSetCityDialog>();
        player.Step(180);
        Assert.IsType<UIMapMiniMapSetCityDialog>(Map.UIManager.Peak);
        player.TapNamed("MiniMapCloseButton");
        player.WaitFor(() => player.Sees("km/h"), "the walk");
        AssertArrowsLeadThere();
        player.AssertHeard(SoundId.SE.MapMiniMapTransition);
        player.AssertNoErrors();
        // The goal has to be the same after the town is entered again.
        player.AssertStays(() => Map.DestinationManager.MapDestination?.Title ?? "", player.GoToTown);

        // There the story leads on.
        player.JumpTo(Map.DestinationManager.MapDestination!.LatLng);
        player.WaitForTown();
        player.WaitFor(() => Map.DestinationManager.MapDestination is { IsEpisode: true }, "the way on");

        // Farther out on the map there are more of them.
        MapMiniMapIconCity Other(MapMiniMapIconCity town)
        {
            MapMiniMapIconCity? other = null;
            player.WaitFor(
                () =>
                {
                    // Each look may change the map: if no other town is within reach, the fingers
                    // close by a quarter and the map shows more land. The icon is checked again
                    // after the pause, because the map may have carried it off meanwhile.
                    other = SceneObject.FindAll<MapMiniMapIconCity>().Find(icon => icon != town && CanTouch(icon));
                    if (other is null)
                        player.PullWithTwo(new Vector2(.5f), .4f, .3f);
                    player.Step(30);
                    return other is not null && CanTouch(other);
                },
                "another town"
            );
            return other!;
        }

        void AssertReads(MapMiniMapIconCity town, string visited)
        {
            // Tapping opens the card, which has to name the town, whether he has been there, and
            // the distance from here.
            player.Tap(town.Object.GetInChildren<Button>()!);
            player.AssertReads<UIMapMiniMapSetCityDialog>(
                town.IconParam.Name,
                visited,
                MapMathUtil.GetDistanceByUnit((float)Way(town))
            );
        }
    }

    /// <summary>The back key is heard for a moment between the server's answer and the end of the map.</summary>
    [Fact]
    public void However_often_the_map_is_closed_or_refused_the_town_keeps_its_buttons()
    {
        player.GoToTown();
        player.Step(300);
        // Refuses one request, so that the map can be opened below.
        player.MakeTrouble("""{ "path": "/api/map/poi-for-mini-map", "error": 1, "times": 1 }""");
        player.TapNamed("m_MiniMapButton");
        player.WaitFor(() => player.Sees("わざとのエラー"), "the refusal");
        player.WaitForTown();
        // An empty answer means that the walk has its buttons back.
        Assert.Equal("", WalkLook.Missing());
        // Takes away the errors of the wanted refusal, or the last check would find them.
        player.TakeErrors();
        OpenMap();
        var map = SceneObject.FindAny<UIMapMiniMap>()!;
        player.WaitFor(
            () =>
            {
                // Closes the map again at each look until it is gone, so the call also falls into
                // the moments when closing has already begun. Once it is gone it mustn't be called
                // any more.
                if (map.Exists())
                    map.OnClickClose();
                return !map.Exists();
            },
            "the end of the map"
        );
        player.WaitForTown();
        // Too many closings mustn't take away the walk's own screen beneath the map.
        Assert.IsType<UIMapMain>(Map.UIManager.Peak);
        player.AssertNoErrors();
    }

    /// <summary>The view, and the arrows over the robot's head and on the radar's rim, where up is ahead.</summary>
    void AssertArrowsLeadThere()
    {
        // Call it with a goal set and the map closed. The camera is checked first, because the
        // drag below turns it away from the goal.
        player.WaitForTown();
        var (robot, camera) = (Map.PlayerManager.PlayerPos, Map.MainCamera.Transform);
        var goal =
            Map.GoogleMapManager.FromLatLngToVector3(Map.DestinationManager.MapDestination!.LatLng, true) - robot;
        // Seen from above, .99 allows about 8 degrees.
        Assert.True(
            Vector3.Dot((camera.Forward with { Y = 0 }).Unit(), (goal with { Y = 0 }).Unit()) > .99f,
            "the camera looks to the goal"
        );
        // Turns the view, so that arrows which merely pointed straight ahead would be caught.
        player.Drag(SceneObject.FindAny<UIMapMain>()!.Box, new Vector2(-300, 0), () => player.Step(10));
        // The arrows follow the next stretch of the way, which needn't point straight to the goal.
        var way = (Map.DestinationManager.GetPlayerNearPosition() - robot).Unit();
        var overHead = SceneObject.FindByName("m_DestNaviTriangle")!.Transform.Position - robot;
        Assert.True(
            Vector3.Dot((overHead with { Y = 0 }).Unit(), way) > .97f,
            $"the arrow stands at {overHead}, the way is {way}"
        );

        // Read after the drag: this is the direction that counts as up on the radar.
        var ahead = (camera.Forward with { Y = 0 }).Unit();
        var onRim = SceneObject.FindAny<UIMapObjectRaderOutIcon>()!.Transform.Up;
        // The way split into its share to the right and its share ahead. If it leads exactly to
        // the right, this is (1, 0, 0), and the arrow's tip has to point right as well.
        var seen = new Vector3(Vector3.Dot(way, camera.Right), Vector3.Dot(way, ahead), 0);
        Assert.True(Vector3.Dot(onRim, seen) > .97f, $"the radar's arrow points to {onRim}, the way is seen at {seen}");
    }

    [Fact]
    public void Who_calls_the_robot_to_himself_meets_it_there_until_the_jumps_of_the_day_are_over()
    {
        player.GoToTown();
        // Uses up two jumps of the day without the screens, so that the question below reads 1/3
        // and the one after the jump 0/3.
        for (var jumps = 0; jumps < 2; jumps++)
            NetworkManager.I.Request(
                new MapMovePresentLocationApi { Param = { UserLatitude = 35.6, UserLongitude = 139.6 } }
            );
        // Away from where the player is taken to be, so that the jump has a distance to cover.
        player.JumpTo(new LatLng(35.78, 139.4));
        player.WaitForTown();
        OpenMap();
        player.WaitFor(() => SceneObject.FindAll<MapMiniMapIconCity>().Exists(CanTouch), "a town");
        player.Step(60);
        player.Tap(SceneObject.FindAll<MapMiniMapIconCity>().First(CanTouch).Object.GetInChildren<Button>()!);
        player.Tap("向かう");
        player.Step(60);
        player.TapNamed("m_RealButton");
        player.AssertReads<UIMapWarpDialog>("1/3");
        // The note about the new goal ends behind the question, and leaves the map open.
        player.Step(180);
        player.Tap("飛ばす");
        // Kept for two comparisons: the robot has to arrive here, and the place told later has to
        // differ from it.
        var me = Map.LocationManager.CurrentLatLng;
        player.WaitFor(
            () => MapMathUtil.CalculateDistance(me, Map.PlayerManager.PlayerPosToLatLng, out _, out _) < 100,
            "the robot where he is"
        );
        player.WaitForTown();
        OpenMap();
        player.TapNamed("m_RealButton");
        player.AssertReads<UIMapWarpDialog>("0/3", "3時間");
        // With no jump left the question may be read, but offers no jump.
        Assert.False(player.Sees("飛ばす"));
        // So far he was taken to be at the capital's station.
        player.Tap("町を教える");
        player.WaitFor(() => SceneObject.FindAny<DeviceSettings>() is not null, "the device's page");
        // The device doesn't find the town in kana; the name in kanji that follows is taken.
        Name("なごや");
        player.WaitFor(() => player.Sees("見つかりません"), "word that it has no such town");
        Name("名古屋");
        player.Press(Key.Escape);
        // More than a degree of longitude away, so the new town has replaced the old place.
        player.WaitFor(() => Math.Abs(Map.LocationManager.CurrentLatLng.Lng - me.Lng) > 1, "the new place");
        player.TapNamed("m_RealButton");
        player.AssertReads<UIMapWarpDialog>("名古屋");
        // Once he has told his town he is no longer asked for it.
        Assert.False(player.Sees("町を教える"));
        player.GoBack(() => player.Sees("km/h"), "the walk");
        player.AssertNoErrors();

        // Types into the field on the device's page, which has to be open.
        void Name(string town) =>
            player.Type(SceneObject.FindAny<DeviceSettings>()!.Object.GetInChildren<TextInput>()!, town);
    }

    [Fact]
    public void Where_the_story_goes_on_one_reads_what_it_asks_for_and_what_is_done()
    {
        const int part = 4,
            bouquet = 3000001;
        // He owns the one bouquet that the story asks for below, so the card can show something as
        // done.
        player.Give(CommonItem.Of(CommonItemType.GiftItem, bouquet));
        var servers = player.Servers.Game;
        var user = player.Id;
        global::LocalServers.Game.Story.BeginAt(servers.Store, user, part);
        var episode = servers.Master.Story.First(known => known.Episode.MainEpisodeId == part).Episode;
        // Replaces what this part asks for, before the town is entered and the client learns of
        // it.
        episode.CollectGiftItemSetList = [new() { ItemId = bouquet, Amount = 1 }];
        player.GoToTown();
        player.Step(300);
        OpenMap();
        player.AssertReads<MapMiniMapIconMainEpisode>("Story_thum04");
        player.Tap(SceneObject.FindAny<MapMiniMapIconMainEpisode>()!.Object.GetInChildren<Button>()!);
        player.AssertScreen<UIMapMiniMapEpisodeDialog>("town-goal");
        player.GoBack(() => player.Sees("km/h"), "the walk");
        player.AssertNoErrors();
    }

    [Fact]
    public void A_sign_that_nobody_has_read_is_on_the_map_as_the_goal()
    {
        const int listener = 13,
            station = 1;
        // One quest is still open and one is finished with its reward taken, so both pages of the
        // list have a row. Both are set before the town is entered.
        QuestThanksTests.Set(player, listener, 2, QuestStatus.NotClear);
        QuestThanksTests.Set(player, station, 1, QuestStatus.Received);
        player.GoToTown();
        player.Step(300);
        OpenMap();
        player.Tap("クエスト");
        player.WaitFor<UIMapQuestItem>();
        player.Step(60);
        player.AssertScreen<UIMapQuestList>("town-quests");
        player.Tap("クリア");
        player.AssertScreen<UIMapQuestList>("town-quests-done");
        player.Tap(SceneObject.FindAny<UIMapQuestItem>()!.Object.GetInChildren<Button>()!);
        player.AssertScreen<UIMapQuestDetail>("town-quest-done");
        player.GoBack(() => Map.UIManager.Peak is UIMapQuestList, "the list again");
        player.Tap("いまのクエスト");
        player.Step(60);
        // The last row whose quest is still unopened. The title is copied, because the list closes
        // before the icon on the map is looked for.
        var row = SceneObject.FindAll<UIMapQuestItem>().Last(row => !row.Quest.IsOpened);
        var title = row.Quest.Title;
        player.Tap(row.Object.GetInChildren<Button>()!);
        player.AssertScreen<UIMapQuestDetail>("town-quest");
        player.TapNamed("search");
        player.Step(60);
        player.AssertScreen("town-quest-reward", (Map.UIManager.Peak as Component)?.Object);
        player.GoBack(() => Map.UIManager.Peak is UIMapQuestDetail, "the quest");
        player.Tap("ここへ行く");
        // The sign is known by the quest's title and has to be marked as the goal.
        player.WaitFor(
            () => SceneObject.FindAll<MapMiniMapIconQuest>().Any(icon => icon.IsTarget && icon.IconParam.Name == title),
            "the sign"
        );
        player.WaitFor(() => SceneObject.FindAny<UIMapQuestDetail>() is null, "the map without a card");
        player.GoBack(() => player.Sees("km/h"), "the walk");
        player.WaitForTown();
        // The way may lead round a corner; the flag hangs over its end.
        var end = Map.DestinationManager.MapDestination!.LatLng;
        Map.PlayerManager.LookTo(Map.PlayerManager.Coord.FromLatLngToVector3(end, true));
        // Besides being there, the flag has to have a width above zero and to stand in the middle
        // part of the screen. Until such an image is found the right half isn't evaluated.
        player.WaitFor(
            () =>
                SceneObject.FindAny<UI3DMapDestinationBalloon>()?.Object.GetInChildren<Image>()
                    is { Transform.LocalScale.X: > 0 } flag
                && Reach.PlaceOf(flag.Box).X is > .3f and < .7f,
            "a flag over the place ahead"
        );
        player.AssertNoErrors();
    }

    [Fact]
    public void Who_keeps_his_place_to_himself_walks_on()
    {
        player.GoToTown();
        player.Step(300);
        RuntimePermissionManager.Remember(RuntimePermissionManager.Place, false);
        // Presses the button without OpenMap, which would wait for a map that doesn't open here.
        player.Tap(SceneObject.FindAll<Button>().Single(button => button.Object.Name == "m_MiniMapButton"));
        // Notes that come before the question are answered with OK until it is there.
        player.WaitFor(
            () =>
            {
                player.TryTap("OK");
                return player.Sees("位置情報の使用");
            },
            "the question"
        );
        player.Tap("許可しない");
        player.WaitForTown();
        // A curtain left over the town would keep him from walking, though the map never came.
        Assert.Null(SceneObject.FindAny<UISceneTransition>());
        player.AssertNoErrors();
    }

    /// <summary>The first time the map has news, of which somebody speaks afterwards.</summary>
    [Fact]
    public void A_finger_that_stays_on_the_stick_while_somebody_speaks_steers_on()
    {
        player.GoToTown();
        OpenMap();
        player.Step(120);
        player.GoBack(() => Player.IsWalking, "the walk");
        player.WaitFor<UIMapMoveButton>();
        var stick = SceneObject.FindAny<UIMapMoveButton>()!.Box;
        // The stick has to have arrived on the screen, or the finger would come down beside it.
        player.WaitFor(() => Reach.PlaceOf(stick).Y > .1f, "the stick on the screen");
        // The finger stays down until LetGo at the end, through the whole talk.
        player.Hold(stick, new Vector2(0, 20));
        player.WaitFor<UIEventTalk>();
        var start = Map.PlayerManager.PlayerPos;
        player.WaitFor(() => SceneObject.FindAny<UIEventTalk>() is null, "the end of the talk");
        // Exactly equal: while somebody speaks the held stick mustn't move the robot at all.
        Assert.Equal(start, Map.PlayerManager.PlayerPos);
        player.Step(60);
        // No new touch has come since, so this way is due to the finger that was held.
        Assert.True((Map.PlayerManager.PlayerPos - start).Length() > 1, "the robot stands still");
        player.LetGo();
        player.AssertNoErrors();
    }

    /// <summary>Its × lies over the house, whose button only a second press of the same finger mustn't reach.</summary>
    [Fact]
    public void A_press_on_the_house_counts_as_soon_as_Escape_has_closed_the_map()
    {
        player.GoToTown();
        // The first time it has news, of which somebody speaks afterwards.
        for (var times = 0; times < 2; times++)
        {
            player.WaitForTown();
            OpenMap();
            player.Step(120);
            player.GoBack(() => Player.IsWalking, "the walk");
        }
        // Follows the closing without a pause, since a delay here would hide a press that is
        // swallowed.
        player.TapNamed("m_BackButton");
        player.WaitFor(() => Player.IsIn<MyRoomScene>(), "the home");
        player.AssertNoErrors();
    }
}
