/*
 * Plays quests from their last step to the thanks and on to what follows them: the next quest's
 * banner, the folding map and the arrow. Set writes a quest's progress on the server's side,
 * Choose makes a quest the destination, and Receive plays on until the thanks are shown and taken.
 * Server and client keep separate copies of the records, so a test sets progress before the room
 * is entered or hands the records to the client itself. Several tests end with a stretch of idle
 * steps, to prove that no thanks come twice.
 */
using Brevant;
using Brevant.Net;
using Desktop;
using LocalServers.Game;
using ServerCall = global::LocalServers.Game.Call;

namespace Tests.Game.Maps;

/// <summary>Whoever does a quest is thanked for it, wherever he did it.</summary>
public sealed class QuestThanksTests() : PlayedTests(part: 13)
{
    /// <summary>
    /// Ids of quests in the master data. Stairs (35) leads to AfterStairs (36), and the test about
    /// a quest's hours uses 36 too, under a name of its own.
    /// </summary>
    const int Sofa = 27,
        Boxes = 7,
        Posts = 25,
        Boots = 4,
        Stairs = 35,
        AfterStairs = 36;

    /// <summary>Opens a quest, and makes it the player's destination.</summary>
    internal static void Choose(Player player, int id)
    {
        // The quest is opened on the server's side without a request, so what the call gathered in
        // News has to be applied to the client by hand below.
        var call = player.Call();
        var quest = Quests.Open(call, Quests.Rule(call, id));
        // He sees it on the folding map, where he chooses it.
        call.News.OpenQuestLocations = null;
        UserManager.I.ApplyUserDataSet(call.News);
        Map.Dispatcher.Dispatch(
            MiniMapIconManager.Event.SetDestination,
            new MapDestination
            {
                Id = quest.UniqueId(),
                Title = quest.Title,
                Quest = quest,
                LatLng = quest.LatLng,
                LocationType = LocationSourceType.Quest,
            }
        );
        // The event goes to the client, so this waits until the server's side knows the choice as
        // well. A fresh call is made in each round to read it.
        player.WaitFor(() => Quests.Chosen(player.Call()) == id, "the choice");
    }

    /// <summary>Sets how far a quest is when the player comes.</summary>
    void Set(int quest, int amount, QuestStatus status = QuestStatus.NotClear) => Set(player, quest, amount, status);

    internal static void Set(Player player, int quest, int amount, QuestStatus status)
    {
        // The response given here is dropped, so the client hears nothing of the change. It has to
        // load the records later, or a test has to send them to it.
        new ServerCall(player.Servers.Game, player.Id, new ResponseBase()).Change(
            new UserQuest
            {
                QuestId = quest,
                ProgressAmount = amount,
                Status = status,
            }
        );
    }

    /// <summary>
    /// Reads the client's copy, not the server's. A quest without a record there makes the test
    /// fail with an exception.
    /// </summary>
    static QuestStatus StatusOf(int quest) => UserManager.I.FindUserQuest(quest)!.Status;

    void TakeThanks(int quest)
    {
        Receive(quest);
        player.WaitForTown();
    }

    /// <summary>
    /// Plays on from the room or the town until the thanks are on the screen, then takes them.
    /// `first` runs between the two, while the thanks still stand there untouched.
    /// </summary>
    void Receive(int quest, Action? first = null)
    {
        player.WaitFor(
            () =>
            {
                // Which of these buttons is there depends on where he is, so each is only tried:
                // the way out of the room, and the answers to questions that may come between.
                foreach (var answer in (string[])["おでかけ", "許可", "OK", "あとで"])
                    player.TryTap(answer);
                player.SkipStory();
                // The folding map can open by itself over the town, and has to be closed before
                // the thanks can come.
                if (player.Sees("歩いた日本"))
                    player.Press(Key.Escape);
                return SceneObject.FindAny<UIMapQuestResult>() is not null;
            },
            $"thanks for {quest}"
        );
        player.Step(90);
        album.Shoot(player, $"quest-{quest}");
        player.AssertScreen<UIMapQuestResult>($"town-thanks-{quest}");
        first?.Invoke();
        player.WaitFor(
            () =>
            {
                foreach (var answer in (string[])["うけとる", "OK", "とじる", "あとで"])
                    player.TryTap(answer);
                // Both are needed: the status can change while the screen is still there, and a
                // screen that is gone doesn't prove that the reward was taken.
                return StatusOf(quest) == QuestStatus.Received && SceneObject.FindAny<UIMapQuestResult>() is null;
            },
            $"the end of the thanks for {quest}"
        );
    }

