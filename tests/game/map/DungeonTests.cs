/*
 * Walks the robot into dungeons and checks what it meets there, what it takes away and how it
 * comes out again. An entrance lets in only who walks, so Enter, GoToBoss and the altar's GoInto
 * all end in Dungeoneer.Enter, which makes the last steps with the stick. Inside is null in the
 * town, and the waits on it mark the way in and out. Enemies and boxes are read from
 * Map.EntityManager on both sides, so a check of them speaks only of the side where the robot
 * stands at that moment.
 */
using Brevant;
using Brevant.Net;
using Country;
using Desktop;
using LocalServers.Game;
using LocalServers.Tables;

namespace Tests.Game.Maps;

/// <summary>Into a dungeon and out again.</summary>
public sealed class DungeonTests : PlayedTests
{
    /// <summary>
    /// Asked anew at each read, so a wait on it notices the change.
    /// </summary>
    static MapDungeonInside? Inside => Dungeoneer.Inside;

    /// <summary>Those of festivals tell in a window how long they stay.</summary>
    static MapDungeon? Find(LocationSourceType kind = LocationSourceType.NamedArea) =>
        SceneObject.FindAll<MapDungeon>().Find(found => found.Data.LocationSourceType == kind && !found.Data.IsLimited);

    /// <summary>The robot stands a few steps before an entrance, and walks in.</summary>
    MapDungeon Enter(LocationSourceType kind = LocationSourceType.NamedArea)
    {
        player.WaitForTown();
        player.WaitFor(() => Find(kind) is not null, "an entrance");
        var entrance = Find(kind)!;
        // whoever is put into it by something else stays outside
        Map.PlayerManager.SetPlayerPosition(entrance.Transform.Position, false, false);
        // Time enough for an entrance to take him in by mistake: he was put right on it, and must
        // still be outside afterwards.
        player.Step(60);
        Assert.Null(Inside);
        // Nobody is looking for the others.
        Assert.Equal(kind == LocationSourceType.QuestNamedArea, entrance.Object.Find("Glow")!.Active);
        album.Shoot(player, "entrance");
        Dungeoneer.Enter(player, entrance);
        album.Shoot(player, "inside");
        return entrance;
    }

    [Fact]
    public void The_robot_walks_into_a_dungeon_and_comes_out_before_its_entrance()
    {
        player.EnterRoom();
        var entrance = Enter();
        // Taken right after Enter, before anything in the dungeon is moved, picked up or
        // destroyed.
        player.AssertHolds("town-rest-dungeon", AtRest.Facts);
        player.AssertReads<UIMapMain>("寄り道のダンジョン");
        Assert.NotEmpty(Map.EntityManager.TreasureBoxListener.AllTreasures);
        Assert.NotEmpty(Map.EntityManager.EnemyManager.AllEnemies);
        var thing = SceneObject.FindAll<global::MapItem>().First();
        var kind = (int)thing.Data.Items[0].ItemId;
        var held = UserManager.I.GetItemAmount(kind);
        // Without enemies no battle can begin on the way to the item, and the count in the bag can
        // only rise by what lay there.
        Map.EntityManager.EnemyManager.DestroyAll();
        Map.PlayerManager.SetPlayerPosition(thing.Transform.Position, false, true);
        player.WaitFor(() => UserManager.I.GetItemAmount(kind) > held, "what lay there in the bag");
        // Kept now, because Inside is null once he has left. The shop is put on this very point
        // further down.
        var entry = Inside!.EntryPoint.Position;
        Leave();
        album.Shoot(player, "outside");
        Assert.InRange((Map.PlayerManager.PlayerPos - entrance.Transform.Position).Length(), 5, 31);

        // Town and dungeon lie in the same space. Neither reaches into the other.
        player.WaitFor(() => SceneObject.FindAny<MapFacilityBehavior>() is not null, "a shop");
        // The shop of the town now stands where the robot comes in. If shops still worked inside,
        // its button for entering would show after the next visit begins.
        SceneObject.FindAny<MapFacilityBehavior>()!.Transform.Position = entry;
        Dungeoneer.Enter(player, entrance);
        Assert.False(player.Sees("中にはいる"), "a shop of the town is open in the dungeon");
        Assert.NotEmpty(Map.EntityManager.EnemyManager.AllEnemies);
        Leave();
        player.AssertNoErrors();
    }

