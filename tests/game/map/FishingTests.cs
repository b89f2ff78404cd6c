/*
 * Plays fishing at a pond through the real screens: aiming, a bite, pulling in time or too late, a
 * battle, and what follows. A test may first call SetRod, which has to precede entering the game,
 * then Begin, which walks to the pond and ends in the aiming state, then Throw, which ends at the
 * bite. From there the test itself decides whether to pull, to wait, or to make the server refuse
 * or dawdle. The checks on the float, the camera and the fish read the live map, so they need the
 * state that Begin leaves behind.
 */
using Brevant;
using Brevant.Net;

namespace Tests.Game.Maps;

/// <summary>A rod, a pond, and patience.</summary>
public sealed class FishingTests() : PlayedTests(part: 11)
{
    /// <summary>
    /// The key by which SetRod finds the rod in the server's store, and the first test finds it in
    /// the client's list.
    /// </summary>
    const int Rod = 4000118;

    /// <summary>
    /// Read through Map at each use, so a condition that is asked again and again sees the present
    /// state.
    /// </summary>
    static MapFishingManager Fishing => Map.FishingManager;

    /// <summary>The shore of a pond in a park.</summary>
    internal static readonly LatLng Pond = new(35.6973861, 139.7474349);

    /// <summary>
    /// Returns once a fish is in the list; AssertJoins relies on that when it takes the first one.
    /// </summary>
    void GoToPond()
    {
        player.GoToTown();
        player.Step(60);
        player.JumpTo(Pond);
        player.WaitFor(() => Map.EntityManager.FishManager.FishList.Count > 0, "fish");
    }

    /// <summary>
    /// Ends in the Ready state with the aim over water, so that Throw can follow at once. The rod
    /// has to have a use left, or there is nothing to choose.
    /// </summary>
    void Begin()
    {
        GoToPond();
        player.WaitFor(() => Fishing.CanFishing, "a chance to fish");
        player.Step(30);
        album.Shoot(player, "pond");
        player.Tap("つり");
        player.WaitFor(() => player.Sees("使う"), "the only rod");
        player.Step(30);
        player.Tap("使う");
        player.WaitFor(() => Fishing.Current == MapStateMainFishing.SubState.Ready, "the robot with its rod");
        player.Step(40);
        album.Shoot(player, "aim");
        // The pattern is also true when no such object is found, so a missing blocker counts as
        // water just like an inactive one.
        player.WaitFor(() => SceneObject.FindByName("m_ButtonBlocker") is not { Active: true }, "water below the aim");
        player.AssertReads<UIMapFishing>("竹のつりざお", "ねらって", "なげる");
        Assert.Null(SceneObject.FindAny<UI3DMapDestinationBalloon>()); // nothing hangs over the water
        player.AssertHolds("town-rest-fishing", AtRest.Facts);
    }

    /// <summary>Sets how many fish his rod still holds. Call it before he has entered the game.</summary>
    void SetRod(int uses)
    {
        // This changes the server's record, not the client's. Single fails unless the player holds
        // exactly one record of this rod, so a changed starting bag shows up here.
        var store = player.Servers.Game.Store;
        var rod = store.All<UserConsumableItem>(player.Id).Single(item => item.ConsumableItemId == Rod);
        rod.UsageNum = uses;
        store.Save(player.Id, rod, rod.UserConsumableItemId);
    }

    /// <summary>Throws the line, and waits until a fish bites.</summary>
    void Throw()
    {
        // Needs the throw button on the screen: after Begin, or once an earlier fish has been
        // dealt with.
        player.Tap("なげる");
        player.Step(40);
        album.Shoot(player, "throw");
        player.WaitFor(() => player.Sees("きた！"), "a bite");
        // Kept short, because a bite that nobody answers turns into a miss; a caller that wants
        // the fish still has to pull.
        player.Step(3);
        album.Shoot(player, "bite");
    }

