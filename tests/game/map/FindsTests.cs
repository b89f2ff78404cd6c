/*
 * Plays the client against a local game server to check what the robot finds on his walk: treasure
 * boxes, things in trees, the boxes of a quest and what the bag has no room for. Most tests jump
 * to a place, set the robot beside a thing, tap through its dialogs and compare the client's state
 * with the server's. A ServerCall for the same user reaches the server's side, and what is changed
 * there is either loaded by a later request or told to the client through Map.Dispatcher. Two
 * tests bind a Questions listener to that dispatcher to count requests and saves of his way.
 */
using Brevant;
using Brevant.Net;
using Country;
using LocalServers.Game;
using Quorix.SimpleEvent;
using Tests.LocalServers;
using ServerBoxes = global::LocalServers.Game.Boxes;
using ServerCall = global::LocalServers.Game.Call;
using ServerQuests = global::LocalServers.Game.Quests;

namespace Tests.Game.Maps;

/// <summary>What lies and stands along the way.</summary>
public sealed class FindsTests() : PlayedTests(part: 12)
{
    [Fact]
    public void A_treasure_box_opens_before_the_robot_and_is_gone_for_good()
    {
        player.GoToTown();
        // In towns there may be none for half a day.
        player.JumpTo(new LatLng(35.78, 139.4));
        player.WaitFor(() => Map.EntityManager.TreasureBoxListener.AllTreasures.Count > 0, "a treasure box");
        player.WaitForTown();
        album.Shoot(player, "town");
        var box = Map.EntityManager.TreasureBoxListener.AllTreasures.Values.First();
        // Half a unit away is closer than he may stand. The game itself must then move him out to
        // the front of the box, which the distance of 1.5 checks below.
        Map.PlayerManager.SetPlayerPosition(box.Transform.Position + new Vector3(.5f, 0, 0), false, true);
        player.Step(60);
        album.Shoot(player, "box");
        // The pause menu, the bag and fishing switch this off and on too.
        Map.PlayerManager.EnableEncountCollider(false);
        player.Step(10);
        // He already stands at the box when the collider comes back, and the button must appear
        // all the same, without his walking off and returning.
        Map.PlayerManager.EnableEncountCollider(true);
        player.WaitFor(() => player.Sees("あける"), "a way to open it");
        player.Step(10);
        Assert.True(
            Vector3.Distance(Map.PlayerManager.PlayerPos, box.Transform.Position) > 1.5f,
            "he stands in the box"
        );
        // Read from the server before the box is opened, so that the difference afterwards is what
        // he really got.
        var before = Has();
        // The world's origin follows the robot at each step, but not the one to the front of the box.
        Map.PlayerManager.PlayerSetting.MoveFloatOriginDistance = 1;
        player.Step(10);
        // Kept as latitude and longitude, because the world's coordinates shift when the origin
        // moves and a Vector3 from before would then mean another place.
        var stood = Map.PlayerManager.PlayerPosToLatLng;
        player.Tap("あける");
        Assert.False(
            SceneObject.FindAny<MapCharacter>()!.EventCollider.Enabled,
            "an enemy could begin a battle now, and what is in the box would be lost"
        );
        player.WaitFor(() => SceneObject.FindAny<UIMapTreasureBox>() is not null, "what is in it");
        player.Step(60);
        album.Shoot(player, "open");
        // He may collect other things that lie there.
        var got = Has().Select(entry => entry.Value - before.GetValueOrDefault(entry.Key)).ToArray();
        // The texts that parse as numbers are the amounts shown. Each must equal the growth of
        // some belonging: with 3 before and 5 after, a shown 2 is right. Growth that no row shows
        // is allowed.
        var told = SceneObject
            .FindAll<UIMapTreasureBoxItem>()
            .SelectMany(row => row.Object.GetAllInChildren<Text>())
            .Where(text => int.TryParse(text.Value, out _))
            .ToArray();
        Assert.NotEmpty(told);
        Assert.All(told, text => Assert.Contains(int.Parse(text.Value), got));
        player.Tap("うけとる");
        player.WaitFor(() => !Map.EntityManager.TreasureBoxListener.AllTreasures.ContainsKey(box.ID), "its end");
        player.Step(60);
        // The old place is turned into coordinates of the present origin before the two are
        // compared. Height is left out, and half a unit of drift is allowed.
        var way = Map.PlayerManager.PlayerPos - Map.GoogleMapManager.FromLatLngToVector3(stood, true);
        Assert.InRange((way with { Y = 0 }).Length(), 0, .5f);
        album.Shoot(player, "after");
        player.AssertHeard(SoundId.SE.MapTreasureOpen, SoundId.SE.MapTreasureOpenUI);
        player.AssertNoErrors();

        // Reads the server's list of belongings, one "name: amount" to a line, with a new call
        // each time. A line of another form or a name that comes twice would throw.
        Dictionary<string, int> Has() =>
            $"{Belongings.Of(new ServerCall(player.Servers.Game, UserManager.I.UserData.Id, new ResponseBase()))}"
                .Split('\n')
                .Select(line => line.Split(": "))
                .ToDictionary(entry => entry[0], entry => int.Parse(entry[1]));
    }

