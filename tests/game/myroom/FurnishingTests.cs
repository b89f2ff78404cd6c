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
        player.WaitFor(() => Button("DecideButton") != null, "the way to put it down");
        player.Step(120);
        player.Tap(Button("DecideButton")!);
        player.WaitFor(() => UserManager.I.GetCoinAmount() < coins, "the price");

        Assert.Single(Pieces(), piece => !before.Contains(piece.ManageId));
        player.AssertStays(() =>
            string.Join(
                '\n',
                Pieces()
                    .Select(piece =>
                        $"{piece.MyRoomObjectId} at {piece.PositionX} {piece.PositionY} {piece.PositionZ} {piece.Direction}"
                    )
                    .Order()
            )
        );
        player.AssertNoErrors();
    }

    [Fact]
    public void Pieces_stand_where_there_is_room_for_them()
    {
        player.EnterRoom();
        player.Tap("おへや");
        player.WaitFor(() => player.Sees("家具のお店"), "the editor");
        const uint cushion = 1000082,
            bowl = 1000035,
            mat = 1000132,
            picture = 1000081;
        (uint Kind, (int X, int Y, int Z) Cell, MyRoomObjectDirection Direction, bool Fits)[] cases =
        [
            (cushion, (6, 0, 9), MyRoomObjectDirection.Forward, true),
            // The table, the robot, and beyond the floor's edge.
            (cushion, (-2, 0, -1), MyRoomObjectDirection.Forward, false),
            (cushion, (-4, 0, 4), MyRoomObjectDirection.Forward, false),
            (cushion, (11, 0, 9), MyRoomObjectDirection.Forward, false),
            // Below all else, but no two of them.
            (mat, (7, 0, 5), MyRoomObjectDirection.Forward, true),
            (mat, (0, 0, 0), MyRoomObjectDirection.Forward, false),
            // On a wall that is free, not beside one.
            (picture, (11, 0, 9), MyRoomObjectDirection.Left, true),
            (picture, (11, 4, 5), MyRoomObjectDirection.Left, false),
            (picture, (3, 0, 3), MyRoomObjectDirection.Left, false),
        ];
        foreach (var (kind, cell, direction, fits) in cases)
        {
            var piece = UserMyRoomObject.CreateFromTemporary(kind);
            piece.PositionX = cell.X;
            piece.PositionY = cell.Y;
            piece.PositionZ = cell.Z;
            piece.Direction = direction;
            Assert.True(MyRoomObjectManager.I.IsPlacementObject(piece) == fits, $"{kind} at {cell}");
        }
        var small = UserMyRoomObject.CreateFromTemporary(bowl);
        (small.PositionX, small.PositionZ) = (-3, -1);
        Assert.NotEqual(0, MyRoomObjectManager.I.GetUnderObjectId(small));
    }

    [Fact]
    public void A_tap_puts_a_thing_onto_a_table_but_not_behind_a_sofa()
    {
        player.EnterRoom();
        player.Tap("おへや");
        player.WaitFor(() => player.Sees("家具のお店"), "the editor");
        player.Step(120);
        var objects = MyRoomObjectManager.I;
        Touch("金魚ばち");
        player.WaitFor(() => objects.EditInstance != null, "the choice");
        player.Step(120);
        var place = objects.EditPosition;

        Touch("まるいソファ");
        Assert.Equal(place, objects.EditPosition);
        var desk = Touch("作業づくえ");
        Assert.Equal(desk.ManageId, objects.EditInfo.ParentManageId);
        Assert.True(objects.IsTouchObjectPlacement);
    }

    UserMyRoomObject Touch(string name)
    {
        MyRoomObjectEditInstance? found = null;
        MyRoomObjectManager.I.ObjectCallBack(instance =>
            found = instance.Info.MyRoomObject.Name == name ? instance : found
        );
        var middle = found!.Instance!.GetInChildren<MeshRenderer>()!.Bounds.Center;
        var seen = MyRoomCameraManager.I.MainCamera.WorldToViewport(middle);
        player.Touch(new Vector2(seen.X, seen.Y));
        player.Step(30);
        return found.Info;
    }

    [Fact]
    public void A_room_gets_the_name_that_is_written()
    {
        player.EnterRoom();
        player.Tap("おへや");
        player.WaitFor(() => player.Sees("家具のお店"), "the editor");
        player.Step(120);
        player.Type(SceneObject.FindAny<TextInput>()!, "2");
        player.WaitFor(() => MyRoomManager.I.RoomName.EndsWith('2'), "the name");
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
