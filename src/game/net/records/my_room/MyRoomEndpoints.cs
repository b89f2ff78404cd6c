/*
 * Defines the calls for the user's rooms: entering them, buying rooms and furniture, placing,
 * storing and selling pieces, and changing floor, decoration and name. The top call brings the
 * state for the home, with the rooms, the user's room data, rewards, news and dialogs. The other
 * calls mostly send one change and answer without fields of their own, so the caller has to update
 * its local state itself. Owned pieces go by string ids, while shop items and decorations go by
 * uint ids; the two kinds are not interchangeable.
 */
using Quorix.Net;

namespace Brevant.Net;

/// <summary>
/// Passes checkAssetBundleManifest, as map init does; the other room calls leave it at the base's
/// default.
/// </summary>
public class MyRoomTopApi()
    : Api<MyRoomTopRequest, MyRoomTopResponse>(ApiMethod.Post, "/api/my-room/top", checkAssetBundleManifest: true),
        IApiRuravazoRetryable;

[Serializable]
public class MyRoomTopRequest
{
    public ushort RoomNumber;
    public TimestampedLocation[] Locations;
    public TimestampedSteps Steps;
    public double UserLatitude;
    public double UserLongitude;
}

[Serializable]
public class MyRoomTopResponse : ResponseBase
{
    public User User;
    public UserMyRoomInfo UserMyRoomInfo;
    public uint[] MyRoomShopItemIds;
    public ushort[] EnableRoomNumbers;
    /// <summary>
    /// Opening and closing floor cells each have a cost item of their own, so a preview of a mixed
    /// change has to count the two separately.
    /// </summary>
    public CommonItem UnlockFloorCostItem;
    public CommonItem LockFloorCostItem;
    public UserGiftMessage UserGiftMessage;
    public MyRoom[] MyRoomList;
    public ReceiveAchievement[] ReceiveAchievements;
    public PellomaRankingResult[] PellomaRankingResults;
    public LiveReward[] LiveRewards;
    public int AddPresentCount;
    public bool HasUnreadGiftMessage;
    public TimeLimitedNamedAreaEventInfo TimeLimitedNamedAreaEventInfo;
    public LiveForUser[] LiveList;
    public bool NeedPlayAfterLiveTutorial;
    public ImportantNews[] UnreadImportantNewsList;
    public News[] UnreadNewsList;
    public bool IsShowInAppReview;
    /// <summary>
    /// Each dialog has an Id, by which one already shown can be recognised.
    /// </summary>
    public CommonDialog[] DialogList;
    public HomeMapThumbnail[] MapThumbnailList;
    /// <summary>
    /// HomeLiveThumbnail picks the ending picture by comparing references with EndingThumb. An
    /// instance read from a response is a different object, so its path comes from ThumbnailId: 12
    /// gives Textures/LiveSelect/Thumbnail/12.
    /// </summary>
    public HomeLiveThumbnail LiveThumbnail;
}

public class MyRoomEnterApi()
    : Api<MyRoomEnterRequest, MyRoomEnterResponse>(ApiMethod.Post, "/api/my-room/enter"),
        IApiRuravazoRetryable;

[Serializable]
public class MyRoomEnterRequest
{
    public ushort RoomNumber;
}

[Serializable]
public class MyRoomEnterResponse : ResponseBase;

