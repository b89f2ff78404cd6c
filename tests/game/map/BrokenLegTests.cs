/*
 * Drives the map through a played session to check what happens when a robot's legs wear out. The
 * tests share one pattern: the server's store is edited first, the player then enters the town,
 * and helpers put on the springs, lower their durability and push the stick. Wearing only sets the
 * number and the gauge; the walk that follows makes the legs break. One test lets a spare pair and
 * then the leg list take over, one has the robot carried to a town, and one compares depth in the
 * water before and after a visit to the garage.
 */
using Brevant;
using Brevant.Net;

namespace Tests.Game.Maps;

/// <summary>Legs wear down and break on the way.</summary>
public sealed class BrokenLegTests() : PlayedTests(part: 14)
{
    /// <summary>
    /// Serves both as the EquipmentId that IsSprings looks for and as the PartsId put on the robot,
    /// so the two always mean the same legs.
    /// </summary>
    const int Springs = 2;

    static MapPlayerLegDurabilityController Legs => Map.PlayerManager.Strength.LegDurabilityController;

    /// <summary>True while worn legs smoke.</summary>
    static bool Smokes =>
        Map
            .PlayerManager.Robot!.GetPartsInfo(EquipmentType.Leg)!
            .PartsModel!.GetInChildren<RoboDamageLegEffectController>()
            is not null;

    /// <summary>
    /// Breaks two pairs in a row: the first break finds a spare bought on the way, the second finds
    /// none and has to open the list.
    /// </summary>
    [Fact]
    public void Worn_legs_smoke_until_the_next_pair_takes_over_and_after_the_last_one_the_player_chooses_others()
    {
        // The store has to hold the amount before the town is entered. With a single pair, the
        // only spare is the one bought further down.
        KeepSprings(1);
        player.GoToTown();
        PutOnSprings();
        Assert.False(Smokes, "new legs smoke");
        Wear(left: 50);
        player.WaitFor(() => Smokes, "the smoke of worn legs");
        // He buys the next pair on the way.
        var shop = player.Call();
        shop.Give(CommonItem.Of(CommonItemType.Leg, Springs, 1));
        UserManager.I.ApplyUserDataSet(shop.News);
        // At zero nothing is replaced yet; the short walk after it brings up the break.
        Wear(left: 0);
        Walk();
        player.AssertScreen<UIMapBreakLeg>("town-next-legs");
        player.Step(60);
        Assert.False(Smokes, "the next pair smokes");
        // An almost full gauge shows that a fresh pair is on, since Wear had waited for it to fall
        // below a tenth.
        Assert.InRange(Gauge, .95f, 1);

        // The bought pair was the last, so this time the list of legs must come up instead of
        // another change of springs.
        Wear(left: 0);
        Walk();
        player.WaitFor<UIMapCustomListLeg>();
        player.Step(60);
        player.Tap("これにする");
        player.WaitFor(() => SceneObject.FindAny<UIMapCustomListLeg>() is null, "the town again");
        player.Step(90);
        AssertWalks();
        player.AssertHeard(SoundId.SE.MapBreakLeg);
        player.AssertNoErrors();
    }

