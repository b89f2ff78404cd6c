/*
 * Plays the robot's bag by finger and compares three things: what the screens read, what the
 * client holds in UserManager, and what the robot wears. Items are found and used through the
 * helpers in Bag, which begin at the pause button of the walk, so a test has to be back in the
 * town before it calls them again. Gifts and changes to the servers' store come before GoToTown,
 * changes to the running client after it. The last two tests deal with a bag that is too full,
 * once with a list built by hand and once through a purchase.
 */
using Brevant;
using Brevant.Net;

namespace Tests.Game.Maps;

/// <summary>What the robot carries with it.</summary>
public sealed class BagTests : PlayedTests
{
    /// <summary>
    /// The rod is thrown away first and the snack used second. Between them GoBack closes the menu,
    /// because TakeOutOfBag starts from the walk.
    /// </summary>
    [Fact]
    public void A_snack_out_of_the_bag_charges_the_robot_and_is_gone()
    {
        player.GoToTown();
        player.Step(60);
        // What is thrown away is gone, and nothing else.
        int[] Held() => [.. UserManager.I.UserConsumeItemList!.Select(item => item.ConsumableItemId)];
        // Read before the bag opens. Later this list without 4000118 must equal what is held,
        // order included, so a throw that took a second kind or shuffled the rest would fail.
        var before = Held();
        player.OpenBag("竹のつりざお");
        player.AssertReads<UIMapConsumeConfirm>("1", "竹のつりざお", "つりが5回できる");
        player.Tap("すてる");
        player.AssertScreen<UIMapConsumeTrash>("town-bag-throw");
        player.Step(30);
        var way = Map.PlayerManager.Strength.MovementController;
        // Puts a walked stretch among the movements while the confirmation is open. Throwing the
        // rod away has to use it up, so the distances left afterwards must be zero.
        way.GiveBack([UserMovement.GetUserMovement(FieldType.Road, 40, 40)]);
        player.Tap("すてる");
        player.WaitFor(() => Held().Length < before.Length, "more room");
        // The next report would charge it again.
        Assert.All(way.PlayerMovements, one => Assert.Equal(0, one.DistanceMovedRaw));
        Assert.Equal(before.Where(item => item != 4000118), Held());
        player.GoBack(() => SceneObject.FindAny<UIMapPauseMenu>() is null, "the town");
        player.Step(60);

        var full = UserManager.I.UserDataSet!.Stamina!;
        // Lowers the battery to 30 so that the snack has room to show its effect: the wait below
        // asks for more than 70, a gain of over 40.
        Map.Dispatcher.Dispatch(
            MapPlayerStaminaController.ReceiveEvent.SyncStamina,
            new Stamina { Amount = 30, RecoveryStartedAt = full.RecoveryStartedAt }
        );
        player.TakeOutOfBag("でんちグミ");

        player.WaitFor(() => Map.PlayerManager.PlayerStamina.Amount > 70, "new strength");
        player.WaitFor(() => SceneObject.FindAny<UIMapPauseMenu>() is null, "the town again");
        player.Step(60);
        Assert.Equal(0, UserManager.I.GetConsumableItemAmount(ItemEffectType.StaminaRecovery));
        Assert.True(Map.PlayerManager.IsCurrentDefault);
        player.AssertNoErrors();
    }

