namespace Brevant.Net;

[Serializable]
public class UserGiftItem
{
    [NonSerialized]
    public GiftItem? gift;
    public int GiftItemId;
    public int Amount;
    public GiftItemLimitedType LimitedType;
    public string LimitedParam;
    public DateTime? LastGrantedAt;
    public bool IsNew;

    public void ApplyUserGift(UserGiftItem other)
    {
        GiftItemId = other.GiftItemId;
        Amount = other.Amount;
        LimitedType = other.LimitedType;
        LimitedParam = other.LimitedParam;
    }

    public void ApplyGift(GiftItem[] masters) => gift = masters.GetGift(GiftItemId);

    /// <summary>Of several masters with one id the last counts.</summary>
    public static void ApplyGift(List<UserGiftItem> gifts, GiftItem[] masters)
    {
        foreach (var held in gifts)
            held.gift = masters.LastOrDefault(master => master.Id == held.GiftItemId) ?? held.gift;
    }
}

public enum GiftItemLimitedType
{
    None = 0,
    Live = 1,
}

/// <summary>Pieces that add up to a gift.</summary>
[Serializable]
public class UserGiftPiece
{
    [NonSerialized]
    public GiftItem? Gift;
    public int GiftItemId;
    public int Amount;

    public string Name => SetPieceName(Gift!.Name);

    public static string SetPieceName(string giftName) => giftName + "のかけら";

    public void ApplyUserPiece(UserGiftPiece other)
    {
        GiftItemId = other.GiftItemId;
        Amount = other.Amount;
    }

    public void ApplyGift(GiftItem[] masters) => Gift = masters.GetGift(GiftItemId);

    /// <summary>Of several masters with one id the last counts.</summary>
    public static void ApplyPiece(List<UserGiftPiece> pieces, GiftItem[] masters)
    {
        foreach (var held in pieces)
            held.Gift = masters.LastOrDefault(master => master.Id == held.GiftItemId) ?? held.Gift;
    }
}

public static class UserGiftExtension
{
    public static UserGiftItem? GetUserGift(this List<UserGiftItem>? gifts, int giftId) =>
        gifts?.Find(gift => gift.GiftItemId == giftId);

    /// <summary>True when both lists hold the same gifts, in any order.</summary>
    public static bool EqualList(this List<UserGiftItem> a, List<UserGiftItem> b) =>
        a.Count == b.Count
        && a.TrueForAll(x =>
            b.Exists(y =>
                x.GiftItemId == y.GiftItemId
                && x.Amount == y.Amount
                && x.LimitedType == y.LimitedType
                && x.LimitedParam == y.LimitedParam
            )
        );
}