    [Fact]
    [Trait("Run", "quick")]
    public void A_fish_that_bites_is_caught_by_who_pulls_in_time()
    {
        SetRod(uses: 5);
        Begin();
        // Aiming is checked before the throw, while the stick still moves the float.
        AssertAims();
        AssertJoins();
        Throw();
        var bait = SceneObject.FindAny<MapFishingCursor>()!.Transform;
        // Taken before the pull: the fish nearest to the float is held here so that its
        // disappearance can be checked afterwards.
        var bitten = Map.EntityManager.FishManager.GetNearlyFish(bait.Position)!;
        // He has looked round meanwhile.
        Map.Dispatcher.Dispatch(global::Map.Controller.CharacterMoveInput.Event.CameraAutoRotate, 150f);
        player.Tap("ひく");
        player.Step(45);
        Assert.False(bitten.Exists(), "the fish swims on in the water");
        // What the home has to tell, such as a live that begins, waits until he has fished enough.
        const string news = "ベルが鳴っています";
        // The notice arrives in the middle of the fight. It has to stay unseen through the catch
        // and up to the next throw, and to appear once he goes back.
        Map.Dispatcher.Dispatch(
            NoticeController.ReceiveEvent.Open,
            new NoticeController.Param(
                NoticeController.Type.CommonDialog,
                new CommonDialog
                {
                    Id = "bell",
                    Title = "",
                    Message = news,
                }
            )
        );
        album.Shoot(player, "fight");
        player.WaitFor(() => Fishing.Current == MapStateMainFishing.SubState.End, "the catch");
        player.Step(60);
        album.Shoot(player, "catch");
        var rod = UserManager.I.UserConsumeItemList!.First(item => item.ConsumableItemId == Rod);
        // One catch costs one use: 5 - 1 = 4. The segments counted below have to show the same
        // number.
        Assert.Equal(4, rod.UsageNum);
        // The tap is tried at each look, because the catch has to be accepted before the throw
        // button comes back.
        player.WaitFor(
            () =>
            {
                player.TryTap("うけとる");
                return player.Sees("なげる");
            },
            "the next throw"
        );
        player.Step(180);
        AssertLooksAtFloat();
        Assert.Equal(
            4,
            SceneObject
                .FindAny<UIMapItemDurability>()!
                .Object.GetAllInChildren<Image>()
                .Count(part => part.Object.Name == "m_Segment")
        );
        // Has to be asked before going back, since that is what releases the news.
        Assert.False(player.Sees(news));
        player.GoBack(() => player.Sees(news), "the news after it");
        player.WaitForTown();
        player.AssertHeard(
            SoundId.SE.MapFishingThrow,
            SoundId.SE.MapFishingLanding,
            SoundId.SE.MapEnemyNotice,
            SoundId.SE.MapFishingFighting,
            SoundId.SE.MapFishingCatchFish
        );
        player.AssertNoErrors();
    }

    /// <summary>The camera looks from the robot towards the place of the next throw.</summary>
    static void AssertLooksAtFloat()
    {
        // Heights are dropped, so the slope of the view doesn't count. The dot product of two unit
        // vectors is the cosine of the angle between them: .97 allows about 14 degrees, and 1.01
        // leaves room for rounding.
        var way = SceneObject.FindAny<MapFishingCursor>()!.Transform.Position - Map.PlayerManager.PlayerPos;
        var view = Map.MainCamera.Transform.Forward;
        Assert.InRange(Vector3.Dot((way with { Y = 0 }).Unit(), (view with { Y = 0 }).Unit()), .97f, 1.01f);
    }

    /// <summary>A fish that comes after a catch swims up to others.</summary>
    void AssertJoins()
    {
        // The count is copied but the list is not: the wait looks at this same list again and
        // needs the manager to add to it in place.
        var fish = Map.EntityManager.FishManager.FishList;
        var (count, place) = (fish.Count, fish[0].Transform.Position);
        Map.Dispatcher.Dispatch(
            MapFishManager.ReceiveEvent.AddFish,
            new MapFishManager.AddFishParam([new() { FishShadowSize = FishShadowSize.Small, Amount = 1 }], place)
        );
        player.WaitFor(() => fish.Count > count, "one more fish");
    }

    /// <summary>The float goes where the stick points, as seen by the player, and back.</summary>
    void AssertAims()
    {
        // The transform is kept and its position read anew, so start is the old place and
        // place.Position the present one.
        var place = SceneObject.FindAny<MapFishingCursor>()!.Transform;
        var stick = SceneObject.FindByName("m_CursorHandler")!.Get<Box>()!;
        var (start, right) = (place.Position, Map.MainCamera.Transform.Right);
        player.Drag(stick, new Vector2(40, 0), () => player.Step(20));
        var way = (place.Position - start) with { Y = 0 };
        // A cosine of .8 lets the float stray by about 37 degrees from the camera's right.
        Assert.True(Vector3.Dot(way.Unit(), right) > .8f, $"it went {way}, the right is {right}");
        player.Step(20);
        // Without the stick the float has to stay put. Its height is set to that of start, because
        // way has none.
        Assert.Equal(0, Vector3.Distance(start + way, place.Position with { Y = start.Y }), .001f);
        player.Drag(stick, new Vector2(-40, 0), () => player.Step(20));
        // It needn't reach the start exactly: if it went 3 away, anything nearer than 3 passes.
        Assert.True(Vector3.Distance(place.Position, start) < way.Length(), "it doesn't come back");
    }

    [Fact]
    public void After_a_fish_that_the_server_refused_others_bite()
    {
        Begin();
        Throw();
        // Set after the bite, so that the refusal meets the pull and nothing before it.
        player.MakeTrouble("""{ "path": "/api/fishing/pull", "error": 1 }""");
        player.Tap("ひく");
        player.WaitFor(
            () =>
            {
                player.TryTap("OK");
                return player.Sees("なげる");
            },
            "the next throw"
        );
        player.Step(30);
        // Throw fails unless a fish bites, so this second call is the proof that fishing goes on.
        Throw();
    }