    [Fact]
    public void What_hides_in_a_tree_falls_out_when_the_robot_brushes_it()
    {
        player.GoToTown();
        player.JumpTo(new LatLng(35.78, 139.4));
        player.WaitForTown();
        MapItemTree? item = null;
        player.WaitFor(
            () =>
                (
                    item = SceneObject
                        .FindAll<MapItemTree>()
                        .Where(item => item.Obj.Exists())
                        .MinBy(item => Vector3.Distance(item.Obj!.Position, Map.PlayerManager.PlayerPos))
                )
                    is not null,
            "a tree with something in it"
        );
        // With the enemies gone, no battle can begin while he reaches for the thing.
        Map.EntityManager.EnemyManager.DestroyAll();
        // Only the first thing in the tree is followed, and its amount in the bag is noted before
        // he touches it.
        var kind = (int)item!.Data.Items[0].ItemId;
        var held = UserManager.I.GetItemAmount(kind);
        Map.PlayerManager.SetPlayerPosition(item.Obj!.Position, false, true);
        var robot = Map.PlayerManager.Robot!.Object.Get<Animator>()!;
        player.WaitFor(() => item.Object.GetInChildren<Renderer>() is not null, "it in the air");
        // Once it is in the air it must no longer be shown as something to look for.
        Assert.False(((IMapRaderObject)item).IsOnRader);
        player.WaitFor(() => robot.GetBool(MapCharaPartsController.PARAMETER_NAME_ITEMGET), "his hand on it");
        player.WaitFor(() => UserManager.I.GetItemAmount(kind) > held, "it in his bag");
        // The flag that went up for his reach must come down again after the thing is in the bag,
        // or his arm would stay stretched out.
        player.WaitFor(() => !robot.GetBool(MapCharaPartsController.PARAMETER_NAME_ITEMGET), "the end of his reach");
        player.AssertHeard(SoundId.SE.MapPopMaterial, SoundId.SE.MapItemGet2);
        player.AssertNoErrors();
    }

    /// <summary>His way is saved each minute, but the answer doesn't tell what lies around him.</summary>
    [Fact]
    public void Who_goes_slowly_meets_something_new_all_the_same()
    {
        player.GoToTown();
        player.WaitForTown();
        var questions = new Questions();
        Map.Dispatcher.Bind(questions);
        var robot = Map.PlayerManager;
        // Half the distance after which the client asks what lies around, turned from metres of
        // the map into units of the world by its scale.
        var step = robot.PlayerSetting.ApiRequestDistance * robot.MapScale.X / 2;
        for (var saves = 0; saves < 3; saves++)
        {
            // Each move is .9 of that half, so .45 of the whole distance. Three make 1.35: enough
            // for one question and too little for two.
            robot.SetPlayerPosition(robot.PlayerPos + new Vector3(step * .9f, 0, 0), false, true);
            player.Step(10);
            var isSaved = false;
            // Waits for each save's answer before the next move. If a save began the measuring
            // anew, the short moves would never add up and no question would be asked.
            robot.Way.MapSave(true, () => isSaved = true);
            player.WaitFor(() => isSaved, "his way at the servers");
        }
        Assert.Equal(1, questions.Count);
    }

