/*
 * Takes the robot by train to another town, into shops and through a rescue, and checks the coins,
 * dialogs, sounds and his place afterwards. He isn't steered here: GoTo sets him down before a
 * station or shop and lets the game notice him, after which buttons are tapped by their text.
 * Coins are set before they are spent, so that prices can be checked as differences. Where a talk
 * would come only after some quiet, the server's clock is moved on. Entering and leaving a shop
 * changes the player's condition between MAP and FACILITY, and the tests wait for it before they
 * go on.
 */
using Brevant;
using Brevant.Net;
using Map.Controller;

namespace Tests.Game.Maps;

/// <summary>From town to town.</summary>
public sealed class TripTests : PlayedTests
{
    [Fact]
    public void A_station_is_opened_and_a_train_takes_the_robot_to_another_town()
    {
        // The CityID by which the balloon of the town he travels to is found at the end.
        const int chiba = 12;
        player.GoToTown();
        player.WaitFor(() => SceneObject.FindAny<MapStation>() is not null, "the station");
        player.WaitFor(() => SceneObject.FindAll<MapFacilityBehavior>().Count >= 7, "the shops");
        // First at a distance for the picture, then closer, where the station can be opened.
        GoTo(SceneObject.FindAny<MapStation>()!, 9);
        album.Shoot(player, "station");
        GoTo(SceneObject.FindAny<MapStation>()!, 5);
        // ポトン has been quiet for a while, and begins to explain stations.
        player.Servers.Game.Clock.Now += TimeSpan.FromMinutes(3);
        player.Tap("駅をひらく");
        player.WaitFor(() => SceneObject.FindAny<UIMapStationRelease>() is not null, "the news of it");
        album.Shoot(player, "released");
        player.AssertScreen<UIMapStationRelease>("town-station");
        player.Tap("やった");
        // what a first station is good for
        player.WaitFor<UIImageDialog>();
        player.Step(30);
        player.Tap("OK");
        player.WaitFor(() => SceneObject.FindAny<UIImageDialog>() is null, "the town again");
        player.Step(30);

        // He is taken away and brought back, so that he comes to the station anew now that it is
        // open.
        GoTo(SceneObject.FindAny<MapStation>()!, 20);
        GoTo(SceneObject.FindAny<MapStation>()!, 5);
        player.SetCoins(66);
        player.Tap("駅にはいる");
        player.WaitFor(() => player.Sees("札幌"), "where the trains go");
        // The speed belongs to the remote control of the walk, so its absence shows that the board
        // has the screen for itself.
        player.WaitFor(() => !player.Sees("km/h"), "the board alone");
        album.Shoot(player, "board");
        player.Step(30);
        // The colours before any choice. Choosing a town must change at least one of them, and
        // giving it up must bring back each one in the same order.
        var rails = Rails();
        player.Tap("千葉");
        player.Step(40);
        Assert.NotEqual(rails, Rails());
        album.Shoot(player, "trip");
        player.AssertScreen<UIMapStation>("town-trains");
        player.Tap("やめる");
        Assert.Equal(rails, Rails());
        player.AssertScreen<UIMapStation>("town-trains-none");
        // The towns follow each other by their distance.
        player.TapNamed("next");
        player.AssertScreen<UIMapStation>("town-trains-dear");
        // Back to the first town, as the ride below goes to whichever one is chosen.
        player.TapNamed("prev");
        player.AssertReads<UIMapStation>("千葉", "66");
        player.Step(40);
        player.Tap("乗る");
        player.WaitFor(() => player.Sees("Chiba"), "the card over the train");
        album.Shoot(player, "ride");
        // A station alone would prove nothing, since the town he left has one too. The prefecture
        // must have changed, and he must stand within 80 of a station, so that he hasn't been left
        // where he was.
        player.WaitFor(
            () =>
                UserManager.I.UserDataSet!.UserLocation!.PrefectureName == "千葉県"
                && SceneObject.FindAny<MapStation>() is { } station
                && (station.Transform.Position - Map.PlayerManager.PlayerPos).Length() < 80,
            "Chiba"
        );
        player.WaitForTown();
        player.WaitFor(() => player.Sees("はじめて来た駅前です"), "the banner of a new town");
        player.WaitFor(() => player.Sees("大きな町です。"), "ポトン's word about it");
        player.Step(170);
        var name = SceneObject.FindAll<UI3DMapTeleCityBalloon>().Find(name => name.CityID == chiba)!;
        Assert.True(name.Object.Find("m_BalloonRoot/Face/m_Medal")!.ActiveSelf, "the town has no medal");
        album.Shoot(player, "arrival");
        player.AssertHeard(SoundId.SE.MapStationOpen, SoundId.SE.MapTrainTransition);
        player.AssertNoErrors();
    }