    [Fact]
    public void A_finger_that_stays_on_the_stick_steers_on_inside_and_outside_again()
    {
        player.GoToTown();
        player.WaitFor(() => Find() is not null, "an entrance");
        var gate = Find()!.Transform.Position;
        Map.EntityManager.EnemyManager.DestroyAll();
        // Five units before the gate as the camera looks, so that pushing the stick straight up
        // leads into it. Only the height is taken out of the direction and its length isn't
        // restored: if the flat part is 0.8 long, he stands four units away.
        Map.PlayerManager.SetPlayerPosition(gate - 5 * Map.MainCamera.Transform.Forward with { Y = 0 }, false, false);
        player.Step(60);
        // The finger stays down from here until LetGo near the end. Every step between, through
        // both changes of place, has to work with this one touch.
        player.Hold(SceneObject.FindAny<UIMapMoveButton>()!.Box, new Vector2(0, 20));
        player.WaitFor(() => Inside is not null, "the inside");
        WalkFrom(Inside!.EntryPoint.Position);
        player.Press(Key.Escape);
        player.WaitFor(() => Inside is null, "the way out");
        WalkFrom(Map.PlayerManager.PlayerPos);
        // It may point at the entrance.
        var stick = SceneObject.FindAny<UIMapMoveButton>()!;
        // The way to the gate turns as he walks, so the stick is aimed anew every six steps,
        // twenty times. The offset is what is still lacking to the wanted place: with the stick at
        // (0, 20) and the goal at (0, 30), it is (0, 10).
        for (var i = 0; i < 20; i++)
        {
            var way = Map.MainCamera.Transform.DirectionToLocal(gate - Map.PlayerManager.PlayerPos);
            player.Hold(stick.Box, 30 * Vector2.Normalize(new Vector2(way.X, way.Z)) - stick.CurrentPos);
            player.Step(6);
        }
        // The stick stays where it was aimed last. He has just come out, and an entrance that he
        // merely walks against mustn't take him in again.
        player.Step(300);
        Assert.Null(Inside);

        // It comes up again where he walks.
        var data = SceneObject.FindAll<MapDungeon>().MinBy(one => Vector3.Distance(one.Transform.Position, gate))!.Data;
        // The hours are kept, then moved to a span that begins in two hours, so that the dungeon
        // is closed now. After sixty steps he is put 1.5 units beside the gate and the old hours
        // return, which lets the entrance come up next to a robot that is already there.
        var hours = (data.AppearStartAt, data.AppearEndAt);
        (data.AppearStartAt, data.AppearEndAt) = (
            TimeManager.I.CurrentTime.AddHours(2),
            TimeManager.I.CurrentTime.AddHours(3)
        );
        player.Step(60);
        Map.PlayerManager.SetPlayerPosition(gate + new Vector3(1.5f, 0, 0), false, false);
        (data.AppearStartAt, data.AppearEndAt) = hours;
        // Up and down by turns, 12 and then -12, so that he is walking all the time but stays near
        // the gate.
        for (var i = 0; i < 10; i++)
        {
            player.Hold(stick.Box, new Vector2(0, i % 2 == 0 ? 12 : -12) - stick.CurrentPos);
            player.Step(6);
        }
        Assert.Null(Inside);
        player.LetGo();
        player.AssertNoErrors();

        // The start is a value taken at the call, so the distance is measured from where he stood
        // then, even when PlayerPos was passed.
        void WalkFrom(Vector3 start) =>
            player.WaitFor(() => (Map.PlayerManager.PlayerPos - start).Length() > 2, "steps");
    }

    /// <summary>
    /// Leaves by the button on the screen. The robot is back on the map before Inside becomes null,
    /// and the enemies are checked in between: those of the dungeon must be gone by the time he
    /// stands outside. The steps at the end let the town settle before the caller goes on.
    /// </summary>
    void Leave()
    {
        player.Tap(SceneObject.FindByName("m_EscapeButton")!.Get<Button>()!);
        player.WaitFor(
            () => Map.PlayerManager.GetCondition() == MapPlayerManager.Condition.MAP,
            "the robot before the entrance"
        );
        Assert.Empty(Map.EntityManager.EnemyManager.AllEnemies);
        player.WaitFor(() => Inside is null, "the way out");
        player.Step(120);
    }

