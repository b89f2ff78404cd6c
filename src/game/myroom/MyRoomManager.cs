using System.Collections;
using Brevant.Net;
using Quorix;

namespace Brevant;

/// <summary>The room that is shown: its floor and furniture, and what the server said of it when it was entered.</summary>
public partial class MyRoomManager : Singleton<MyRoomManager>
{
    public MyRoomFloorSetting Setting { get; private set; }
    public MyRoom[] RoomList { get; private set; } = [];
    public ushort RoomNumber { get; private set; }
    public string RoomName { get; private set; } = "";

    /// <summary>The owner's profile, when the room is somebody else's.</summary>
    public UserProfile? UserProfile { get; private set; }

    /// <summary>The price of opening a block, and of closing one.</summary>
    public CommonItem? UnlockItem { get; private set; }
    public CommonItem? LockItem { get; private set; }
    public MyRoomSort Sort { get; private set; }

    /// <summary>True after a change was sent to the server, whose picture of the room is outdated then.</summary>
    public bool IsChange { get; private set; }

    static MyRoomFloorManager Floor => MyRoomFloorManager.I;
    static MyRoomObjectManager Objects => MyRoomObjectManager.I;

    public void Initialize(MyRoomFloorSetting setting)
    {
        Setting = setting;
        Sort = new();
        Func<Transform> onView = MyRoomCameraManager.I.GetCameraView;
        Floor.Initialize(
            new()
            {
                Setting = setting,
                OnView = onView,
                TileLayer = (int)Layer.ObjectOnMap,
                WallLayer = (int)Layer.HighLight,
            }
        );
        var objects = ObjectParam.Create(Floor, setting, onView);
        objects.IsEditMode = true;
        objects.StandardLayer = (int)Layer.ObjectOnMap;
        objects.TransparentLayer = (int)Layer.Default;
        Objects.Initialize(objects, Sort);
    }

    public IEnumerator Setup(MyRoomTopResponse response)
    {
        RoomList = response.MyRoomList;
        RoomNumber = response.UserMyRoomInfo.RoomNumber;
        RoomName = response.UserMyRoomInfo.RoomName;
        UnlockItem = response.UnlockFloorCostItem;
        LockItem = response.LockFloorCostItem;
        GenerateShopList(
            (MasterDataManager.I.MyRoomShopItemList ?? [])
                .Where(item => response.MyRoomShopItemIds.Contains(item.MyRoomShopItemId))
                .OrderBy(item => item.MyRoomShopItemId)
        );
        GenerateStoreList(response.UserDataSet?.UserMyRoomStorageList ?? []);
        KeepNotices(response);
        yield return Setup(response.UserMyRoomInfo);
    }

    public IEnumerator Setup(MyRoomEnterAnotherUserMyRoomResponse response)
    {
        UserProfile = response.UserProfile;
        yield return Setup(response.UserMyRoomInfo);
    }

    /// <summary>The furniture finds its places on a floor that is there already.</summary>
    static IEnumerator Setup(UserMyRoomInfo room)
    {
        yield return Floor.Setup(room.DecorationSet, room.UnlockStatusMap);
        yield return Objects.Setup(room.ObjectList, isCreateWait: true);
    }

    public void GenerateShopList(IEnumerable<MyRoomShopItem> items)
    {
        foreach (var group in items.GroupBy(item => item.GroupId))
            Sort.AddShopItem([.. group]);
    }

    /// <summary>Pieces that the tables no longer have aren't listed.</summary>
    public void GenerateStoreList(IEnumerable<UserMyRoomStorage> items)
    {
        foreach (var item in items.Where(item => item.IsObject ? item.Object is not null : item.Decoration is not null))
            AddStoreList(item);
    }

    public void AddStoreList(UserMyRoomStorage item) => Sort.SetStoreItem(item);

    public void ChangeRoomName(string name) => RoomName = name;
}