    /// <summary>The colours of the rails: the way to the chosen town has another one.</summary>
    static Color[] Rails() =>
        [.. SceneObject.FindAll<UIMapStationRailItem>().Select(rail => rail.Object.GetInChildren<Image>()!.Color)];

    [Fact]
    public void A_shop_is_entered_used_and_left_and_another_one_dresses_the_robot()
    {
        player.GoToTown();
        // He has enough for two at the first price.
        player.SetCoins(140);
        player.WaitFor(() => SceneObject.FindAll<MapFacilityBehavior>().Count >= 7, "the shops");
        // First throws when no such shop is there, so the shops are waited for before. The pattern
        // also passes over places without a parameter or without IncludeData.
        var shop = SceneObject
            .FindAll<MapFacilityBehavior>()
            .First(shop =>
                shop.FacilityParameter is { Data.FacilityType: FacilityType.ConvenienceStore, IncludeData: not null }
            );
        GoTo(shop, 8);
        album.Shoot(player, "shop");
        player.WaitFor(() => ShowsSign(shop), "its sign");
        // Zero puts him on the shop's own position, where he can go in.
        GoTo(shop, 0);
        // His place is kept twice: in the scene, to compare when he comes out, and as latitude and
        // longitude, to compare with what is sent while he is inside.
        var outside = Map.PlayerManager.PlayerPos;
        var door = Map.PlayerManager.GetPlayerPosToLatLng();
        // A talk about the shop's light mustn't delay him when he goes in.
        player.Servers.Game.Clock.Now += TimeSpan.FromMinutes(3);
        NetworkManager.I.Request(
            new MapGetMapGeneralTalkApi { Param = { MapGeneralTalkType = MapGeneralTalkType.NearConvenience } }
        );
        player.WaitFor(() => player.Sees("コンビニの明かり"), "who talks about it");
        // He needn't wait for the banner that tells where he is.
        Map.Dispatcher.Dispatch(
            MapStateMainDefault.ReceiveEvent.RequestShowLocationUI,
            new MapStateMainRegionChangeParam { IsChangeCity = true }
        );
        player.Tap("中にはいる");
        // Taken right after the tap, with the talk and the banner both under way. If either held
        // him up, the room would come later than the 5 allowed below.
        var pressedAt = Clock.Time;
        player.WaitFor(() => player.Sees("Tokyo"), "the card on the doors");
        player.WaitFor(() => SceneObject.FindByName("FacilityRoot") is not null, "the room");
        Assert.InRange(Clock.Time - pressedAt, 0, 5);
        player.WaitFor(
            () => Map.PlayerManager.GetCondition() == MapPlayerManager.Condition.FACILITY,
            "the robot in it"
        );
        // Indoors he stands in a room of its own, but the location for the server must still be
        // the door. The distance is squared, which changes nothing at a limit of 1.
        Assert.InRange(MapMathUtil.CalculateDistanceSqr(door, Map.PlayerManager.SendLocationData.PlayerLatLng), 0, 1);
        player.Step(90);
        album.Shoot(player, "inside");
        player.WaitFor(() => player.Sees("外に出る"), "the way out");
        player.AssertHolds("town-rest-shop", AtRest.Facts);
        Counter.GoTo(player);
        album.Shoot(player, "counter");
        // Counted before the goods are opened: fewer things may stand while the camera looks at
        // the shelves, and exactly as many must be back afterwards.
        var around = ThingsAround();
        player.Tap("お店を見る");
        player.WaitFor(() => SceneObject.FindAny<UIMapFacilityShopItem>() is not null, "the goods");
        var item = SceneObject.FindAny<UIMapFacilityShopItem>()!.Offer.Item;
        // What he has before he buys. The later checks look at differences, so they hold for
        // whatever article comes first.
        var (coins, held) = (UserManager.I.GetCoinAmount(), UserManager.I.GetConsumableItemAmount((int)item.ItemId));
        player.Step(30);
        album.Shoot(player, "goods");
        player.AssertScreen<UIMapFacilityShop>("town-shop");
        Assert.True(ThingsAround() < around, "a wall or shelf stands in the camera's way");
        player.Tap(item.Name);
        player.WaitFor<UIMapFacilityShopItemConfirm>();
        player.Step(30);
        // One tap raises the number from one to two, which is why price and amount are doubled
        // below. An article with an Amount of 3 must add 6.
        player.TapNamed("m_PlusButton");
        player.Step(10);
        player.AssertScreen<UIMapFacilityShopItemConfirm>("town-shop-article");
        player.Tap("買う");
        player.WaitFor(() => UserManager.I.GetCoinAmount() == coins - 2 * item.RequiredCoin, "the price");
        Assert.Equal(held + 2 * item.Amount, UserManager.I.GetConsumableItemAmount((int)item.ItemId));
        player.WaitFor(() => SceneObject.FindAny<UIMapFacilityShopItemConfirm>() is null, "the shelves again");
        player.AssertScreen<UIMapFacilityShop>("town-shop-after");
        // What is done in a shop is thanked for in the shop.
        const int sofa = 27;
        QuestThanksTests.Set(player, sofa, 1, QuestStatus.NotReceive);
        // The quest was changed on the server's side only, so its records are handed to the game
        // here, or it would know of nothing to thank for.
        UserManager.I.ApplyUserDataSet(
            new UserDataSet { UserQuests = [.. global::LocalServers.Game.Quests.Records(player.Call())] }
        );
        player.GoBack(() => SceneObject.FindAny<UIMapFacilityShop>() is null, "the room again");
        player.WaitFor<UIMapQuestResult>();
        player.Step(60);
        album.Shoot(player, "thanks");
        player.WaitFor(
            () =>
            {
                // Tried again at each check until the thanks are gone and the counter's offer is
                // back, so it doesn't matter how many taps that takes.
                player.TryTap("うけとる");
                return SceneObject.FindAny<UIMapQuestResult>() is null && player.Sees("お店を見る");
            },
            "the counter again"
        );
        Assert.Equal(around, ThingsAround());
        Assert.Equal(MapPlayerManager.Condition.FACILITY, Map.PlayerManager.GetCondition());
        var enemies = Map.EntityManager.EnemyManager;
        // The street is emptied and filled again from the server while he is indoors. These
        // enemies first appear when the street is hidden, and must still be active once he is out.
        enemies.DestroyAll();
        Map.Dispatcher.Dispatch(MapPlayerManager.Event.EntityRequest, new MapPlayerManager.MovePosParam(outside));
        player.WaitFor(() => enemies.AllEnemies.Count > 0, "others who have come to the street meanwhile");
        player.Step(30);

        player.TapNamed("m_FacilityExitButton");
        player.WaitForTown();
        player.Step(60);
        Assert.Contains(enemies.AllEnemies.Values, enemy => enemy.Object.Active);
        album.Shoot(player, "outside");
        Assert.True((Map.PlayerManager.PlayerPos - outside).Length() < 1);
        player.WaitFor(() => player.Sees("中にはいる"), "the way in again");
        // A letter comes in the moment in which he enters.
        player.Tap("中にはいる");
        // Sent straight after the tap, before any step, so that the pop-up meets the entry at its
        // start. Whichever wins, he must end up in the street in condition MAP, not halfway
        // inside.
        Map.Dispatcher.Dispatch(MapStateMain.ReceiveEvent.OpenPopUpUI);
        player.Step(60);
        Map.Dispatcher.Dispatch(MapStateMain.ReceiveEvent.ClosePopUpUI);
        player.WaitForTown();
        Assert.Equal(MapPlayerManager.Condition.MAP, Map.PlayerManager.GetCondition());
        // Goes before the check of the sounds, which also expects the one for changed legs.
        BuyLegs();
        player.AssertHeard(
            SoundId.SE.MapFacilityEnterConvenience,
            SoundId.SE.MapFacilityEnterStore,
            SoundId.SE.MapPurchaseItem,
            SoundId.SE.MapChangePartsLeg
        );
        player.AssertNoErrors();
    }