    /// <summary>The test makes the first legs so weak that they can stand nowhere.</summary>
    [Theory]
    [InlineData("UIMapSubmerged", 35.296, 139.484, "しずんで", SoundId.SE.MapSubmerged)]
    [InlineData("UIMapDistress", 0, 0, "山で", SoundId.SE.MapSlopeDown)]
    public void Where_no_legs_can_stand_the_robot_is_carried_to_a_town_and_walks_there(
        string picture,
        double latitude,
        double longitude,
        string words,
        SoundId.SE sound
    )
    {
        // A single pair leaves no spare to take over, so the break has to fall back on legs that
        // can't stand here.
        KeepSprings(1);
        player.GoToTown();
        // Only the row with a real latitude is moved out to the water; the row with 0, 0 stays
        // where the town put the robot.
        if (latitude > 0)
        {
            player.JumpTo(new LatLng(latitude, longitude));
            player.WaitForTown();
            player.Drag(SceneObject.FindAny<UIMapMoveButton>()!.Box, new Vector2(0, 30), () => player.Step(20));
            Assert.True(Map.PlayerManager.MoveInput!.IsOnWater);
        }
        // These limits are lowered only after the robot has walked onto the water. A limit of -1
        // lies below any distance or height from zero up, so the first legs are ruled out wherever
        // the robot stands.
        var first = MasterDataManager.I.FindEquipment(EquipmentType.Leg, 1)!;
        first.DistanceForWater = -1;
        first.Elevation = -1;
        // The springs carry it out there, or it would stop before they break.
        MasterDataManager.I.FindEquipment(EquipmentType.Leg, 2)!.DistanceForWater = 1_000_000;

        // Whoever is refused the first time is carried there when he tries to walk on.
        player.MakeTrouble("""{"path": "/api/map/move-to-nearest-city", "error": 1, "times": 1}""");
        // The trouble must be set up before this, because the break sends off the request that is
        // to be refused once.
        BreakSprings();
        player.WaitFor(() => player.Sees("町は元気です。"), "the reason");
        player.Tap("OK");
        // The refusal must have left exactly one error. Taking it here keeps it out of the check
        // for errors at the end.
        Assert.Single(player.TakeErrors());
        player.Step(60);
        Walk();
        player.WaitFor(() => SceneObject.FindByName(picture) is not null, "a picture of it");
        album.Shoot(player, picture, after: 90);
        player.WaitFor(() => player.Sees(words), "somebody who explains it");
        album.Shoot(player, picture + "-town");
        player.WaitForTown();
        player.Step(120);
        AssertWalks();
        var place = Map.PlayerManager.PlayerPos;
        // The robot must stand on the ground of the new place, within one unit of the terrain's
        // height, and not keep the height it had before.
        Assert.Equal(GoogleMapManager.GetObjectPosFromTerrain(place, 0).Y, place.Y, 1f);
        player.AssertHeard(sound);
        player.AssertNoErrors();
    }

    /// <summary>The servers know only the place on the shore from the last report, not the way into the water.</summary>
    [Fact]
    public void Who_comes_back_to_a_robot_in_the_water_finds_it_as_deep_as_he_left_it()
    {
        player.EnterRoom();
        // The saved place is changed between entering the room and the town's appearance, so that
        // the map starts from these values.
        var (store, user) = (player.Servers.Game.Store, UserManager.I.UserData.Id);
        var place = store.Find<UserLocation>(user)!;
        (place.Latitude, place.Longitude) = (35.28, 139.484);
        (place.CharaLatitudeOnLand, place.CharaLongitudeOnLand) = (35.304, 139.484);
        // A depth above zero goes with a position that differs from the one on land: latitude
        // 35.28 against 35.304 on the shore.
        place.Depth = .001f;
        store.Save(user, place);
        player.WaitForTown();
        Assert.True(Map.PlayerManager.MoveInput!.IsOnWater);
        var start = Map.PlayerManager.GetPlayerPosToLatLng();
        AssertWalks();
        // The walk may lead farther out.
        var way = MapMathUtil.CalculateDistance(start, Map.PlayerManager.GetPlayerPosToLatLng(), out _, out _);
        var sea = Map.PlayerManager.MoveInput.SinkInfo;
        // The distance into the water may exceed the radius only by what the walk can have added,
        // with twice the way as leeway: a walk of 5 raises the upper bound by 10.
        Assert.InRange(sea.MoveWaterDistance, 0, sea.CanWalkWaterRadius + 2 * (float)way);
        // He sees the whole robot in the garage.
        var deep = Map.PlayerManager.PlayerPos.Y;
        player.Tap(SceneObject.FindByName("m_CustomButton")!.Get<Button>()!);
        player.WaitFor<UIMapCustomMenu>();
        player.Step(60);
        // The garage lifts the robot by at least .1 but not above the surface at 0. From a depth
        // of -.5 it has to come to between -.4 and 0.
        Assert.InRange(Map.PlayerManager.PlayerPos.Y, deep + .1f, 0);
        player.GoBack(() => SceneObject.FindAny<UIMapCustomMenu>() is null, "the sea again");
        Assert.Equal(deep, Map.PlayerManager.PlayerPos.Y, .01f);
        player.AssertNoErrors();
    }

