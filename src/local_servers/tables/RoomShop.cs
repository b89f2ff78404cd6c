using Brevant.Net;

namespace LocalServers.Tables;

/// The rooms, and an article for every piece of furniture. What is larger costs more.
static class RoomShop
{
    public const int DecorationCategory = 5;

    static readonly DateTime Ever = new(2000, 1, 1), Never = new(2100, 1, 1);

    /// The first room is everybody's.
    public static readonly MyRoom[] Rooms = [.. Enumerable.Range(1, 5).Select(number => new MyRoom
    {
        Number = number,
        CostItem = new CommonItem { Type = CommonItemType.Item, Id = CommonItem.COIN_ITEM_ID, Name = "コイン", Amount = 5000 * (number - 1) },
        Status = number == 1 ? MyRoomStatus.UnLocked : MyRoomStatus.Locked,
        RequiredRank = 5 * (number - 1),
        StartAt = Ever,
        EndAt = Never,
    })];

    /// The middle of the floor is open from the start.
    public static readonly MyRoomSetting Setting = new()
    {
        GridSize = 8,
        GridHeight = 8,
        BlockPerGrid = 4,
        MaxDeployObjectCount = 100,
        MaxStorageObjectCount = 500,
        DefaultUnlockStatusMap = [.. Enumerable.Range(0, 64).Select(tile => (sbyte)(tile % 8 is >= 2 and < 6 && tile / 8 is >= 2 and < 6 ? 1 : 0))],
    };

    public static void Complete(MyRoomObject furniture, CsvRow row)
    {
        furniture.ThemeIds = [furniture.ThemeId];
        furniture.CanSell = true;
        furniture.CanDeploymentPelloma = furniture.Category != MyRoomObjectCategory.Wall;
        if (furniture.Category == MyRoomObjectCategory.Under)
            furniture.TopDeploymentFlags = [.. Enumerable.Repeat(true, furniture.Width * furniture.Depth)];
    }

    public static MyRoomShopItem[] Articles(MyRoomObject[] furniture, MyRoomDecoration[] decorations, Item[] materials)
    {
        ItemSet Material(int number) => new() { ItemId = (uint)materials[number % materials.Length].Id, Amount = (uint)(1 + number % 3) };
        var articles = new List<MyRoomShopItem>();
        void Add(string name, MyRoomShopItemType type, uint id, int size)
        {
            int number = articles.Count + 1;
            articles.Add(new MyRoomShopItem
            {
                MyRoomShopItemId = (uint)number,
                Name = name,
                Thumbnail = "",
                ItemType = type,
                ItemId = id,
                Amount = 1,
                RequiredItemList = [new ItemSet { ItemId = CommonItem.COIN_ITEM_ID, Amount = (uint)(100 + 20 * size) }, Material(number), Material(3 * number + 1)],
                RequiredRank = 1 + size / 10,
                Color = "",
            });
        }
        foreach (var piece in furniture)
            Add(piece.Name, MyRoomShopItemType.Object, piece.MyRoomObjectId, piece.Width * piece.Depth * Math.Max((int)piece.Height, 1));
        foreach (var decoration in decorations)
            Add(decoration.Name, MyRoomShopItemType.Decoration, decoration.MyRoomDecorationId, 10);
        return [.. articles];
    }
}
