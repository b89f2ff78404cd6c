using Brevant;
using Brevant.Net;

namespace Tests.Game.Maps;

/// The robot gets tired on the way.
[Collection("engine")]
public sealed class TentTests : IDisposable
{
    readonly Player player = new();

    public void Dispose() => player.Dispose();

    static MapManager Map => SceneObject.FindAny<MapManager>()!;

    [Fact]
    public void With_an_empty_battery_it_rests_in_its_tent_until_something_out_of_the_bag_wakes_it()
    {
        player.GoToTown();
        player.WaitFor(() => Map.PlayerManager.Chara!.EventCollider.Enabled, "the robot out of its gate");
        var full = UserManager.I.UserDataSet!.Stamina!;
        Map.Dispatcher.Dispatch(
            MapPlayerStaminaController.ReceiveEvent.SyncStamina,
            new Stamina { Amount = 0, RecoveryStartedAt = full.RecoveryStartedAt }
        );
        player.Drag(SceneObject.FindAny<UIMapMoveButton>()!.Box, new Vector2(0, 60), () => player.Step(60));

        player.Tap("おやつをつかう");
        player.WaitFor(() => SceneObject.FindAny<UIMapEnergyCharge>() == null, "the robot awake");
        player.Step(60);
        Assert.True(Map.PlayerManager.PlayerStamina.Amount >= 40, $"{Map.PlayerManager.PlayerStamina.Amount}");
        Assert.True(Map.PlayerManager.IsCurrentDefault);
        var start = Map.PlayerManager.PlayerPos;
        player.Drag(SceneObject.FindAny<UIMapMoveButton>()!.Box, new Vector2(0, 30), () => player.Step(60));
        Assert.True((Map.PlayerManager.PlayerPos - start).Length() > 1, "the robot still waits");
        player.AssertNoErrors();
    }
}