    /// <summary>
    /// Expects the legs with id 1 on the robot, so it also proves that the springs are gone. Moving
    /// more than one unit while the stick is held for 60 steps counts as walking.
    /// </summary>
    void AssertWalks()
    {
        var robot = Map.PlayerManager;
        Assert.Equal(1, robot.MoveInput!.LegEquipment!.EquipmentId);
        var start = robot.PlayerPos;
        player.Drag(SceneObject.FindAny<UIMapMoveButton>()!.Box, new Vector2(0, 30), () => player.Step(60));
        Assert.True((robot.PlayerPos - start).Length() > 1, "the robot still waits");
    }

    static bool IsSprings(UserEquipmentSet part) =>
        part.EquipmentType == EquipmentType.Leg && part.EquipmentId == Springs;

    /// <summary>The share that the gauge shows.</summary>
    static float Gauge =>
        SceneObject
            .FindAny<UIMapDurabilityMain>()!
            .Object.GetAllInChildren<Image>()
            .Where(image => image.Shape == ImageShape.Filled)
            .Max(image => image.FillAmount);

    /// <summary>Sets how many pairs of springs he has when he comes to the town.</summary>
    void KeepSprings(int pairs)
    {
        // Single throws unless the player owns exactly one entry of springs; the number of pairs
        // is that entry's Amount, not a count of entries.
        var store = player.Servers.Game.Store;
        var springs = store.All<UserEquipmentSet>(player.Id).Single(IsSprings);
        springs.Amount = pairs;
        store.Save(player.Id, springs, springs.UserEquipmentId);
    }

    /// <summary>
    /// Changes legs in two steps, first the equipment at the server and then the parts on the
    /// robot. It needs the town to be open and springs among the user's equipment.
    /// </summary>
    void PutOnSprings()
    {
        var robot = Map.PlayerManager;
        player.WaitFor(() => robot.Chara!.EventCollider.Enabled, "the robot out of its gate");
        UserManager.I.UserCharacter!.UserLegId = UserManager.I.UserEquipmentSetList!.Find(IsSprings)!.UserEquipmentId;
        // Set by the success callback, so the parts are changed only after the server has accepted
        // the legs.
        var changed = false;
        Map.Dispatcher.Dispatch(
            MapPlayerManager.ReceiveEvent.RequestCustomEquip,
            new MapNetworkCustomEquipParam
            {
                UserCharacter = UserManager.I.UserCharacter,
                OnSuccess = _ => changed = true,
            }
        );
        player.WaitFor(() => changed, "the springs at the server");
        Map.Dispatcher.Dispatch(
            UIMapCustomPartsList.Event.ChangeParts,
            new RoboController.ChangePartsParam
            {
                PartsParam = new()
                {
                    PartsType = EquipmentType.Leg,
                    PartsId = Springs,
                    ModelId = 2000002,
                },
            }
        );
        // Wear works on the current legs, so returning before the springs are on would wear down
        // the old ones.
        player.WaitFor(() => robot.MoveInput!.LegEquipment?.EquipmentId == Springs, "the springs on the robot");
    }

    /// <summary>
    /// Sets the durability in the running game and tells the gauge by hand, without touching the
    /// store. Both 50 and 0 must bring the gauge below a tenth, so other values may wait in vain.
    /// </summary>
    void Wear(int left)
    {
        var legs = Legs.CurrentLeg!;
        legs.Durability = left;
        Legs.LegDurability.OnChangeLegParts(legs);
        player.WaitFor(() => Gauge < .1f, "the gauge of worn legs");
    }

    /// <summary>
    /// A short push forward, enough to let worn-out legs break; it doesn't check that the robot
    /// moved.
    /// </summary>
    void Walk() => player.Drag(SceneObject.FindAny<UIMapMoveButton>()!.Box, new Vector2(0, 60), () => player.Step(30));

    void BreakSprings()
    {
        PutOnSprings();
        Wear(left: 0);
        Walk();
    }
}
