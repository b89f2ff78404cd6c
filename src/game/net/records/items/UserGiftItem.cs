namespace Brevant.Net;

[Serializable]
public class UserGiftItem
{
    [NonSerialized] public GiftItem? gift;
    public int GiftItemId;
    public int Amount;
    public GiftItemLimitedType LimitedType;
    public string LimitedParam;
    public DateTime? LastGrantedAt;
    public bool IsNew;
}

public enum GiftItemLimitedType { None = 0, Live = 1 }

/// Pieces that add up to a gift.
[Serializable]
public class UserGiftPiece
{
    [NonSerialized] public GiftItem? Gift;
    public int GiftItemId;
    public int Amount;
}
