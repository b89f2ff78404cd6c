/*
 * Builds one API object for each action and passes it to `NetworkManager` through two helpers.
 * `SendChange` sets `IsChange` and goes on to `Send`, which hands the response to the caller or
 * raises `RefuseEvent`. Buying, selling and looking into a storage call `Send` directly and leave
 * the flag alone. `SendUploadThumbnailRequest` reads the flag to decide whether a new picture is
 * needed, and makes its request without either helper.
 */
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.Net;

namespace Brevant;

// Sends the player's changes to the server at once. After a refusal or a failure the room is loaded again as the server has it.
public partial class MyRoomManager
{
    /// <summary>The room's picture is so much smaller than the screen.</summary>
    const int kThumbnailScreenRate = 8;

    /// <summary>Raised when the room on the screen differs from the server's.</summary>
    public event Action? RefuseEvent;

    public void SendDeployRequest(string[] objects, string parentId, Action<MyRoomDeployObjectResponse> onSuccess) =>
        SendChange(
            new MyRoomDeployObjectApi
            {
                Param =
                {
                    RoomNumber = RoomNumber,
                    DeployObjects = objects,
                    ParentId = parentId,
                },
            },
            onSuccess
        );

    public void SendStoreRequest(UserMyRoomObject info, Action<MyRoomStoreObjectsResponse>? onSuccess = null) =>
        SendStoreRequest([info.UserMyRoomObjectId], onSuccess);

    public void SendStoreRequest(string[] objectIds, Action<MyRoomStoreObjectsResponse>? onSuccess = null) =>
        SendChange(
            new MyRoomStoreObjectsApi { Param = { RoomNumber = RoomNumber, UserMyRoomObjectIds = objectIds } },
            onSuccess
        );

    /// <summary>
    /// Null for `unlocked` or `locked` is sent as an empty list, so a caller that only opens blocks
    /// can leave the other out.
    /// </summary>
    public void SendUpdateFloorRequest(
        int[]? unlocked,
        int[]? locked,
        string[] objectIds,
        Action<MyRoomUpdateFloorResponse> onSuccess
    ) =>
        SendChange(
            new MyRoomUpdateFloorApi
            {
                Param =
                {
                    RoomNumber = RoomNumber,
                    UnlockPositionIndexList = unlocked ?? [],
                    LockPositionIndexList = locked ?? [],
                    UserMyRoomObjectIds = objectIds,
                },
            },
            onSuccess
        );

    public void SendSetDecorationRequest(uint decorationId, Action<MyRoomSetDecorationResponse> onSuccess) =>
        SendChange(
            new MyRoomSetDecorationApi { Param = { RoomNumber = RoomNumber, MyRoomDecorationId = decorationId } },
            onSuccess
        );

    /// <summary>
    /// `amount` has to lie between 0 and 65535, because it is sent as a ushort.
    /// </summary>
    public void SendBuyRequest(uint shopItemId, int amount, Action<MyRoomBuyResponse> onSuccess) =>
        Send(new MyRoomBuyApi { Param = { MyRoomShopItemId = shopItemId, Amount = (ushort)amount } }, onSuccess);

    public void SendSellStorageRequest(SellMyRoomItem sale, Action<MyRoomSellForStorageItemsResponse> onSuccess) =>
        Send(new MyRoomSellForStorageItemsApi { Param = { SellItems = [sale] } }, onSuccess);

    /// <summary>
    /// `number` is the room to be bought, not the current `RoomNumber`.
    /// </summary>
    public void SendBuyRoomRequest(int number, Action<MyRoomBuyRoomResponse> onSuccess) =>
        Send(new MyRoomBuyRoomApi { Param = { RoomNumber = (uint)number } }, onSuccess);

    public void SendShowStorageRequest(string storageId, Action<MyRoomShowMyRoomStorageResponse> onSuccess) =>
        Send(new MyRoomShowMyRoomStorageApi { Param = { UserMyRoomStorageId = storageId } }, onSuccess);

    /// <summary>Sends the room's picture, if anything was changed. `onDone` runs in any case: a missing picture shall keep nobody in the room.</summary>
    public void SendUploadThumbnailRequest(Action onDone)
    {
        if (!IsChange)
        {
            // Without a change `onDone` runs at once, before this method returns.
            onDone();
            return;
        }
        var camera = MyRoomCameraManager.I.ThumbnailCamera;
        // Whole-number division: a screen of 1920 by 1080 gives a picture of 240 by 135.
        var target = RenderTexture.Borrow(
            (int)Screen.Width / kThumbnailScreenRate,
            (int)Screen.Height / kThumbnailScreenRate
        );
        var picture = new Future<Texture>();
        picture.ObserveSuccess(texture =>
        {
            // The texture is encoded here, while it still exists; it is freed right after.
            var api = new MyRoomUploadMyRoomThumbnailApi
            {
                Param = { RoomNumber = RoomNumber, ImageBase64 = Convert.ToBase64String(texture.ToPng()) },
                IgnoreError = true,
            };
            texture.Free();
            // The camera lets go of the target before it is released, so that it doesn't draw into
            // a texture that others may borrow.
            camera.SetRenderTexture(null);
            target.Release();
            // Attached before the request starts, so that its end can't be missed.
            api.WhenOver(onDone);
            NetworkManager.I.Request(api);
        });
        camera.SetRenderTexture(target);
        camera.Capture(picture);
    }

    /// <summary>
    /// The flag is set before the server answers, so a refused change counts as one too.
    /// </summary>
    void SendChange<TReq, TRes>(Api<TReq, TRes> api, Action<TRes>? onSuccess)
        where TReq : class, new()
        where TRes : class
    {
        IsChange = true;
        Send(api, onSuccess);
    }

    /// <summary>
    /// Just one of the two callbacks is meant for each outcome: `onSuccess` may be null, and a
    /// failure reaches only the listeners that `RefuseEvent` has at that moment.
    /// </summary>
    void Send<TReq, TRes>(Api<TReq, TRes> api, Action<TRes>? onSuccess)
        where TReq : class, new()
        where TRes : class =>
        NetworkManager.I.Request(api, response => onSuccess?.Invoke(response), () => RefuseEvent?.Invoke());
}