    /// <summary>How many walls and pieces of furniture stand in the shop.</summary>
    static int ThingsAround() =>
        SceneObject.FindByName("FacilityRoot")!.GetAllInChildren<Collider>().Count(thing => thing.Object.Active);

    /// <summary>
    /// Starts and ends in the street. The coins are set to exactly the price, so the purchase
    /// leaves none.
    /// </summary>
    void BuyLegs()
    {
        const int springs = 2;
        player.SetCoins(400);
        Counter.GoInto(player, FacilityType.Garage);
        player.Tap("お店を見る");
        player.AssertScreen<UIMapFacilityShop>("town-parts");
        var coins = UserManager.I.GetCoinAmount();
        // The name comes from the master data by type and id, so the test needn't know the text on
        // the shelf.
        player.Tap(MasterDataManager.I.FindEquipment(EquipmentType.Leg, springs)!.Name);
        player.AssertScreen<UIMapFacilityShopItemConfirm>("town-part");
        player.TapNamed("m_RightArrow");
        player.AssertScreen<UIMapFacilityShopItemConfirm>("town-part-dear");
        // Right and left must lead back to the same article, or the purchase below would fit other
        // legs.
        player.TapNamed("m_LeftArrow");
        player.AssertScreen<UIMapFacilityShopItemConfirm>("town-part");
        player.Tap("買う");
        player.Tap("はい");
        // Looks at the robot himself and not at a message: with springs at 2 the model must be
        // 2000002.
        player.WaitFor(
            () => Map.PlayerManager.Robot!.GetPartsInfo(EquipmentType.Leg)!.ModelId == 2000000 + springs,
            "the springs on the robot"
        );
        Assert.Equal(coins - 400, UserManager.I.GetCoinAmount());
        player.GoBack(() => SceneObject.FindAny<UIMapFacilityShop>() is null, "the hall again");
        player.TapNamed("m_FacilityExitButton");
        player.WaitForTown();
    }