    /// <summary>
    /// Opens a quest on the server, enters its dungeon and returns its BOSS, who is known by the
    /// quest's number at his place. The rule is chosen by a function because choosing needs the
    /// Call that is made here. The jump ends 0.0003 degrees north of the quest, about 33 metres,
    /// near enough for its entrance to appear.
    /// </summary>
    MapEnemy GoToBoss(Func<Call, QuestRule> choose)
    {
        player.EnterRoom();
        var call = new Call(player.Servers.Game, player.Id, new ResponseBase());
        var quest = Quests.Open(call, choose(call));
        player.WaitForTown();
        player.JumpTo(new LatLng(quest.Latitude + 0.0003, quest.Longitude));
        Enter(LocationSourceType.QuestNamedArea);
        MapEnemy? boss = null;
        player.WaitFor(
            () =>
                (
                    boss = Map.EntityManager.EnemyManager.AllEnemies.Values.FirstOrDefault(enemy =>
                        enemy.SpawnLocation.QuestId == quest.QuestId
                    )
                )
                    is not null,
            "the BOSS"
        );
        return boss!;
    }

    [Fact]
    public void The_BOSS_of_a_quest_waits_in_a_dungeon_of_his_own()
    {
        var clock = player.Servers.Game.Clock;
        // Set before the dungeon is entered, so that it is drawn at night from the start. Only the
        // hour changes: 14:30 becomes 23:00 on the same day.
        clock.Now = clock.Now.Date.AddHours(23);
        var boss = GoToBoss(Quests.First);
        Assert.Equal(Daytime.Night, Drawing.Daytime);
        Map.PlayerManager.LookTo(boss.Pos);
        // The camera was turned to the BOSS, so his sign must be in the middle part of the screen,
        // between 0.3 and 0.7 of its width. A sign with a scale of zero doesn't count as shown.
        player.WaitFor(
            () =>
                SceneObject.FindAny<UI3DMapQuestBalloon>()?.Object.GetInChildren<Image>()
                    is { Transform.LocalScale.X: > 0 } sign
                && Reach.PlaceOf(sign.Box).X is > .3f and < .7f,
            "a sign over the BOSS"
        );
        // A ticket leads out as well.
        player.JumpTo(new LatLng(35.681, 139.767));
        player.WaitForTown();
        album.Shoot(player, "ticket");
        player.AssertNoErrors();
    }

    [Fact]
    public void Who_beats_the_BOSS_of_a_quest_gets_what_he_guarded_and_is_led_out()
    {
        // Any quest with a BOSS except the first one, which the test above already plays.
        var boss = GoToBoss(call =>
            call.Master.Quests.First(rule => rule.Deed == Deed.DefeatBoss && rule != Quests.First(call))
        );
        Map.PlayerManager.SetPlayerPosition(boss.Pos + new Vector3(1, 0, 0), false, false);
        player.WaitFor(() => Map.ShootingManager.CurrentStatus.IsPlaying, "the battle");
        Fight.Beat(player, album, 200);
        player.WaitFor(
            () =>
            {
                // Which windows come, and in which order, isn't fixed here, so each round tries
                // every answer. The place of the box is checked in each round too, from the moment
                // it appears, and not only when the wait is over.
                foreach (var answer in (string[])["うけとる", "つぎへ", "OK", "あとで"])
                    player.TryTap(answer);
                if (Boxes.FirstOrDefault() is { } box)
                    Assert.True(
                        Vector3.Distance(box.Transform.Position, Map.PlayerManager.PlayerPos) > 1.6f,
                        "the robot stands in the box"
                    );
                return Player.IsWalking && Boxes.Any() && !SceneObject.FindAny<UIMapQuestResult>().Exists();
            },
            "the treasure"
        );
        player.Step(120);
        album.Shoot(player, "guarded");
        OpenTreasure();
        // Nobody taps the way out here: opening the box is enough to end a quest's dungeon. In an
        // ordinary one he stays inside after it.
        player.WaitFor(() => Inside is null, "the way out");
        // The dungeon lies beneath a station, to which another quest leads.
        player.WaitFor(
            () =>
            {
                player.TryTap("うけとる");
                return Player.IsWalking && !SceneObject.FindAny<UIMapQuestResult>().Exists();
            },
            "the walk"
        );
        player.WaitFor(() => player.HasHeard(SoundId.SE.MapDungeonDisappear), "the end of the dungeon");
        player.AssertNoErrors();
    }

