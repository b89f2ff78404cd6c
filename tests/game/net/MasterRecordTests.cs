/*
 * Checks the methods of records that find their values through master data: the cells furniture
 * covers, the sort values of shop articles and stored things, and the icon of an item. xUnit makes
 * a new instance for each case, so the constructor starts a fresh BareEngine and fills a
 * MasterDataManager with a few rows before each one. The tests never hand that manager to a
 * record; the records must reach it by themselves. Dispose ends the engine after the case.
 */
using System.Reflection;
using Brevant;
using Brevant.Net;
using Tests.Engine;

namespace Tests.Game.Net;

/// <summary>Operations of records that look into the master tables.</summary>
[Collection("engine")]
public sealed class MasterRecordTests : IDisposable
{
    readonly BareEngine engine = new();

    public MasterRecordTests()
    {
        var master = new SceneObject("master").Add<MasterDataManager>();
        master.ItemList =
        [
            new Item { Id = 1, Type = ItemType.OrnamentItemTool },
            new Item { Id = 2, Type = ItemType.Coin },
            new Item { Id = 3, Type = ItemType.OrnamentItemMaterial },
        ];
        // The field is not public, so it is set by its name. If it is renamed, GetField gives null
        // and the constructor throws, which fails each case here at once.
        typeof(MasterDataManager)
            .GetField("m_FixedData", BindingFlags.NonPublic | BindingFlags.Instance)!
            .SetValue(
                master,
                new FixedData
                {
                    MyRoomObjectList = [Furniture(1, 3, 2), Furniture(2, 2, 3), Furniture(3, 2, 2)],
                    MyRoomDecorationList =
                    [
                        new MyRoomDecoration
                        {
                            // One category, no theme and no size: the row behind the stored
                            // decoration at the end of the article test.
                            MyRoomDecorationId = 9,
                            ShopItemCategoies = [5],
                            ThemeIds = [],
                        },
                    ],
                    OrnamentItemList = [new OrnamentItem { OrnamentItemId = 12345, OrnamentType = OrnamentType.Hair }],
                    Eyes =
                    [
                        new Equipment
                        {
                            // The id and the model differ on purpose, so the icon test can tell
                            // that an eye is named by its ModelId and not by its id.
                            EquipmentType = EquipmentType.Eye,
                            EquipmentId = 2,
                            ModelId = 4000002,
                        },
                    ],
                }
            );
    }

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// Pieces differ only in id and size; the article test counts on categories 1 and 3 and on
    /// theme 4.
    /// </summary>
    static MyRoomObject Furniture(uint id, byte width, byte depth) =>
        new()
        {
            MyRoomObjectId = id,
            Width = width,
            Depth = depth,
            ShopItemCategoies = [1, 3],
            ThemeIds = [4],
            Name = "いす",
        };

    /// <summary>
    /// Turning right or left swaps width and depth, and the corner moves so that the cell at 5,5
    /// stays covered. Piece 1 is 3 by 2: Forward starts at 4,4 and covers x 4 to 6, Back starts at
    /// 3,4 and covers x 3 to 5, and Right is 2 by 3 from 4,3, covering y 3 to 5.
    /// </summary>
    [Theory]
    [InlineData(1, MyRoomObjectDirection.Forward, 4, 4, 3, 2)]
    [InlineData(1, MyRoomObjectDirection.Right, 4, 3, 2, 3)]
    [InlineData(1, MyRoomObjectDirection.Back, 3, 4, 3, 2)]
    [InlineData(2, MyRoomObjectDirection.Back, 4, 3, 2, 3)]
    [InlineData(2, MyRoomObjectDirection.Left, 3, 4, 3, 2)]
    [InlineData(3, MyRoomObjectDirection.Left, 4, 4, 2, 2)]
    public void Furniture_covers_its_cells_as_it_is_turned(
        uint id,
        MyRoomObjectDirection direction,
        int x,
        int y,
        int width,
        int height
    )
    {
        new UserMyRoomObject
        {
            MyRoomObjectId = id,
            PositionX = 5,
            PositionZ = 5,
            Direction = direction,
        }.GetRect(out var pos, out var size);
        Assert.Equal(((x, y), (width, height)), (pos, size));
    }

    [Fact]
    public void Articles_and_stored_things_sort_alike()
    {
        var article = new MyRoomShopItem
        {
            ItemType = MyRoomShopItemType.Object,
            ItemId = 1,
            RequiredItemList =
            [
                new ItemSet { ItemId = 1, Amount = 5 },
                new ItemSet { ItemId = 2, Amount = 70 },
                new ItemSet { ItemId = 3, Amount = 8 },
            ],
        };
        // Category holds one bit for each category: 1 gives 1 and 3 gives 4, together 5. Category
        // 2 would be the bit of value 2, which is not set.
        Assert.Equal(
            (5, true, false, 1),
            (article.Category, article.ContainsCategory(3), article.ContainsCategory(2), article.CategoryTop)
        );
        // The theme is that of furniture 1, the amount is the 5 of the first required item, and
        // the area is 3 times 2.
        Assert.Equal((4, 5, 6), (article.ThemeValue, article.AmountValue, article.AreaValue));
        Assert.Equal(70u, article.GetCoinItem()!.Amount);
        // The coin is left out, and the material comes before the tool although the list has them
        // the other way round.
        Assert.Equal([3u, 1u], article.GetMaterialItem().Select(price => price.ItemId));

        var stored = new UserMyRoomStorage { Type = MyRoomItemType.Decoration, MyRoomItemId = 9 };
        Assert.Equal((0, 65535, "MyRoom/Decoration/Thumb/9"), (stored.ThemeID, stored.Area, stored.AssetPath));
    }

    /// <summary>
    /// An eye needs its table row (2 becomes 4000002), while leg 7 becomes 2000007 with no row set
    /// up for it. An ornament id is padded to eight digits in its path.
    /// </summary>
    [Theory]
    [InlineData(CommonItemType.Item, 5, CommonItem.IconSizeType.Normal, "ItemIcon/5", "Icon")]
    [InlineData(CommonItemType.Item, 5, CommonItem.IconSizeType.Large, "ItemIcon/5", "")]
    [InlineData(
        CommonItemType.OrnamentItem,
        12345,
        CommonItem.IconSizeType.Large,
        "OrnamentIcon/1/00012345",
        "IconLarge"
    )]
    [InlineData(CommonItemType.Leg, 7, CommonItem.IconSizeType.Normal, "Textures/Map/Custom/LowerParts", "2000007")]
    [InlineData(CommonItemType.Eye, 2, CommonItem.IconSizeType.Normal, "Textures/Map/Custom/Accessories", "4000002")]
    [InlineData(CommonItemType.GiftPiece, 7, CommonItem.IconSizeType.Normal, "GiftIcon/7", "7")]
    [InlineData(CommonItemType.Gold, 0, CommonItem.IconSizeType.Small, "ItemIcon/Gold", "IconSmall")]
    [InlineData(CommonItemType.KizunaPoint, 1, CommonItem.IconSizeType.Normal, "", "1")]
    public void An_item_finds_its_icon(
        CommonItemType type,
        int id,
        CommonItem.IconSizeType size,
        string path,
        string name
    )
    {
        // The size goes only into the name, so the path is the same for each size.
        Assert.Equal(path, new CommonItem { Type = type, Id = id }.GetItemIconExternalPath());
        Assert.Equal(name, CommonItem.GetItemIconName(type, id, size));
    }
}
