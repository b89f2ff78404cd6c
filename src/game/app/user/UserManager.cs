using System.Collections;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using QuorixNative;

namespace Brevant;

/// <summary>
/// What the game server holds of the user, as of its last answer: filled at login, then kept up to date from every answer before the caller sees it.
/// Lists are empty or absent before the login, and never shrink to absent after it.
/// </summary>
public partial class UserManager : Singleton<UserManager>
{
    const int ICON_DL_RETRY_COUNT = 10;

    User? m_User;
    int m_IconDLRetryCount;
    RunningTask? m_IconDownload;

    /// <summary>The user; it exists after the login.</summary>
    public User UserData => m_User!;
    public string UserName => m_User?.Name ?? "";

    /// <summary>How performers call him in their letters.</summary>
    public string CallingName => m_User?.Nickname is { Length: > 0 } nickname ? nickname : UserName;
    public string UserIntroduction => m_User?.Introduction ?? "";

    /// <summary>Single records are read from here, held things from the lists below.</summary>
    public UserDataSet? UserDataSet { get; set; }
    public FanPointBook FanPoints { get; private set; } = new();
    public BadgeDataSet? BadgeDataSet { get; set; }
    public List<UserItem>? UserItemList { get; set; }

    /// <summary>One for each tool that there is, held or not.</summary>
    public List<UserItem>? UserToolItemList { get; set; }

    /// <summary>One for each material that there is, held or not.</summary>
    public List<UserItem>? UserMaterialItemList { get; set; }

    /// <summary>The items in the order of their priority.</summary>
    public List<UserConsumableItem>? UserConsumeItemList { get; set; }
    public List<UserGiftItem>? UserGiftList { get; set; }
    public List<UserGiftPiece>? UserPieceList { get; set; }
    public List<UserOrnamentItem>? UserOrnamentList { get; set; }
    public List<UserOrnamentItemSet>? UserOrnamentSetList { get; set; }
    public List<UserGiftItemBook>? UserBookList { get; set; }
    public List<UserLive>? UserLiveList { get; set; }
    public UserCharacter? UserCharacter { get; set; }
    public List<UserEquipmentSet>? UserEquipmentSetList { get; set; }
    public MainEpisode? MainEpisode { get; set; }
    public List<UserSideEpisode>? UserSideEpisodeList { get; set; }
    public List<UserCity>? UserCityList { get; set; }
    public List<UserStation>? UserStationList { get; set; }
    public List<UserQuest>? UserQuestList { get; set; }
    public List<Tip>? PreferredTipsList { get; set; }

    /// <summary>Loads the master data and then the user's state. Succeeds when both are there; whoever is refused comes back to the title.</summary>
    public IFuture<bool> Login() => MasterDataManager.I.Initialize().Concat(_ => UserTop()).Expand().Concat(_ => true);

    public IFuture<UserTopResponse> UserTop()
    {
        var future = new Future<UserTopResponse>();
        NativePushService.OnPushTokenReceived = RegisterForPush;
        NetworkManager.I.Request(new UserTopApi(), OnLogin, NetworkManager.I.BackToTitle);
        return future;

        void OnLogin(UserTopResponse response)
        {
            // Held things are linked to these tables.
            MasterDataManager.I.SetLoginData(response.LoginDataSet);
            SetLoginData(response.LoginDataSet, response.UserDataSet!, response.BadgeDataSet, false);
            UILiveMenuNotice.RemindAgain(response.LoginDataSet.LiveList ?? [], response.LoginDataSet.Time);
            NativePushService.SetPushNotificationListeners();
            NativePushService.GetToken(RegisterForPush);
            AppCrashlytics.Init(response.LoginDataSet);
            TimeManager.I.RequestServerTime();
            future.Success(response);
        }
    }

    static void RegisterForPush(string token) =>
        NetworkManager.I.Request(new PushNotificationRegisterApi { Param = { DeviceToken = token } }, isBlockUI: false);

