/*
 * Lets a visitor without an account look around: a catalogue of items, rooms and map data, a list
 * of archived lives, and one archive to watch. Each endpoint passes `authorize: false` to the
 * `Api` base, unlike the other endpoints derived from it directly. Showing an archive takes its id
 * and returns both the live's data and what must be loaded for it.
 */
using Quorix.Net;

namespace Brevant.Net;

public class TrialTopApi()
    : Api<TrialTopRequest, TrialTopResponse>(ApiMethod.Get, "/api/trial/top", authorize: false),
        IApiRuravazoRetryable;

/// <summary>
/// Has no fields, but `Api` needs a request type, and a type of its own lets this endpoint gain
/// parameters without touching others.
/// </summary>
[Serializable]
public class TrialTopRequest;

[Serializable]
public class TrialTopResponse : ResponseBase
{
    public TrialDataSet TrialDataSet;
}

public class TrialLiveArchiveListApi()
    : Api<TrialLiveArchiveListRequest, TrialLiveArchiveListResponse>(
        ApiMethod.Get,
        "/api/trial/live-archive-list",
        authorize: false
    ),
        IApiRuravazoRetryable;

[Serializable]
public class TrialLiveArchiveListRequest;

[Serializable]
public class TrialLiveArchiveListResponse : ResponseBase
{
    public LiveArchive[] LiveArchiveList;
}

/// <summary>
/// Uses POST, while the other two trial endpoints use GET.
/// </summary>
public class TrialLiveArchiveShowApi()
    : Api<TrialLiveArchiveShowRequest, TrialLiveArchiveShowResponse>(
        ApiMethod.Post,
        "/api/trial/live-archive-show",
        authorize: false
    ),
        IApiRuravazoRetryable;

[Serializable]
public class TrialLiveArchiveShowRequest
{
    /// <summary>
    /// Not nullable, so a request whose id was never set sends 0 instead of failing here.
    /// </summary>
    public int LiveArchiveId;
}

[Serializable]
public class TrialLiveArchiveShowResponse : ResponseBase
{
    public LiveDataSet LiveDataSet;
    /// <summary>
    /// The same record that a regular live uses, so its methods for collecting assets and films
    /// work for a trial as well.
    /// </summary>
    public LiveInitialize LiveInitialize;
}

/// <summary>The catalogue for a visitor without an account.</summary>
[Serializable]
public class TrialDataSet
{
    public Item[] ItemList;
    public ConsumableItem[] ConsumableItemList;
    public GiftItem[] GiftItemList;
    public MyRoom[] MyRoomList;
    public MyRoomObject[] MyRoomObjectList;
    public MyRoomDecoration[] MyRoomDecorationList;
    public MyRoomTheme[] MyRoomThemeList;
    public MyRoomShopItem[] MyRoomShopItemList;
    public MyRoomShopItemCategoryInfo[] MyRoomShopItemCategoryInfoList;
    public int MyRoomRequireRank;
    public MyRoomSetting MyRoomSetting;
    public OrnamentItem[] OrnamentItemList;
    public OrnamentItemSet[] OrnamentItemSetList;
    public ClientMapSetting ClientMapSetting;
    public ClientConstantData[] ClientConstantDataList;
    public UserParameterInfo[] UserParameterInfoList;
    public GiftItemBook[] GiftItemBookList;
    /// <summary>
    /// Has the same type as `GiftItemBookList`, so mixing up the two compiles without a warning.
    /// </summary>
    public GiftItemBook[] LocalGiftItemBookList;
    public Field[] Fields;
    public Environment[] Environments;
    public StationRoute[] StationRoutes;
    public Facility[] Facilities;
    public EquipmentInfo[] EquipmentInfoList;
    /// <summary>
    /// The eight lists from here to `Colors` share the type `Equipment`. In this record only the
    /// field tells the kind, so keep them apart when merging.
    /// </summary>
    public Equipment[] Bodies;
    public Equipment[] Legs;
    public Equipment[] Accessories;
    public Equipment[] Eyes;
    public Equipment[] Mouths;
    public Equipment[] Backpacks;
    public Equipment[] Patterns;
    public Equipment[] Colors;
    public City[] Cities;
    public LiveShopItemCategoryInfo[] LiveShopItemCategoryInfoList;
    public DateTime Time;
    public PrefectureInfo[] PrefectureInfoList;
    public AgeLimitationSettings[] AgeLimitationSettingsList;
    public string PrivacyPolicyUrl;
}
