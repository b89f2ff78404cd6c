using Brevant;
using Brevant.Net;

namespace Tests.Game.Maps;

/// Legs wear down and break on the way.
public sealed class BrokenLegTests : PlayedTests
{
    [Fact]
    public void When_the_last_pair_breaks_the_player_chooses_others_and_walks_on()
    {
        player.GoToTown();
        BreakSprings();
        player.WaitFor<UIMapCustomListLeg>();
        player.Step(60);
        player.Tap("これにする");
        player.WaitFor(() => SceneObject.FindAny<UIMapCustomListLeg>() is null, "the town again");
        player.Step(90);
        AssertWalks();
        player.AssertNoErrors();
    }

    /// The first legs stand nowhere here, and what they can't do on the way is a matter of metres.
    [Theory]
    [InlineData("UIMapSubmerged", 35.296, 139.484, "しずんで")]
    [InlineData("UIMapDistress", 0, 0, "山で")]
    public void Where_no_legs_can_stand_the_robot_is_carried_to_a_town_and_walks_there(
        string picture,
        double latitude,
        double longitude,
        string words
    )
    {
        player.GoToTown();
        if (latitude > 0)
        {
            MapJumpController.Execute(Map.Dispatcher, new LatLng(latitude, longitude));
            player.WaitForTown();
            player.Drag(SceneObject.FindAny<UIMapMoveButton>()!.Box, new Vector2(0, 30), () => player.Step(20));
            Assert.True(Map.PlayerManager.MoveInput!.IsOnWater);
        }
        var first = MasterDataManager.I.FindEquipment(EquipmentType.Leg, 1)!;
        first.DistanceForWater = -1;
        first.Elevation = -1;
        // The springs carry it out there, or it would stop before they break.
        MasterDataManager.I.FindEquipment(EquipmentType.Leg, 2)!.DistanceForWater = 1_000_000;

        BreakSprings();
        player.WaitFor(() => SceneObject.FindByName(picture) is not null, "a picture of it");
        album.Shoot(player, picture, after: 90);
        player.WaitFor(() => player.Sees(words), "somebody who explains it");
        album.Shoot(player, picture + "-town");
        player.WaitForTown();
        player.Step(120);
        AssertWalks();
        var place = Map.PlayerManager.PlayerPos;
        Assert.Equal(GoogleMapManager.GetObjectPosFromTerrain(place, 0).Y, place.Y, 1f);
        player.AssertNoErrors();
    }

    void AssertWalks()
    {
        var robot = Map.PlayerManager;
        Assert.Equal(1, robot.MoveInput!.LegEquipment!.EquipmentId);
        var start = robot.PlayerPos;
        player.Drag(SceneObject.FindAny<UIMapMoveButton>()!.Box, new Vector2(0, 30), () => player.Step(60));
        Assert.True((robot.PlayerPos - start).Length() > 1, "the robot still waits");
    }

    void BreakSprings()
    {
        var robot = Map.PlayerManager;
        player.WaitFor(() => robot.Chara!.EventCollider.Enabled, "the robot out of its gate");
        var springs = UserManager.I.GetUserEquipmentSet(EquipmentType.Leg, 2)!;
        UserManager.I.UserCharacter!.UserLegId = springs.UserEquipmentId;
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
        UserManager.I.GetUserEquipmentSet(EquipmentType.Leg, 2)!.Durability = 0;
        Map.Dispatcher.Dispatch(
            UIMapCustomPartsList.Event.ChangeParts,
            new RoboController.ChangePartsParam
            {
                PartsParam = new()
                {
                    PartsType = EquipmentType.Leg,
                    PartsId = 2,
                    ModelId = 2000002,
                },
            }
        );
        player.WaitFor(() => robot.MoveInput!.LegEquipment?.EquipmentId == 2, "the springs on the robot");
        var wear = SceneObject.FindAny<UIMapDurabilityMain>()!.Object.GetAllInChildren<Image>();
        player.WaitFor(() => wear.Exists(gauge => gauge.FillAmount == 0), "an empty gauge");
        player.Drag(SceneObject.FindAny<UIMapMoveButton>()!.Box, new Vector2(0, 60), () => player.Step(30));
    }
}