    [Fact]
    public void A_server_that_is_slow_after_a_missed_fish_leaves_the_next_throw_alone()
    {
        Begin();
        Throw();
        player.MakeTrouble("""{ "path": "/api/fishing/fail", "late": 3000 }""");
        // Nobody pulls, so the fish is missed. The late answer to that miss is still under way
        // when the next line is thrown.
        player.WaitFor(() => player.Sees("なげる"), "the next throw");
        Throw();
        player.Tap("ひく");
        player.WaitFor(() => Fishing.Current == MapStateMainFishing.SubState.End, "the catch");
        player.AssertHeard(SoundId.SE.MapFishingMiss);
        player.AssertNoErrors();
    }

    [Fact]
    public void Who_has_lost_his_last_rod_with_a_fish_changes_his_robot_at_once()
    {
        SetRod(uses: 1);
        Begin();
        Throw();
        // The missed fish takes the single use, so the walk comes back without anybody leaving the
        // pond.
        player.WaitFor(() => Player.IsWalking, "the walk");
        player.Follow("#m_PauseButton きせかえ");
        player.WaitFor<UIMapCustomMenu>();
        player.GoBack(() => Map.UIManager.Peak is UIMapMain, "the walk");
        player.WaitForTown();
        player.AssertNoErrors();
    }

    [Theory]
    [InlineData(5, "なげる")]
    [InlineData(1, "さおが、おれた")]
    public void Who_has_fought_with_his_catch_fishes_on_as_long_as_his_rod_holds(int uses, string next)
    {
        // This is the last fish that somebody has asked for. He thanks when the robot walks again.
        const int fiveFish = 20;
        QuestThanksTests.Set(player, fiveFish, 4, QuestStatus.NotClear);
        SetRod(uses);
        Begin();
        // The story looks for a gift in the water: somebody who fights has swallowed it.
        var master = player.Servers.Game.Master;
        var part = UserManager.I.MainEpisode!.MainEpisodeId;
        var episode = master.Story.First(known => known.Episode.MainEpisodeId == part).Episode;
        // Changed before the throw, so that the pull ends in a battle and not in a plain catch.
        episode.ClearConditionType = ClearConditionType.CompleteGiftItemByFishing;
        episode.CollectGiftItemSetList = [new() { ItemId = (uint)master.Tables.GiftItemList[0].Id }];
        Throw();
        player.Tap("ひく");
        // Both waits are needed: before the battle starts, "not playing" is true already.
        player.WaitFor(() => Map.ShootingManager.CurrentStatus.IsPlaying, "the battle");
        player.WaitFor(() => !Map.ShootingManager.CurrentStatus.IsPlaying, "the end of its patience");
        // With 5 uses the rod survives and offers the next throw; with 1 it breaks.
        player.WaitFor(() => player.Sees(next), "what follows");
        // The thanks have to wait as long as he is still at the pond.
        Assert.Null(SceneObject.FindAny<UIMapQuestResult>());
        SaveData.I.Map.SetPlayRadio(true);
        player.WaitFor(
            () => SoundManager.I.IsBgmPlaying() && SoundManager.I.GetBgmId() == SoundId.BGM.MapRadioTalkBGM,
            "the radio's tune"
        );
        // A broken rod ends the fishing by itself; with a whole one he has to leave.
        if (uses > 1)
            player.GoBack(() => !Fishing.DuringFishing, "the end of fishing");
        player.WaitFor<UIMapQuestResult>();
        player.WaitFor(
            () =>
            {
                // The thanks may take several cards, so whichever of these buttons is there gets
                // tapped until the result has gone.
                foreach (var answer in (string[])["うけとる", "OK", "とじる"])
                    player.TryTap(answer);
                return SceneObject.FindAny<UIMapQuestResult>() is null;
            },
            "their end"
        );
        player.WaitForTown();
        player.AssertNoErrors();
    }

    [Fact]
    public void Who_sees_his_first_fish_gets_a_rod_and_a_lesson()
    {
        player.EnterRoom();
        player.Forget(DividedTutorialFlag.StartFishingEpisode, DividedTutorialFlag.FirstFishing);
        // Counted before the pond, so that the wait below passes at exactly one rod more.
        var rods = UserManager.I.GetConsumableItemAmount(ItemEffectType.Fishing);
        GoToPond();
        player.WaitFor<UIImageDialog>();
        player.Step(30);
        album.Shoot(player, "lesson");
        player.Tap("OK");
        player.WaitFor(
            () => UserManager.I.GetConsumableItemAmount(ItemEffectType.Fishing) == rods + 1,
            "the first rod"
        );
        player.WaitFor(() => Fishing.CanFishing, "a chance to fish");
        player.AssertNoErrors();
    }
}