    [Fact]
    public void A_quest_that_leads_to_another_one_says_so_for_a_moment_and_shows_where()
    {
        // The next one can be done only in the evening.
        player.Servers.Game.Clock.Now += TimeSpan.FromHours(6);
        // NotReceive means done but not yet thanked for, so entering the game is enough to bring
        // the thanks.
        Set(Stairs, 1, QuestStatus.NotReceive);
        player.EnterRoom();
        Receive(Stairs);
        player.WaitFor<UIMapQuestToastMessage>();
        // The banner must still stand after 60 steps and be gone after 300 more, so its end is
        // pinned between the two.
        player.Step(60);
        Assert.True(Map.NoticeManager.IsShowing, "the banner that names the next one is gone");
        album.Shoot(player, "banner");
        Assert.False(Map.PlayerManager.Chara!.EventCollider.Enabled, "an enemy feels him meanwhile");
        player.Step(5 * 60);
        Assert.Null(SceneObject.FindAny<UIMapQuestToastMessage>());
        // The signs on the map are told apart by their titles, so the title is looked up by the
        // quest's id first.
        var next = MasterDataOf(AfterStairs);
        MapMiniMapIconQuest? sign = null;
        player.WaitFor(
            () =>
                (sign = SceneObject.FindAll<MapMiniMapIconQuest>().Find(icon => icon.IconParam.Name == next))
                    is not null,
            "the sign of the next one on the folding map"
        );
        player.Step(120);
        album.Shoot(player, "next");
        // The place is a fraction of the screen. A sign at X .95 fails, as does one without a
        // place, because null doesn't match the pattern.
        var place = Reach.PlaceOf(sign!.Object.Get<Box>()!);
        Assert.True(place is { X: > .1f and < .9f, Y: > .1f and < .9f }, $"the sign is at {place}");
        player.WaitForTown();
        player.AssertNoErrors();

        string MasterDataOf(int quest) =>
            player.Servers.Game.Master.Quests.First(rule => rule.Quest.QuestId == quest).Quest.Title;
    }

    [Fact]
    public void Nobody_is_attacked_while_he_is_asked_about_the_nearest_quest()
    {
        player.EnterRoom();
        player.WaitFor(
            () =>
            {
                player.TryTap("おでかけ");
                return SceneObject.FindAny<MapQuestBalloon>() is not null && Map.EpisodeManager.MainEpisode is not null;
            },
            "the town"
        );
        var call = player.Call();
        // Gives the client the first open quest whose place is found. Without such a quest First
        // throws, and the test ends here rather than in a long wait.
        UserManager.I.ApplyUserDataSet(
            new UserDataSet
            {
                NearestQuestLocation = Quests
                    .Open(call)
                    .Select(rule => Quests.Location(call, rule))
                    .First(place => place.IsFound),
            }
        );
        player.WaitFor(
            () =>
            {
                // Repeated in each round until the question stands on the screen.
                Map.EpisodeManager.ResetDestination();
                return player.Sees("地図で見ますか");
            },
            "the question"
        );
        player.Step(60);
        Assert.False(Map.PlayerManager.Chara!.EventCollider.Enabled, "an enemy feels him");
        player.Press(Key.Escape);
        // The collider must come back once the question is closed, or he could walk on without
        // meeting any enemy.
        player.WaitFor(() => Map.PlayerManager.Chara.EventCollider.Enabled, "the walk");
        player.AssertNoErrors();
    }

    [Fact]
    public void When_a_quests_hours_are_over_the_arrow_leads_back_to_the_story()
    {
        const int shadows = 36;
        // He chooses the quest at 22:00 and stays away for an hour and a half. At 23:30 its hours
        // must be over, so the test rests on their ending between the two.
        player.Servers.Game.Clock.Now = player.Servers.Game.Clock.Now.Date.AddHours(22);
        player.GoToTown();
        player.WaitForTown();
        Choose(player, shadows);
        player.StayAway(TimeSpan.FromHours(1.5));
        player.WaitFor(() => player.Sees("目的地をはずしました"), "the end of its hours");
        player.Tap("OK");
        player.WaitForTown();
        player.WaitFor(() => Map.DestinationManager.MapDestination is { IsEpisode: true }, "the way back");
        player.AssertNoErrors();
    }