    /// <summary>Each thing that he picks up tells his way too, but only a save brings the welcome and the quest of a new prefecture.</summary>
    [Fact]
    public void Who_picks_up_things_all_the_way_is_saved_all_the_same()
    {
        player.GoToTown();
        player.WaitForTown();
        var questions = new Questions();
        Map.Dispatcher.Bind(questions);
        for (var finds = 0; finds < 5; finds++)
        {
            // The distance is handed straight to the controller, without moving the robot: five
            // times 250, so 1250 in all.
            Map.PlayerManager.Strength.MovementController.AddMovementDistance(
                new()
                {
                    FieldType = FieldType.Road,
                    MoveDistance = new(250),
                    MoveDistanceRaw = new(250),
                }
            );
            player.Step(1);
            // Clear follows each stretch, so the save has to come although what was walked is
            // cleared again and again.
            Map.Dispatcher.Dispatch(MapPlayerStaminaManager.ReceiveEvent.Clear);
        }
        // Counts saves that have ended, so the server's answer must be back, and there must be
        // just one.
        player.WaitFor(() => questions.Saves == 1, "his way at the servers");
    }

    /// <summary>
    /// Counts events of the map. The dispatcher calls the methods marked with EventHandler once the
    /// object is bound, and the tests bind it after the town has loaded, so that events of the
    /// arrival aren't counted.
    /// </summary>
    sealed class Questions
    {
        public int Count { get; private set; }
        public int Saves { get; private set; }

        /// <summary>
        /// Raised when the client asks the servers what lies around the robot.
        /// </summary>
        [EventHandler(MapPlayerManager.Event.ApiRequest)]
        public void Ask() => Count++;

        /// <summary>
        /// Raised at the end of a save, not at its start.
        /// </summary>
        [EventHandler(MapPlayerManager.Event.MapSaveEnd)]
        public void Save() => Saves++;
    }

    /// <summary>The boxes lie so near one another that he needn't go away and come back.</summary>
    [Fact]
    public void Each_box_of_a_quest_leads_to_the_next_until_he_is_thanked()
    {
        const int breakfast = 42;
        // The quest's box lies there from four to ten in the morning.
        player.Servers.Game.Clock.Now = player.Servers.Game.Clock.Now.Date.AddHours(29);
        // Midnight plus 29 hours is five the next morning, within those hours and later than the
        // present whatever the time of day. The clock is set before he enters, so that what he
        // loads belongs to that morning.
        player.EnterRoom();
        var call = new ServerCall(player.Servers.Game, UserManager.I.UserData.Id, new ResponseBase());
        var quest = ServerQuests.Open(call, ServerQuests.Rule(call, breakfast));
        player.GoToTown();
        player.JumpTo(new LatLng(quest.Latitude, quest.Longitude));
        for (var opened = 0; opened < quest.RequiredAmount; opened++)
        {
            // The boxes are numbered from zero, as in "quest-42-0", and the next is awaited by its
            // own id, so another box nearby can't be taken for it.
            MapTreasureBox? box = null;
            player.WaitFor(
                () =>
                    Map.EntityManager.TreasureBoxListener.AllTreasures.TryGetValue(
                        $"quest-{breakfast}-{opened}",
                        out box
                    ),
                $"box {opened}"
            );
            player.Step(30);
            // About 2.2 units away (2 and 1 along the two axes), within reach of the box but not
            // inside it.
            Map.PlayerManager.SetPlayerPosition(box!.Transform.Position + new Vector3(2, 0, 1), false, true);
            player.Tap("あける");
            player.WaitFor<UIMapTreasureBox>();
            player.Step(60);
            player.Tap("うけとる");
            // The last box leads nowhere: the thanks follow instead of a button to the next place.
            if (opened + 1 == quest.RequiredAmount)
                break;
            player.Tap("ここへ行く");
            // The goal must carry the new progress too: after the first box, with opened at 0, it
            // is 1.
            player.WaitFor(
                () =>
                    Map.DestinationManager.MapDestination?.Quest is { QuestId: breakfast } next
                    && next.ProgressAmount == opened + 1,
                "the way to the next place"
            );
            album.Shoot(player, "next");
            player.WaitFor(() => Map.UIManager.Peak is UIMapMiniMap, "the folding map");
            // The map opens by itself to show the new goal, and has to be closed before he can
            // walk on.
            player.Press(Key.Escape);
            player.WaitForTown();
        }
        player.WaitFor<UIMapQuestResult>();
        player.Step(60);
        album.Shoot(player, "thanks");
        player.AssertNoErrors();
    }

