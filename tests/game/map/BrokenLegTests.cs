using Brevant;
using Brevant.Net;

namespace Tests.Game.Maps;

/// Legs wear down and break on the way.
[Collection("engine")]
public sealed class BrokenLegTests : IDisposable
{
    readonly Player player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void When_the_last_pair_breaks_the_player_chooses_others_and_walks_on()
    {
        player.GoToTown();
        var map = SceneObject.FindAny<MapManager>()!;
        var robot = map.PlayerManager;
        player.WaitFor(() => robot.Chara!.EventCollider.Enabled, "the robot out of its gate");
        var springs = UserManager.I.GetUserEquipmentSet(EquipmentType.Leg, 2)!;
        UserManager.I.UserCharacter!.UserLegId = springs.UserEquipmentId;
        var changed = false;
        map.Dispatcher.Dispatch(
            MapPlayerManager.ReceiveEvent.RequestCustomEquip,
            new MapNetworkCustomEquipParam
            {
                UserCharacter = UserManager.I.UserCharacter,
                OnSuccess = _ => changed = true,
            }
        );
        player.WaitFor(() => changed, "the springs at the server");
        UserManager.I.GetUserEquipmentSet(EquipmentType.Leg, 2)!.Durability = 0;
        map.Dispatcher.Dispatch(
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
        player.Drag(SceneObject.FindAny<UIMapMoveButton>()!.Box, new Vector2(0, 60), () => player.Step(30));
        player.WaitFor<UIMapCustomListLeg>();
        player.Step(60);
        player.Tap("これにする");
        player.WaitFor(() => SceneObject.FindAny<UIMapCustomListLeg>() == null, "the town again");
        player.Step(90);
        Assert.Equal(1, robot.MoveInput!.LegEquipment!.EquipmentId);
        var start = robot.PlayerPos;
        player.Drag(SceneObject.FindAny<UIMapMoveButton>()!.Box, new Vector2(0, 30), () => player.Step(60));
        Assert.True((robot.PlayerPos - start).Length() > 1, "the robot still waits");
        player.AssertNoErrors();
    }
}