    /// <summary>One answer tells of both. Then he goes on with the story.</summary>
    [Fact]
    public void Where_new_quests_are_is_shown_after_the_thanks()
    {
        const int next = 1;
        player.GoToTown();
        // With a quest as his destination, the arrow's later return to the story is a change that
        // can be seen.
        Choose(player, Sofa);
        Set(Sofa, 1, QuestStatus.NotReceive);
        Set(next, 0);
        var call = player.Call();
        var done = new QuestDetailApi { Param = { QuestId = Sofa } };
        // The finished quest and the place of a new one reach the client in one data set, so it
        // has to settle by itself which to show first. The handler is attached before the request
        // is sent, so the answer can't be missed.
        done.OnSuccess += response =>
            UserManager.I.ApplyUserDataSet(
                new UserDataSet
                {
                    UserQuests = [.. Quests.Records(call)],
                    InAppNotificationList =
                    [
                        new() { Type = InAppNotificationType.ProgressQuest, Quest = response.Quest },
                    ],
                    OpenQuestLocations = [Quests.Location(call, Quests.Rule(call, next))],
                }
            );
        NetworkManager.I.Request(done);
        // While the thanks are shown the map must not be open. It has to open only after them.
        Receive(Sofa, () => Assert.Null(SceneObject.FindAny<UIMapMiniMap>()));
        player.WaitFor(() => Map.UIManager.Peak is UIMapMiniMap, "the map with the new quest");
        player.Step(120);
        player.GoBack(() => Map.UIManager.Peak is UIMapMain, "the walk");
        player.WaitForTown();
        player.WaitFor(() => Map.DestinationManager.MapDestination is { IsEpisode: true }, "the way on");

        // On the story's way they don't wait for its end.
        UserManager.I.ApplyUserDataSet(
            new UserDataSet { OpenQuestLocations = [Quests.Location(call, Quests.Rule(call, next))] }
        );
        player.WaitFor(() => Map.UIManager.Peak is UIMapMiniMap, "the map on the story's way");
        player.WaitForTown();
        Assert.True(Map.DestinationManager.MapDestination is { IsEpisode: true }, "the arrow is gone");
        // The same quest must not be celebrated again, although its data has been applied once
        // more around it.
        player.Step(200);
        Assert.Null(SceneObject.FindAny<UIMapQuestResult>());
        player.AssertNoErrors();
    }

    [Fact]
    public void Quests_are_celebrated_once_whether_done_at_home_on_the_way_or_at_a_box()
    {
        // Two quests are done and wait for thanks. The other two have a count of 2 and lack one
        // step: a single touched post and a single opened box finish them below.
        Set(Sofa, 1, QuestStatus.NotReceive);
        Set(Boots, 1, QuestStatus.NotReceive);
        Set(Boxes, 2);
        Set(Posts, 2);
        player.EnterRoom();
        Receive(Sofa);
        // While the robot still changes its legs, the impatient player presses the other button.
        Receive(Boots, () =>
        {
            player.Tap("うけとる");
            player.Tap("つける");
        });
        player.WaitForTown();
        // Proves that the legs are really worn, although both buttons were pressed one right after
        // the other.
        Assert.Equal("長ぐつのあし", UserManager.I.GetCurrentEquipment(EquipmentType.Leg)!.Name);

        // He is turning to where he walks.
        var robot = Map.PlayerManager.Chara!;
        // A slow turn away from the camera is under way when the thanks begin, so they have to
        // overrule it.
        robot.LookAt(robot.Transform.Position + Map.MainCamera.Transform.Forward * 100, speed: .1f, lockTime: 0);
        NetworkManager.I.Request(
            new MapGetMapGeneralTalkApi { Param = { MapGeneralTalkType = MapGeneralTalkType.TouchPost } }
        );
        Receive(Posts, () =>
        {
            // Height is left out, so only his heading counts. The product of two level unit
            // vectors is 1 when he faces the camera, and .9 allows about 26 degrees to either
            // side.
            var toCamera = (Map.MainCamera.Transform.Position - robot.Transform.Position) with { Y = 0 };
            Assert.InRange(Vector3.Dot(robot.RotateRoot!.Forward, toCamera.Unit()), .9f, 1);
        });
        player.WaitForTown();

        player.JumpTo(new LatLng(35.78, 139.4));
        player.WaitFor(() => Map.EntityManager.TreasureBoxListener.AllTreasures.Count > 0, "a treasure box");
        player.Step(30);
        var box = Map.EntityManager.TreasureBoxListener.AllTreasures.Values.First();
        // The offset (2, 0, 1) puts him about 2.2 units from the box, near enough for its button
        // to appear.
        Map.PlayerManager.SetPlayerPosition(box.Transform.Position + new Vector3(2, 0, 1), false, true);
        player.Tap("あける");
        player.WaitFor<UIMapTreasureBox>();
        player.Step(60);
        // This takes what was in the box. The thanks for the quest come after it, on a screen of
        // their own.
        player.Tap("うけとる");
        TakeThanks(Boxes);

        player.Step(300);
        Assert.Null(SceneObject.FindAny<UIMapQuestResult>());
        player.AssertHeard(SoundId.SE.MapQuestClear, SoundId.SE.MapQuestClearItemGet);
        player.AssertNoErrors();
    }
}