    static IEnumerable<MapTreasureBox> Boxes => Map.EntityManager.TreasureBoxListener.AllTreasures.Values;

    /// <summary>
    /// Walks against the first box and opens it. He starts two units before its front and pushes
    /// towards it for thirty steps, yet must end between 1.7 and 2.5 units away: the box stops him,
    /// and from there it can still be opened. The caller needs a box to exist already.
    /// </summary>
    void OpenTreasure()
    {
        var box = Boxes.First();
        Map.PlayerManager.SetPlayerPosition(box.Transform.Position + box.Transform.Forward * 2, false, false);
        player.Step(60);
        // Seen from the camera, X is to the right and Z is ahead, which become the two axes of the
        // stick.
        var way = Map.MainCamera.Transform.DirectionToLocal(box.Transform.Position - Map.PlayerManager.PlayerPos);
        player.Hold(SceneObject.FindAny<UIMapMoveButton>()!.Box, 20 * Vector2.Normalize(new Vector2(way.X, way.Z)));
        player.Step(30);
        player.LetGo();
        player.Step(2);
        Assert.InRange(Vector3.Distance(box.Transform.Position, Map.PlayerManager.PlayerPos), 1.7f, 2.5f);
        player.Tap("宝箱をあける");
        player.WaitFor(() => player.Sees("うけとる"), "what was in it");
        album.Shoot(player, "treasure");
        player.Tap("うけとる");
    }

    [Fact]
    public void Who_has_beaten_all_and_opened_the_treasure_goes_out_when_he_likes()
    {
        player.EnterRoom();
        Enter();
        // No robot rests in a dungeon, however tired it is.
        player.SetStrength(0);
        // Begun without strength and left at once, to get back to the walk while still tired. The
        // strength is restored afterwards for the battles that follow.
        MeetNext();
        player.Step(60);
        player.Press(Key.Escape);
        player.WaitFor(() => player.Sees("km/h"), "the walk");
        player.Step(60);
        Assert.True(Player.IsWalking, "it waits for a tent");
        player.SetStrength(100);
        player.WaitForTown();
        // Only with drawing the game is as slow as the server expects of a battle.
        if (!Album.IsOpen)
            Map.EntityManager.EnemyManager.DestroyAll();
        var all = Map.EntityManager.EnemyManager.AllEnemies;
        // Counts down from the number at the start, while `all` shows who is still there. With
        // three enemies there may be three battles; if one is left after them, `left` is 0 and the
        // check fails instead of fighting forever. Without drawing `all` is empty, and the loop
        // doesn't run.
        for (var left = all.Count; all.Count > 0; left--)
        {
            Assert.True(left > 0, "who was beaten came back");
            MeetNext();
            Fight.Film(player, album, 60, 30);
            Fight.Win(player, album, 200);
            player.WaitForTown();
        }
        OpenTreasure();
        player.WaitForTown();
        Assert.NotNull(Inside);
        player.AssertNoErrors();

        void MeetNext()
        {
            var enemy = Map.EntityManager.EnemyManager.AllEnemies.Values.First();
            Map.PlayerManager.SetPlayerPosition(enemy.Pos + new Vector3(1, 0, 0), false, false);
            player.WaitFor(() => Map.ShootingManager.CurrentStatus.IsPlaying, "the battle");
        }
    }