    /// <summary>Replaces the whole state. Listeners of items are only notified if asked for.</summary>
    public void SetLoginData(
        LoginDataSet loginDataSet,
        UserDataSet userDataSet,
        BadgeDataSet? badgeDataSet,
        bool isNotify
    )
    {
        SetUserData(loginDataSet.User);
        DownloadIcon(loginDataSet.User, null, true);
        UserDataSet = userDataSet;
        FanPoints = new FanPointBook();
        BadgeDataSet = badgeDataSet;

        UserItemList = [.. userDataSet.UserItems ?? []];
        UserItem.ApplyItem(UserItemList, loginDataSet.ItemList ?? []);
        UserConsumeItemList = [.. (userDataSet.UserConsumableItems ?? []).OrderBy(item => item.Priority)];
        UserConsumableItem.ApplyConsumableItem(UserConsumeItemList, loginDataSet.ConsumableItemList ?? []);
        SetGifts(userDataSet);
        UserPieceList = [.. userDataSet.UserGiftPieces ?? []];
        UserGiftPiece.ApplyPiece(UserPieceList, MasterDataManager.I.GiftList ?? []);
        UserOrnamentList = [.. userDataSet.UserOrnamentItems ?? []];
        UserOrnamentItem.ApplyOrnament(UserOrnamentList, MasterDataManager.I.OrnamentList ?? []);
        UserOrnamentSetList = [.. userDataSet.UserOrnamentItemSetList ?? []];
        UserOrnamentItemSet.ApplyOrnamentSet(UserOrnamentSetList, MasterDataManager.I.OrnamentSetList ?? []);
        UserBookList = [.. userDataSet.UserGiftItemBookList ?? []];
        UserLiveList = [.. userDataSet.UserLiveList ?? []];
        if (isNotify)
            foreach (var item in UserItemList.ToArray())
                Notify(item);

        UserToolItemList = HeldOrEmpty(loginDataSet.ItemList, ItemType.OrnamentItemTool);
        UserMaterialItemList = HeldOrEmpty(loginDataSet.ItemList, ItemType.OrnamentItemMaterial);
        UserCharacter = userDataSet.UserCharacter;
        UserEquipmentSetList = [.. userDataSet.UserEquipmentSetList ?? []];
        LoadDefaultColors();
        if (badgeDataSet is not null)
            UpdateBadgeSubject(badgeDataSet);
        MainEpisode = loginDataSet.Episode;
        UserSideEpisodeList = [.. userDataSet.UserSideEpisodes ?? []];
        UserCityList = [.. userDataSet.UserCities ?? []];
        UserStationList = [.. userDataSet.UserStations ?? []];
        UserQuestList = [.. userDataSet.UserQuests ?? []];
        foreach (var quest in UserQuestList)
            quest.SetOldUnlock();
        PreferredTipsList = [.. userDataSet.PreferredTips ?? []];
    }

    /// <summary>Sets what a new user has in the opening lives, before he has a state of his own.</summary>
    public void SetOpeningLiveData(UserDataSet userDataSet)
    {
        SetGifts(userDataSet);
        UserOrnamentList = [];
        UserOrnamentSetList = [];
    }

    void SetGifts(UserDataSet userDataSet)
    {
        UserGiftList = [.. userDataSet.UserGiftItems ?? []];
        UserGiftItem.ApplyGift(UserGiftList, MasterDataManager.I.GiftList ?? []);
    }

    List<UserItem> HeldOrEmpty(Item[]? masters, ItemType type)
    {
        var items = new List<UserItem>();
        foreach (var master in (masters ?? []).Where(master => master.Type == type))
        {
            var held = UserItemList.GetUserItem(master.Id);
            if (held is null)
            {
                held = new UserItem { ItemId = master.Id };
                held.ApplyItem(master);
                UserItemList!.Add(held);
            }
            items.Add(held);
        }
        return items;
    }

    /// <summary>Replaces the record but keeps the loaded picture. Doesn't notify listeners.</summary>
    public void SetUserData(User user)
    {
        if (m_User is not null)
            user.IconTexture = m_User.IconTexture;
        m_User = user;
        UpdateBadgeCount(BadgeType.RoomTutorial, !user.IsEndDividedTutorial(DividedTutorialFlag.EnterMyRoom));
    }

    public void ApplyUser(User? user)
    {
        if (user is null)
            return;
        SetUserData(user);
        NotifyOf(() => Notify(user));
    }

    /// <summary>Notifies the listeners once the new picture is there.</summary>
    public void ApplyUserWithIconDownload(User user)
    {
        UserData.ProfileImageUrl = user.ProfileImageUrl;
        DownloadIcon(user, () => ApplyUser(user), true);
    }

    /// <summary>Downloads the present user's picture, notifies the listeners, and replaces a running download. `onComplete` is called in any case.</summary>
    public void DownloadIcon(User user, Action? onComplete, bool resetRetryCount)
    {
        if (resetRetryCount)
            m_IconDLRetryCount = ICON_DL_RETRY_COUNT;
        m_IconDownload?.Stop();
        m_IconDownload = Run(DownloadIcon(UserData, onComplete));
    }

    /// <summary>Returns false when it was tried too often already.</summary>
    public bool RetryDownLoadIcon(User user, Action? onComplete)
    {
        if (--m_IconDLRetryCount < 0)
            return false;
        DownloadIcon(user, onComplete, false);
        return true;
    }

    IEnumerator DownloadIcon(User user, Action? onComplete)
    {
        if (!string.IsNullOrEmpty(user.ProfileImageUrl))
        {
            using var call = new WebCall(user.ProfileImageUrl).Send();
            yield return call;
            if (call.Error is not null && RetryDownLoadIcon(user, onComplete))
                yield break;
            // An answer may have brought a new record meanwhile, and screens show the old picture.
            UserData.IconTexture = call.Error is null ? call.Picture() : null;
            Notify(UserData);
        }
        onComplete?.Invoke();
    }
}
