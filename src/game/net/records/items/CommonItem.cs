namespace Brevant.Net;

/// Any thing that can be given, paid or shown: a kind and its id.
[Serializable]
public class CommonItem
{
    public CommonItemType Type;
    public int Id;
    public int Amount;
    public string Name;
    public string Description;
    public string Params;
    public int ReasonType;
    public string ReasonId;
    public bool TutorialFlag;

    public enum IconSizeType { Small = 0, Normal = 1, Large = 2 }
}

public enum CommonItemType
{
    Gold = 1, Item = 3, MyRoomObject = 4, MyRoomDecoration = 5, GiftItem = 6, GiftPiece = 7, OrnamentItem = 8, OrnamentItemSet = 9,
    LocalGiftPiece = 10, Body = 11, Leg = 12, Accessory = 13, Eye = 14, Mouth = 15, Backpack = 16, Pattern = 17, Color = 18,
    LimitedGiftItem = 19, ConsumableItem = 20, KizunaPoint = 21, MyRoomCatalog = 22, QuestHint = 23,
}
