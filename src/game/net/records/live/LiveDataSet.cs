namespace Brevant.Net;

/// <summary>A live as it is when a viewer comes in.</summary>
[Serializable]
public class LiveDataSet
{
    public MessagePresentInfo MessagePresentInfo;
    public LiveShopData[] LiveShopDataList;
    public int[] LiveShopCategoryList;
    public int LivePoint;
    public LiveType LiveType;
    public UsedOrnamentItem[] UsedOrnamentItemList;
    public UsedOrnamentItemSet[] UsedOrnamentItemSetList;
    public PellomaOrnamentSetting[] DefaultOrnamentSettings;
    public CdnResource CdnResource;
    public string CdnCacheKey;
    public LiveInitialize LiveInitialize;
    public CrackerSetting CrackerSetting;
    public LivePointSetting LivePointSetting;
    public UserRankingPlate RankingPlate;
    public bool HasSentOpinion;
    public CutInBannerSetting CutInBannerSetting;
    public LiveGamePrepare[] LiveGamePrepares;
    public LivePickup Pickup;

    public bool IsExistPresents => MessagePresentInfo?.Presents is { Length: > 0 };

    /// <summary>Also true when there is nothing to receive.</summary>
    public bool IsGiftReceived =>
        !IsExistPresents || MessagePresentInfo.PresentStatus == UserGiftMessagePresentStatus.Received;
}

[Serializable]
public class LiveShopData
{
    public int Category;
    public string TabName;
    public ShopItem[] ShopItems;
}

[Serializable]
public class UsedOrnamentItem
{
    public int OrnamentItemId;
    public int PellomaId;
}

[Serializable]
public class UsedOrnamentItemSet
{
    public int OrnamentItemSetId;
    public int PellomaId;
}

[Serializable]
public class PellomaOrnamentSetting
{
    public int PellomaId;
    public OrnamentItem[] Ornaments;
}

[Serializable]
public class CrackerSetting
{
    /// <summary>After so many crackers the counter shows an effect.</summary>
    public int CounterEffectIntervalCount;
}

[Serializable]
public class LivePointSetting
{
    public ChatFormatList ChatFormat;
    public int MaxPoint;
    public LiveGaugeReward[] GaugeRewards;
    public UserCommentLevelSetting[] CommentLevelSettings;
    public DateTime LivePointResetTime;
}

[Serializable]
public class UserCommentLevelSetting
{
    public bool IsComplete;
    public int Level;
    public int Point;
}

/// <summary>Seconds.</summary>
[Serializable]
public class CutInBannerSetting
{
    public float DisplayInSeconds;
    public float DisplaySecondsForCutin;
    public float DisplaySecondsForCutInAndComment;
    public float DisplayOutSeconds;
}

/// <summary>A featured live.</summary>
[Serializable]
public class LivePickup
{
    public int LiveId;
    public bool Pickup;
    public DateTime ExpiredAt;
}

public static class UsedOrnamentItemExtension
{
    /// <summary>The performers who wear an ornament.</summary>
    public static List<int>? GetPellomaIds(this UsedOrnamentItem[]? items, int ornamentId) =>
        items?.Where(item => item.OrnamentItemId == ornamentId).Select(item => item.PellomaId).ToList();
}

public static class UsedOrnamentItemSetExtension
{
    /// <summary>The performers who wear a set.</summary>
    public static List<int> GetPellomaIds(this UsedOrnamentItemSet[] items, int ornamentSetId) =>
        items.Where(item => item.OrnamentItemSetId == ornamentSetId).Select(item => item.PellomaId).ToList();
}
