namespace Brevant.Net;

/// <summary>A yell: a gift that viewers throw to a performer in a live.</summary>
[Serializable]
[InTable("gifts", "Id Rarity ObjectSize EffectType LocationIndex")]
public class GiftItem
{
    public int Id;
    public GiftItemCategory Category;
    public GiftEffectType EffectType;
    public GiftItemObjectSize ObjectSize;
    public int LocationIndex;
    public CutInType CutInType;
    public UserNoticeType UserNoticeType;
    public RuravazoNoticeType RuravazoNoticeType;
    public GiftItemPreviewType PreviewType;
    public int Rarity;
    public string Name;
    public string Description;
    public int FavoritePoint;
    public int YellPoint;
    public int LivePoint;
    public int LivePointForTransmitTypeGold;
    public int Capacity;
    public int RequirePieceAmount;
    public int ExchangeCostCoin;
    public GiftItemTag[] TagList;
    public string AreaNameJapanese;
    public int RequiredAmountForRaidTransmit;
    public int EffectSeconds;
    public DateTime? StartAt;
    public DateTime? EndAt;

    public bool IsFirework => LocationIndex > 3;

    /// <summary>The size in which screens show it.</summary>
    public GiftItemObjectSize ObjectUISize =>
        ObjectSize switch
        {
            GiftItemObjectSize.ExtraSmall => GiftItemObjectSize.Small,
            GiftItemObjectSize.ExtraLarge => GiftItemObjectSize.Large,
            _ => ObjectSize,
        };

    public string GetIconExternalPath() => $"GiftIcon/{Id:D07}";
}

public enum GiftItemCategory
{
    Default = 1,
    Zombie = 2,
    Costume = 3,
    Accessory = 4,
}

public enum GiftEffectType
{
    Nomal = 1,
    Back = 2,
    Rain = 3,
    Launch = 4,
}

public enum GiftItemObjectSize
{
    None = 0,
    Small = 1,
    Medium = 2,
    Large = 3,
    ExtraSmall = 4,
    ExtraLarge = 5,
}

public enum CutInType
{
    None = 0,
    ShowInComment = 1,
    CutIn = 2,
    Message = 3,
}

public enum UserNoticeType
{
    None = 0,
    Comment = 1,
    CutIn = 2,
    CutInAndMessage = 3,
}

public enum RuravazoNoticeType
{
    None = 0,
    NameAndIcon = 1,
}

public enum GiftItemPreviewType
{
    Original = 1,
    Preview = 2,
}

public enum GiftItemTag
{
    Name = 1,
    SE = 2,
    Gimmick = 3,
}

/// <summary>How long thrown gifts stay in a live, in seconds.</summary>
[Serializable]
public class GiftItemLifespanInfo
{
    public int? MinFreeLifespanSec;
    public int? MaxFreeLifespanSec;
    public int? MinPaidLifespanSec;
    public int? MaxPaidLifespanSec;
    public int? MinGameLifespanSec;
    public int? MaxGameLifespanSec;
    public int? EnsuredLifespanSecAfterGrab;
}

public static class GiftExtension
{
    public static GiftItem? GetGift(this GiftItem[]? gifts, int giftId) =>
        gifts?.FirstOrDefault(gift => gift.Id == giftId);
}

/// <summary>Keys dictionaries without boxing.</summary>
public sealed class IGiftItemObjectSizeComparer : IEqualityComparer<GiftItemObjectSize>
{
    public bool Equals(GiftItemObjectSize a, GiftItemObjectSize b) => a == b;

    public int GetHashCode(GiftItemObjectSize size) => (int)size;
}