    /// <summary>
    /// Two glasses and one flag are given, since the glasses are used twice and the flag once. The
    /// test goes from the first pair to a second on top of it, then to their end, and last to the
    /// flag and the way home.
    /// </summary>
    [Fact]
    public void Glasses_that_find_everybody_are_worn_for_as_long_as_they_work()
    {
        player.Give(
            CommonItem.Of(CommonItemType.ConsumableItem, 4000123, 2),
            CommonItem.Of(CommonItemType.ConsumableItem, 4000117)
        );
        player.GoToTown();
        player.Step(60);
        // Asks the robot anew at each call, so that the same question serves before, during and
        // after the glasses.
        int Eyes() => Map.PlayerManager.Robot!.GetPartsInfo(EquipmentType.Eye)!.ModelId;
        var own = Eyes();
        player.TakeOutOfBag("見つけメガネ");

        player.WaitFor(() => player.Sees("09:"), "the time that is left");
        player.AssertCountsDown<UIUsedItem>();
        player.Tap("09:");
        player.AssertReads<UIUsedItemDetail>("見つけメガネ", "遠くからでも見える");
        player.AssertCountsDown<UIUsedItemDetail>();
        player.Tap("とじる");
        player.WaitFor(() => Eyes() != own, "the glasses");
        Assert.True(Map.EntityManager.EnemyManager.IsSearchBoosted);

        // The game takes them for used up while he looks for the next ones.
        player.OpenBag("見つけメガネ");
        // Ends the first pair in the client's copy alone, with the bag already open. The display
        // must still reach 19 minutes, the rest of the first pair and the second together;
        // reckoned from this changed end it would begin near 09 again.
        UserManager.I.UserDataSet!.UserMapAttribute!.SearchBoostEndAt = TimeManager.I.CurrentTime;
        player.Step(30);
        player.Tap("使う");
        player.WaitFor(() => player.Sees("19:"), "the time of both");
        // Time for a late reaction to the supposed end, which would take the glasses off after the
        // second pair was put on.
        player.Step(120);
        Assert.True(Map.EntityManager.EnemyManager.IsSearchBoosted);
        Assert.NotEqual(own, Eyes());

        // The same change without a new pair: now the client has to announce the end, give the
        // robot its own eyes back and remove the clock.
        UserManager.I.UserDataSet!.UserMapAttribute!.SearchBoostEndAt = TimeManager.I.CurrentTime;
        player.WaitFor(() => player.Sees("時間が、終わりました"), "their end");
        player.WaitFor(() => Eyes() == own && !player.Sees("00:00"), "its own eyes");
        Assert.False(Map.EntityManager.EnemyManager.IsSearchBoosted);

        player.TakeOutOfBag("返事の旗");
        player.WaitFor(() => player.Sees("09:"), "the time of the flag");
        player.WaitFor(() => Map.PlayerManager.Robot!.GetPartsInfo(EquipmentType.Backpack)?.ModelId > 0, "the flag");
        // The glasses go on working at home too, though the game once took them for used up.
        player.GoBack(Player.IsIn<MyRoomScene>, "the home");
        player.EndGreetings();
        player.WaitFor<UIUsedItem>();
        player.AssertCountsDown<UIUsedItem>();
        player.Tap(SceneObject.FindAny<UIUsedItem>()!.Object.GetInChildren<Control>()!);
        player.AssertReads<UIUsedItemDetail>("見つけメガネ");
        player.Tap("とじる");
        player.WaitFor(() => SceneObject.FindAny<UIUsedItemDetail>() is null, "the home alone");
        player.AssertNoErrors();
    }

    /// <summary>
    /// Opens the list directly with a capacity of 2 and two dropped items, so no walk or find is
    /// needed. OnTrash merely keeps what was chosen, and nothing is really thrown away.
    /// </summary>
    [Fact]
    public void When_it_is_too_full_the_player_chooses_what_stays_behind()
    {
        player.GoToTown();
        player.Step(60);
        string[]? removed = null;
        long[]? abandoned = null;
        var param = UIMapItemList.Param.Create(UIMapItemList.Type.ItemOverflow, Map.Dispatcher, () => { });
        param.BackCapacity = 2;
        param.OnTrash = (held, lying) => (removed, abandoned) = (held, lying);
        var kind = MasterDataManager.I.FindConsumableItem(4000118)!;
        var dropped = new CommonItem { Type = CommonItemType.ConsumableItem, Id = kind.ConsumableItemId };
        param.UnacquiredDropConsumeItems = [new(dropped, kind, 0), new(dropped, kind, 1)];
        Map.UIManager.Push<UIMapItemList>(UIMapItemList.AssetPath, param);
        player.WaitFor(() => player.Sees("置いていく"), "the full bag");
        player.Step(30);
        Button[] cells =
        [
            .. SceneObject.FindAll<UIMapConsumeItem>().Select(cell => cell.Object.GetInChildren<Button>()!),
        ];

        player.AssertScreen<UIMapItemList>("town-bag-full");
        player.Tap(cells[0]);
        // The two dropped items are the last two cells, the held ones come before them. A second
        // tap on a cell takes the choice back, so cells[0] and cells[^1] remain chosen.
        player.Tap(cells[^2]);
        player.Tap(cells[^1]);
        player.AssertScreen<UIMapItemList>("town-bag-chosen");
        player.Tap(cells[^2]); // thinks better of it
        player.Tap("置いていく");
        player.AssertScreen<UIMapItemOverflowTrashConfirm>("town-bag-left");
        player.TapNamed("m_TrashButton");

        // Held items are reported by the id of the player's own piece, dropped ones by the id of
        // their kind.
        Assert.Equal([UserManager.I.UserConsumeItemList![0].UserConsumableItemId], removed!);
        Assert.Equal([4000118], abandoned!);
        Map.UIManager.PopTo<UIMapMain>();
        player.AssertNoErrors();
    }

