using Brevant;

namespace Tests.Game.Maps;

/// The robot flies to another place.
[Collection("engine")]
public sealed class FlightTests : IDisposable
{
    readonly Player player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void It_takes_off_lands_and_can_be_steered_again()
    {
        player.GoToTown();
        var map = SceneObject.FindAny<MapManager>()!;
        player.WaitFor(() => map.PlayerManager.Chara!.EventCollider.Enabled, "the robot out of its gate");
        var step = 0;
        void Next() => step++;

        map.Dispatcher.Dispatch(MapStateDestination.Event.StartRealJump, (Action)Next);
        player.WaitFor(() => step == 1, "the pack on its back");
        Assert.True(InputManager.I.UIBlocker.IsLocked);
        map.Dispatcher.Dispatch(MapStateDestination.Event.PlayJetPack, (Action)Next);
        player.WaitFor(() => step == 2, "the robot in the air");
        map.Dispatcher.Dispatch(
            MapStateDestination.Event.TeleportEnd,
            new MiniMapManager.GoStateJumpParam { UserLocation = new(), OnComplete = Next }
        );
        player.WaitFor(() => step == 3, "the robot on the ground");

        Assert.False(map.PlayerManager.IsTeleport);
        player.Step(30);
        var start = map.PlayerManager.PlayerPos;
        player.Drag(SceneObject.FindAny<UIMapMoveButton>()!.Box, new Vector2(0, 30), () => player.Step(60));
        Assert.True((map.PlayerManager.PlayerPos - start).Length() > 1, "the robot can't be steered");
        player.AssertNoErrors();
    }

    [Fact]
    public void A_helicopter_takes_it_to_the_next_prefecture()
    {
        player.GoToTown();
        player.WaitFor<MapHeliport>();
        var map = SceneObject.FindAny<MapManager>()!;
        var pad = SceneObject.FindAny<MapHeliport>()!;
        var (from, coins) = (pad.Data.Id, UserManager.I.GetCoinAmount());
        map.PlayerManager.SetPlayerPosition(pad.Transform.Position, false, true);
        player.Tap("空からとぶ");
        player.Tap("飛ぶ");
        player.WaitFor(
            () => SceneObject.FindAny<MapHeliport>() is { } landed && landed.Data.Id == from % 47 + 1,
            "the next heliport"
        );
        player.WaitForTown();
        player.WaitFor(() => !map.PlayerManager.IsTeleport, "the landing");
        Assert.True(UserManager.I.GetCoinAmount() < coins);
        Assert.InRange(
            (map.PlayerManager.PlayerPos - SceneObject.FindAny<MapHeliport>()!.Transform.Position).Length(),
            0,
            9
        );
        player.AssertNoErrors();
    }
}
