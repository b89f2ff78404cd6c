namespace Brevant.Net;

[Serializable]
[InTable("items", "Id Type Rarity Capacity")]
public class Item
{
    public int Id;
    public ItemType Type;
    public int Rarity;
    public string Name;
    public string Description;
    public int ItemEffectType;

    /// <summary>The most that a user can hold.</summary>
    public int Capacity;
    public int Value;
    public int AttentionDay;
    public int AttentionPriority;
    public DateTime? StartAt;
    public DateTime? EndAt;

    public string GetIconExternalPath() =>
        Id is >= 3000000 and < 4000000 or >= 6000000 and < 7000000 or >= 8000000 and < 9000000
            ? AssetPathUtility.GetGiftPath(Id)
            : $"ItemIcon/{Id}";
}

public enum ItemType
{
    Ball = 1,
    Cube = 2,
    Live = 3,
    Map = 4,
    Circle = 5,
    Coin = 6,
    Letter = 7,
    OrnamentItemMaterial = 8,
    VPoint = 9,
    MapDisposable = 10,
    Casino = 11,
    OrnamentItemTool = 12,
    MemorialPiece = 13,
    LimitedTicket = 14,
    PreciousItem = 15,
}