    [Fact]
    public void Who_buys_a_backpack_that_is_too_small_puts_it_on_once_he_has_made_room()
    {
        const int large = 2,
            small = 4;
        var store = player.Servers.Game.Store;
        var own = store
            .All<UserEquipmentSet>(player.Id)
            .Single(part => part is { EquipmentType: EquipmentType.Backpack, EquipmentId: small });
        // The small backpack has to be missing from his things before the game loads them, so that
        // the shop has it to sell.
        own.Amount = 0;
        store.Save(player.Id, own, own.UserEquipmentId);
        player.GoToTown();
        player.SetCoins(1000);
        var isWorn = false;
        Wardrobe.Wear(
            Map.Dispatcher,
            MasterDataManager.I.FindEquipment(EquipmentType.Backpack, large)!,
            isQuestReward: false,
            _ => isWorn = true,
            () => { }
        );
        player.WaitFor(() => isWorn, "the large backpack");
        // Only after the large backpack is on, since the bag must hold more than the small one can
        // take.
        player.FillBag();
        var held = UserManager.I.UserConsumeItemList!.Count;

        Counter.GoInto(player, FacilityType.VarietyStore);
        player.Tap("お店を見る");
        player.WaitFor<UIMapFacilityShopItem>();
        player.Step(30);
        var name = MasterDataManager.I.FindEquipment(EquipmentType.Backpack, small)!.Name;
        var article = SceneObject
            .FindAll<UIMapFacilityShopItem>()
            .Single(item => item.Offer.Item.Name == name)
            .Object.GetInChildren<Button>()!;
        player.ReadToEnd(article.Object.GetInParents<ScrollArea>()!);
        player.Tap(article);
        player.Tap("買う");
        player.Tap("はい");
        player.WaitFor<UIMapItemList>();
        player.WaitFor(UICaptureImage3DScene.IsCreated, "the picture of the shop behind the bag");
        player.Step(30);
        var tooMany =
            held - UIMapItemList.CapacityWith(MasterDataManager.I.FindEquipment(EquipmentType.Backpack, small));
        // They don't all fit on the screen.
        tooMany -= Choose(tooMany);
        // Brings up the cells of the items farther down. Tapping the first batch again would undo
        // the choice.
        player.ReadToEnd(SceneObject.FindAny<UIMapConsumeItem>()!.Object.GetInParents<ScrollArea>()!);
        // Whatever the first batch left over must be found here. With 10 too many and 8 cells, the
        // first call returns 8 and this one has to return 2; with nothing left it taps nothing and
        // returns 0.
        Assert.Equal(tooMany, Choose(tooMany));
        player.LeaveChosen();
        player.WaitFor(
            () => UserManager.I.GetCurrentEquipment(EquipmentType.Backpack)?.EquipmentId == small,
            "the small backpack"
        );
        player.WaitFor(() => Map.UIManager.Peak is UIMapFacilityShop, "the shelves again");
        // The picture was made for the time the bag lay over the shop, and has to go with it.
        Assert.False(UICaptureImage3DScene.IsCreated());
        player.AssertNoErrors();

        // Taps at most so many of the cells that exist now and returns how many there were, which
        // may be fewer.
        int Choose(int most)
        {
            UIMapConsumeItem[] cells = [.. SceneObject.FindAll<UIMapConsumeItem>().Take(most)];
            foreach (var cell in cells)
                player.Tap(cell.Object.GetInChildren<Button>()!);
            return cells.Length;
        }
    }
}
