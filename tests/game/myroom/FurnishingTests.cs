using Brevant;
using Brevant.Net;

namespace Tests.Game.MyRoom;

/// The room as a finger furnishes it, on the game's own servers.
[Collection("engine")]
public sealed class FurnishingTests : IDisposable
{
    readonly Player player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void A_piece_is_bought_and_put_down()
    {
        player.EnterRoom();
        player.Tap("おへや");
        player.WaitFor(() => player.Sees("家具のお店"), "the editor");
        // It comes with a movement of the camera.
        player.Step(120);
        player.Tap("家具のお店");
        player.WaitFor<UIMyRoomShopItem>();
        var before = Pieces().Select(piece => piece.ManageId).ToHashSet();
        var coins = UserManager.I.GetCoinAmount();

        player.Tap("100");
        player.Tap("おへやに置く");
        player.WaitFor(() => Button("m_decideButton") != null, "the way to put it down");
        player.Step(120);
        player.Tap(Button("m_decideButton")!);
        player.WaitFor(() => UserManager.I.GetCoinAmount() < coins, "the price");

        Assert.Single(Pieces(), piece => !before.Contains(piece.ManageId));
        player.AssertNoErrors();
    }

    static UserMyRoomObject[] Pieces()
    {
        List<UserMyRoomObject> pieces = [];
        MyRoomObjectManager.I.ObjectCallBack(instance => pieces.Add(instance.Info));
        return [.. pieces];
    }

    static Button? Button(string name) =>
        SceneObject.FindAll<Button>().FirstOrDefault(button => button.Object.Name == name && button.IsUsable);
}