    [Fact]
    public void An_altar_says_what_it_waits_for_and_thanks_before_its_quest_ends()
    {
        var servers = player.Servers.Game;
        // Other months have other dungeons.
        servers.Clock.Now = new DateTime(2026, 12, 26, 12, 0, 0);
        var call = new Call(servers, player.Id, new ResponseBase());
        // He has never stood before one.
        player.Forget(DividedTutorialFlag.OrbQuestTouchAltar);
        player.EnterRoom();
        Quests.Open(call, call.Master.Quests.First(rule => rule.Deed == Deed.DeliverStone));
        player.WaitForTown();
        var altar = Altars(call).First();
        // The nearest search is made around the altar, not around the robot. A dungeon without an
        // altar must hold nothing but stone boards in its boxes while this quest is open, since
        // the altar asks for them.
        var other = global::LocalServers
            .Game.Surroundings.Dungeons.Around(Globe.ToSpot(altar.Latitude, altar.Longitude), call.Now, 9000)
            .First(dungeon => !global::LocalServers.Game.Altars.StandsIn(dungeon.Dice));
        Assert.All(DungeonVisit.Begin(call, other).Treasures(call), box =>
            Assert.Equal(TreasureAppearanceType.StoneBoard, box.TreasureAppearanceType)
        );

        GoInto(altar);
        player.WaitFor(() => player.Sees("大きな、石の台"), "what is said of the altar");
        album.Shoot(player, "altar");
        TouchAltar();
        player.WaitFor(() => player.Sees("台の上が、空いています"), "what the altar waits for");
        // The first visit ends with empty hands. Only then are the boards given, so that the same
        // altar is seen both waiting and satisfied.
        Leave();

        const int board = 15000004;
        call.Give(CommonItem.Of(CommonItemType.Item, board, 3));
        GoInto(altar);
        TouchAltar();
        player.Tap("はい");
        player.Step(150);
        Assert.False(player.Sees("とどける"), "the altar still waits");
        album.Shoot(player, "brought");
        // The three sayings are awaited in this order, one after the other, and all come before
        // the reward can be taken.
        foreach (var words in (string[])["はまりました", "そろいました", "四枚です"])
        {
            player.WaitFor(() => player.Sees(words), words);
            album.Shoot(player, "said");
        }
        player.Tap("うけとる");
        player.WaitForTown();
        player.AssertHeard(SoundId.SE.DungeonStoneBoardEstablish);
        player.AssertNoErrors();

        void GoInto(NamedAreaCommon area)
        {
            // Looked up again at each call, as the jump may bring the entrance only after some
            // time. A dungeon without a named area gives null here and never matches.
            MapDungeon? Entrance() =>
                SceneObject
                    .FindAll<MapDungeon>()
                    .FirstOrDefault(found => found.Data.NamedArea?.Id == area.NamedArea.Id);

            player.JumpTo(new LatLng(area.Latitude + 0.0003, area.Longitude));
            player.WaitFor(() => Entrance() != null, "the entrance");
            player.WaitForTown();
            Dungeoneer.Enter(player, Entrance()!);
        }

        // Hides the method of the same name within this test. It first waits until all talk is
        // over, and looks for errors before going out rather than after.
        void Leave()
        {
            player.WaitForTown();
            player.AssertNoErrors();
            player.Tap(SceneObject.FindByName("m_EscapeButton")!.Get<Button>()!);
            player.WaitFor(() => Inside == null, "the way out");
            player.WaitForTown();
        }

        void TouchAltar()
        {
            // The altar appears once all has been said.
            player.WaitFor(() => SceneObject.FindByName("DeliveryPoint") != null, "the altar's place");
            var place = SceneObject.FindByName("DeliveryPoint")!.Transform.Position;
            // The walk ends when the button shows, not at a fixed distance, so the tap below
            // always finds it.
            Dungeoneer.WalkTo(player, place, () => player.Sees("とどける"), "the altar");
            album.Shoot(player, "before-altar");
            player.Tap("とどける");
        }
    }

    /// <summary>The dungeons with an altar that are open at this hour, the nearest first.</summary>
    static IEnumerable<NamedAreaCommon> Altars(Call call)
    {
        const double near = 9000;
        var (latitude, longitude) = (Map.PlayerManager.PlayerPosToLatLng.Lat, Map.PlayerManager.PlayerPosToLatLng.Lng);
        var here = Globe.ToSpot(latitude, longitude);
        // The nearest dungeon comes first, and the later steps keep that order. Around each one
        // the server may name several areas, of which only the dungeon's own is kept, by its
        // number. An area whose start and end differ, say 10:00 and 12:00, is left out.
        return from dungeon in global::LocalServers.Game.Surroundings.Dungeons.Around(here, call.Now, near)
            orderby (dungeon.At - here).Length
            from area in Dungeons.Around(call, dungeon.At)
            where area.NamedArea.Id == Dungeons.IdOf(dungeon) && area.AppearStartAt == area.AppearEndAt
            where area.DungeonGimmickType == DungeonGimmickType.Altar
            select area;
    }
}