    [Fact]
    public void What_finds_no_room_opens_the_bag_and_waits_ashore()
    {
        player.GoToTown();
        var call = new ServerCall(player.Servers.Game, UserManager.I.UserData.Id, new ResponseBase());
        var here = Map.PlayerManager.PlayerPosToLatLng;
        // The box is laid beside the place where he stands, so the place goes from degrees to the
        // server's spot and back to degrees.
        var (latitude, longitude) = Globe.ToDegrees(Ashore.Beside(Globe.ToSpot(here.Lat, here.Lng)));
        var box = new Treasure
        {
            UniqueId = "full",
            Name = "水びたしの箱",
            TreasureAppearanceType = TreasureAppearanceType.Normal,
            Latitude = latitude,
            Longitude = longitude,
            OpenedFlag = true,
            ExpireAt = call.Now.AddHours(1),
        };
        CommonItem[] left = [CommonItem.Of(CommonItemType.ConsumableItem, 4000003, 2)];
        // The server gets both the contents and the box before the client hears of them, because
        // the box is fetched from there later on.
        ServerBoxes.Keep(call, box.UniqueId, left);
        Ashore.Add(call, box);
        // Tells the client that two things found no room, as if a box had just been opened. The
        // bag wasn't really filled, so they fit in when he opens the box again.
        Map.Dispatcher.Dispatch(
            MapTreasureBoxManager.ReceiveEvent.DropTreasureBox,
            new MapTreasureBoxManager.DropTreasureBoxParam { Treasure = box, UnacquiredDropItems = left }
        );
        player.Tap("うけとる");
        player.WaitFor<UIMapItemList>();
        player.Step(60);
        album.Shoot(player, "bag");
        player.Press(Key.Escape);
        player.WaitFor(() => SceneObject.FindAny<UIMapItemList>() is null, "the walk");
        player.WaitForTown();
        album.Shoot(player, "ashore");
        // The next answer knows of it too.
        Map.EntityManager.TreasureBoxListener.AllTreasures["full"].Object.Destroy();
        // Removes the boxes that the client made for itself, so that the one he finds after the
        // jump must have come from the servers.
        SceneObject.FindAny<MapTreasureBoxManager>()!.DestroyAll();
        player.JumpTo(new LatLng(latitude, longitude));
        player.WaitForTown();
        player.Tap("あける");
        player.Tap("うけとる");
        player.WaitForTown();
        // Proves on the server's side that the rest was handed over, not just that the dialog
        // closed.
        Assert.True(ServerBoxes.IsEmpty(call, "full"));
        player.AssertNoErrors();
    }

    /// <summary>The box counts for a quest that has no place to lead to.</summary>
    [Fact]
    public void Who_leaves_a_snack_in_a_box_is_charged_by_it_and_walks_on()
    {
        const int snack = 4000003,
            treasures = 7;
        // So many snacks that the one from the box finds no room and the bag opens.
        player.Give(CommonItem.Of(CommonItemType.ConsumableItem, snack, 20));
        player.EnterRoom();
        var call = new ServerCall(player.Servers.Game, UserManager.I.UserData.Id, new ResponseBase());
        // Turns each possible find into one snack, so that it doesn't matter which is drawn. This
        // has to happen before the box is opened.
        foreach (var (item, _) in call.Master.Finds[FindPlace.Box])
            (item.Type, item.Id, item.Amount) = (CommonItemType.ConsumableItem, snack, 1);
        ServerQuests.Open(call, ServerQuests.Rule(call, treasures));
        player.GoToTown();
        player.JumpTo(new LatLng(35.78, 139.4));
        player.WaitFor(() => Map.EntityManager.TreasureBoxListener.AllTreasures.Count > 0, "a treasure box");
        player.WaitForTown();
        var stamina = call.Find<Stamina>()!;
        stamina.Amount = 10;
        call.Change(stamina);
        // The server's record was changed behind the client's back, so the client is told
        // separately. Otherwise it would go on with its old strength.
        Map.Dispatcher.Dispatch(MapPlayerStaminaController.ReceiveEvent.SyncStamina, stamina);
        var box = Map.EntityManager.TreasureBoxListener.AllTreasures.Values.First();
        Map.PlayerManager.SetPlayerPosition(box.Transform.Position + new Vector3(2, 0, 1), false, true);
        // The greeting of the prefecture may come only now.
        player.WaitForTown();
        player.Tap("あける");
        player.Tap("うけとる");
        player.WaitFor<UIMapItemList>();
        player.Step(30);
        foreach (var cell in SceneObject.FindAll<UIMapConsumeItem>().Take(4))
            player.Tap(cell.Object.GetInChildren<Button>()!);
        player.LeaveChosen();
        // From 10 it must rise above 30, which shows that what he left has strengthened him by
        // more than 20.
        player.WaitFor(() => Map.PlayerManager.PlayerStamina.Amount > 30, "its strength");
        player.WaitForTown();
        // The box counts once for the quest, although he didn't keep all that he was offered.
        Assert.Equal(1, UserManager.I.FindUserQuest(treasures)!.ProgressAmount);
        player.AssertNoErrors();
    }