    /// <summary>True when the shop's sign stands out, as it does while the robot is near.</summary>
    static bool ShowsSign(MapFacilityBehavior shop) =>
        SceneObject
            .FindAll<UI3DMapFacilityBalloon>()
            .Where(sign => ((sign.Position - shop.Transform.Position) with { Y = 0 }).Length() < 1)
            .SelectMany(sign => sign.Object.GetAllInChildren<Image>())
            .Any(face => face.Object.Name == "Face" && face.Transform.LocalScale.X > 0);

    /// <summary>
    /// Puts him a distance in front of a place, along the way it faces: one at (10, 0, 10) that
    /// faces Z, with 5 away, gives (10, 0, 15). The height is then taken from the terrain, and 30
    /// steps let the game notice where he is.
    /// </summary>
    void GoTo(Component place, float away)
    {
        var at = place.Transform.Position + place.Transform.Forward * away;
        Map.PlayerManager.SetPlayerPosition(GoogleMapManager.GetObjectPosFromTerrain(at), false, true);
        player.Step(30);
    }

    [Fact]
    public void Who_is_stuck_is_carried_to_the_nearest_town_for_coins()
    {
        player.GoToTown();
        player.Step(60);
        // Just enough for the fee, so he must be left with nothing.
        const int coins = 50;
        player.SetCoins(coins);
        // The event is sent directly, which spares the test a walk into a place where he can't go
        // on.
        Map.Dispatcher.Dispatch(CharacterMoveInput.Event.NearProhibitedArea);
        // whatever lies over the walk for a while keeps shops from noticing him
        Map.PlayerManager.EnableEncountCollider(false);
        Map.PlayerManager.EnableEncountCollider(true);
        player.Tap("たすけをよぶ");
        player.WaitFor<UIMapRescueDialog>();
        player.AssertScreen<UIMapRescueDialog>("town-rescue");
        player.Step(30);
        player.Tap("よぶ");
        player.WaitFor(() => UserManager.I.GetCoinAmount() == coins - 50, "the fee");
        player.WaitFor(() => SceneObject.FindAny<UIMapRescueDialog>() is null, "the town");
        player.WaitFor<UIImageDialog>();
        player.Step(30);
        // The explanation still lies over the town, and until it is closed he mustn't count as
        // walking.
        Assert.False(Player.IsWalking, "an enemy could meet the robot");
        album.Shoot(player, "rescued");
        player.Tap("OK");
        player.WaitFor<UIMapNextRescueRequireDialog>();
        player.AssertScreen<UIMapNextRescueRequireDialog>("town-rescue-next");
        player.Step(30);
        player.Tap("わかった");
        player.WaitFor(() => player.Sees("km/h"), "the robot on its feet");
        player.Step(120);
        // The speed is shown before this; the map's state must also have come back to its default,
        // or he couldn't go on as before.
        Assert.True(Map.PlayerManager.IsCurrentDefault);
        player.AssertNoErrors();
    }
}