/// <summary>
/// Brings the other user's character, equipment and profile along with the room, so that the visit
/// can be shown from this one answer.
/// </summary>
public class MyRoomEnterAnotherUserMyRoomApi()
    : Api<MyRoomEnterAnotherUserMyRoomRequest, MyRoomEnterAnotherUserMyRoomResponse>(
        ApiMethod.Get,
        "/api/my-room/enter-another-user-my-room"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class MyRoomEnterAnotherUserMyRoomRequest
{
    public string TargetUserId;
    public ushort RoomNumber;
}

[Serializable]
public class MyRoomEnterAnotherUserMyRoomResponse : ResponseBase
{
    public UserMyRoomInfo UserMyRoomInfo;
    public ushort[] EnableRoomNumbers;
    public MyRoom[] MyRoomList;
    public UserCharacter UserCharacter;
    public UserEquipmentSet[] UserEquipmentSetList;
    public UserProfile UserProfile;
}

public class MyRoomBuyApi()
    : Api<MyRoomBuyRequest, MyRoomBuyResponse>(ApiMethod.Post, "/api/my-room/buy"),
        IApiRuravazoRetryable;

[Serializable]
public class MyRoomBuyRequest
{
    public uint MyRoomShopItemId;
    /// <summary>
    /// A ushort, so one purchase can hold at most 65535 pieces; check a larger int before casting,
    /// or it wraps to a small number.
    /// </summary>
    public ushort Amount;
}

[Serializable]
public class MyRoomBuyResponse : ResponseBase;

public class MyRoomBuyRoomApi()
    : Api<MyRoomBuyRoomRequest, MyRoomBuyRoomResponse>(ApiMethod.Post, "/api/my-room/buy-room"),
        IApiRuravazoRetryable;

[Serializable]
public class MyRoomBuyRoomRequest
{
    /// <summary>
    /// A uint here and in the response, although most room requests use a ushort for the same
    /// number. Widening is implicit; the way back needs a cast.
    /// </summary>
    public uint RoomNumber;
}

[Serializable]
public class MyRoomBuyRoomResponse : ResponseBase
{
    public uint RoomNumber;
}

public class MyRoomDeployObjectApi()
    : Api<MyRoomDeployObjectRequest, MyRoomDeployObjectResponse>(ApiMethod.Post, "/api/my-room/deploy-object"),
        IApiRuravazoRetryable;

[Serializable]
public class MyRoomDeployObjectRequest
{
    public ushort RoomNumber;
    /// <summary>
    /// Each piece is already packed into a string when it gets here. The record neither builds nor
    /// checks that form, so the caller has to deliver it complete.
    /// </summary>
    public string[] DeployObjects;
    public string ParentId;
}

[Serializable]
public class MyRoomDeployObjectResponse : ResponseBase;

public class MyRoomStoreObjectsApi()
    : Api<MyRoomStoreObjectsRequest, MyRoomStoreObjectsResponse>(ApiMethod.Post, "/api/my-room/store-objects"),
        IApiRuravazoRetryable;

[Serializable]
public class MyRoomStoreObjectsRequest
{
    public ushort RoomNumber;
    /// <summary>
    /// Ids of the owned pieces, not of their master records: two equal chairs have two ids, and
    /// just the one named is put away.
    /// </summary>
    public string[] UserMyRoomObjectIds;
}

[Serializable]
public class MyRoomStoreObjectsResponse : ResponseBase;

/// <summary>
/// Sells a single piece straight from the room by its own id. Pieces in storage go through
/// MyRoomSellForStorageItemsApi, which takes several entries at once.
/// </summary>
public class MyRoomSellForDeployedObjectApi()
    : Api<MyRoomSellForDeployedObjectRequest, MyRoomSellForDeployedObjectResponse>(
        ApiMethod.Post,
        "/api/my-room/sell-for-deployed-object"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class MyRoomSellForDeployedObjectRequest
{
    public string UserMyRoomObjectId;
}

[Serializable]
public class MyRoomSellForDeployedObjectResponse : ResponseBase;

public class MyRoomSellForStorageItemsApi()
    : Api<MyRoomSellForStorageItemsRequest, MyRoomSellForStorageItemsResponse>(
        ApiMethod.Post,
        "/api/my-room/sell-for-storage-items"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class MyRoomSellForStorageItemsRequest
{
    public SellMyRoomItem[] SellItems;
}

[Serializable]
public class MyRoomSellForStorageItemsResponse : ResponseBase;

public class MyRoomSetDecorationApi()
    : Api<MyRoomSetDecorationRequest, MyRoomSetDecorationResponse>(ApiMethod.Post, "/api/my-room/set-decoration"),
        IApiRuravazoRetryable;

[Serializable]
public class MyRoomSetDecorationRequest
{
    public ushort RoomNumber;
    /// <summary>
    /// The request doesn't say whether a wallpaper or a floor is meant; that is found in the Type
    /// of the decoration with this id.
    /// </summary>
    public uint MyRoomDecorationId;
}

[Serializable]
public class MyRoomSetDecorationResponse : ResponseBase;

public class MyRoomSetRoomNameApi()
    : Api<MyRoomSetRoomNameRequest, MyRoomSetRoomNameResponse>(ApiMethod.Post, "/api/my-room/set-room-name"),
        IApiRuravazoRetryable;

[Serializable]
public class MyRoomSetRoomNameRequest
{
    public ushort RoomNumber;
    public string Name;
}

[Serializable]
public class MyRoomSetRoomNameResponse : ResponseBase;

public class MyRoomUpdateFloorApi()
    : Api<MyRoomUpdateFloorRequest, MyRoomUpdateFloorResponse>(ApiMethod.Post, "/api/my-room/update-floor"),
        IApiRuravazoRetryable;

/// <summary>
/// Opens and closes cells in one call, so both index lists belong to the same change. A position
/// shouldn't stand in both, as the record gives no order between them.
/// </summary>
[Serializable]
public class MyRoomUpdateFloorRequest
{
    public ushort RoomNumber;
    public int[] UnlockPositionIndexList;
    public int[] LockPositionIndexList;
    public string[] UserMyRoomObjectIds;
}

[Serializable]
public class MyRoomUpdateFloorResponse : ResponseBase
{
    /// <summary>
    /// The resulting map comes back, so take it over as it stands instead of working the two index
    /// lists into the old one. It has the same form as MyRoomSetting.DefaultUnlockStatusMap.
    /// </summary>
    public sbyte[] UnlockStatusMap;
}

public class MyRoomShowShopItemApi()
    : Api<MyRoomShowShopItemRequest, MyRoomShowShopItemResponse>(ApiMethod.Post, "/api/my-room/show-shop-item"),
        IApiRuravazoRetryable;

[Serializable]
public class MyRoomShowShopItemRequest
{
    public uint MyRoomShopItemId;
    public uint MyRoomShopItemGroupId;
}

[Serializable]
public class MyRoomShowShopItemResponse : ResponseBase;

public class MyRoomShowMyRoomStorageApi()
    : Api<MyRoomShowMyRoomStorageRequest, MyRoomShowMyRoomStorageResponse>(
        ApiMethod.Post,
        "/api/my-room/show-my-room-storage"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class MyRoomShowMyRoomStorageRequest
{
    public string UserMyRoomStorageId;
}

[Serializable]
public class MyRoomShowMyRoomStorageResponse : ResponseBase;

public class MyRoomUploadMyRoomThumbnailApi()
    : Api<MyRoomUploadMyRoomThumbnailRequest, MyRoomUploadMyRoomThumbnailResponse>(
        ApiMethod.Post,
        "/api/my-room/upload-my-room-thumbnail"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class MyRoomUploadMyRoomThumbnailRequest
{
    public uint RoomNumber;
    /// <summary>
    /// Base64 turns every 3 bytes into 4 characters, so an image of 300 kB becomes about 400 kB of
    /// text. Keep thumbnails small before encoding.
    /// </summary>
    public string ImageBase64;
}

[Serializable]
public class MyRoomUploadMyRoomThumbnailResponse : ResponseBase;