    [Fact]
    public void What_stays_in_a_box_is_there_the_next_time()
    {
        const int snack = 4000003;
        player.Give(CommonItem.Of(CommonItemType.ConsumableItem, snack, 20));
        player.GoToTown();
        player.JumpTo(new LatLng(35.78, 139.4));
        player.WaitFor(() => Map.EntityManager.TreasureBoxListener.AllTreasures.Count > 0, "a treasure box");
        var (id, box) = Map.EntityManager.TreasureBoxListener.AllTreasures.First();
        // The place is copied before the first visit, as the box's object may not last until the
        // second.
        var place = box.Transform.Position;
        // The two snacks are put into this box at the server, while the twenty that he carries
        // leave no room for them.
        ServerBoxes.Keep(
            new ServerCall(player.Servers.Game, UserManager.I.UserData.Id, new ResponseBase()),
            id,
            [CommonItem.Of(CommonItemType.ConsumableItem, snack, 2)]
        );
        // On both visits he closes the bag without giving anything up. The second succeeds only if
        // the first neither emptied the box nor took it away.
        for (var visits = 0; visits < 2; visits++)
        {
            player.WaitForTown();
            Map.PlayerManager.SetPlayerPosition(place + new Vector3(2, 0, 1), false, true);
            player.Tap("あける");
            player.Tap("うけとる");
            player.WaitFor<UIMapItemList>();
            player.Step(60);
            player.GoBack(() => SceneObject.FindAny<UIMapItemList>() is null, "the walk");
        }
        player.WaitForTown();
        player.AssertNoErrors();
    }

    [Fact]
    public void Who_makes_room_for_a_box_out_of_the_water_gets_the_rest_and_fishes_on()
    {
        player.GoToTown();
        player.Step(60);
        var kind = MasterDataManager.I.FindConsumableItem(4000118)!;
        CommonItem[] left = [CommonItem.Of(CommonItemType.ConsumableItem, (int)kind.ConsumableItemId, 2)];
        var user = UserManager.I.UserData.Id;
        ServerBoxes.Keep(new ServerCall(player.Servers.Game, user, new ResponseBase()), "full", left);
        // Counts entries and not amounts: each piece of this kind is expected to have an entry of
        // its own.
        int Held() => UserManager.I.UserConsumeItemList!.Count(item => item.ConsumableItemId == kind.ConsumableItemId);
        var held = Held();
        // Stays null until the client calls OnComp, which is how whoever dropped the box learns
        // that the bag is done with.
        string[]? removed = null;
        Map.Dispatcher.Dispatch(
            MapTreasureBoxManager.ReceiveEvent.DropTreasureBox,
            new MapTreasureBoxManager.DropTreasureBoxParam
            {
                Treasure = new Treasure { UniqueId = "full", TreasureAppearanceType = TreasureAppearanceType.Normal },
                UnacquiredDropItems = left,
                OnComp = ids => removed = ids,
            }
        );
        player.Tap("うけとる");
        player.WaitFor<UIMapItemList>();
        player.Step(60);
        // A cell without a UserConsumableItem shows a thing that isn't in his bag yet, so this
        // picks one of the two that were left over.
        var lying = SceneObject.FindAll<UIMapConsumeItem>().First(item => item.UserConsumableItem is null);
        player.Tap(lying.Object.GetInChildren<Button>()!);
        player.LeaveChosen();

        // Of the two, one is given up and the other goes into the bag, so the count rises by one.
        // Both conditions are awaited together, as either may come first.
        player.WaitFor(() => removed is not null && Held() == held + 1, "what found room");
        player.AssertNoErrors();
    }
}
