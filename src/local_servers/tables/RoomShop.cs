using Brevant.Net;
using Figures;
using Pictures;
using Pictures.Things;

namespace LocalServers.Tables;

/// <summary>The rooms, and an article for every piece of furniture in each of its colours.</summary>
static class RoomShop
{
    public const int DecorationCategory = 5;

    /// <summary>From this size on furniture isn't there from the start: with each rank come a few more things, so that each is looked at.</summary>
    const int LargeSize = 10,
        PiecesPerRank = 4,
        DecorationsPerRank = 2;

    /// <summary>Things that a new rank opens. The first BOSS brings two of the first ranks at once, and one page shows all that they open.</summary>
    const int NewOfRank = 5,
        NewOfFirstRank = 2,
        FirstRanks = 3;

    static readonly DateTime Ever = new(2000, 1, 1),
        Never = new(2100, 1, 1);

    /// <summary>The first room is everybody's.</summary>
    public static readonly MyRoom[] Rooms =
    [
        .. Enumerable
            .Range(1, 5)
            .Select(number => new MyRoom
            {
                Number = number,
                CostItem = ItemNames.Coins(2500 * number * (number - 1)),
                Status = number == 1 ? MyRoomStatus.UnLocked : MyRoomStatus.Locked,
                RequiredRank = 5 * (number - 1),
                StartAt = Ever,
                EndAt = Never,
            }),
    ];

    /// <summary>Blocks of 2 x 2 m, of which the middle 3 x 3 are open from the start.</summary>
    public static readonly MyRoomSetting Setting = new()
    {
        GridSize = 72,
        GridHeight = 10,
        BlockPerGrid = 8,
        MaxDeployObjectCount = 100,
        MaxStorageObjectCount = 500,
        DefaultUnlockStatusMap =
        [
            .. Enumerable
                .Range(0, 81)
                .Select(block => (sbyte)(block % 9 is >= 3 and < 6 && block / 9 is >= 3 and < 6 ? 1 : 0)),
        ],
    };

    /// <summary>Where the keeper of a shop stands, where one goes out, and what one plays on. Nobody buys these.</summary>
    public static readonly MyRoomObject[] OfShops =
    [
        OfShop(9000101, "カウンター", MyRoomObjectCategory.Clerk, 8, 4),
        OfShop(9000102, "出口", MyRoomObjectCategory.Doorway, 4, 2),
        OfShop(9000103, "レースゲーム", MyRoomObjectCategory.GameMachine, 6, 8),
    ];

    static MyRoomObject OfShop(uint id, string name, MyRoomObjectCategory category, byte width, byte depth) =>
        new()
        {
            MyRoomObjectId = id,
            GroupId = (int)id,
            Name = name,
            Color = "",
            Category = category,
            Width = width,
            Depth = depth,
            ThemeIds = [],
            ShopItemCategoies = [],
            TopDeploymentFlags = [],
        };

    /// <summary>A piece in each of its colours. How high it is, and where things can stand on it, its model tells.</summary>
    public static IEnumerable<MyRoomObject> InColours(CsvRow row, IReadOnlyDictionary<string, MyRoomTheme> colours)
    {
        var pieces = row["colours"]
            .Split('|')
            .Select(
                (word, number) =>
                {
                    var piece = row.Read<MyRoomObject>();
                    piece.GroupId = (int)piece.MyRoomObjectId;
                    piece.MyRoomObjectId += (uint)(number * Furniture.NextColour);
                    piece.ThemeIds = [piece.ThemeId];
                    piece.CanSell = !piece.IsActor && PriceOf(row) is not null;
                    if (word != "")
                    {
                        var colour = colours.GetValueOrDefault(word)
                            ?? throw row.Error($"has the colour {word}, which furniture_themes.csv lacks");
                        piece.Color = colour.Name;
                        piece.ThemeIds = [piece.ThemeId, colour.MyRoomThemeId];
                    }
                    return piece;
                }
            )
            .ToArray();
        var model = ModelOf(pieces[0]);
        var (height, free) = pieces[0].IsUnder
            ? model.Top()
            : (pieces[0].IsWall ? model.Bounds.Max.Z : model.Bounds.Max.Y, []);
        foreach (var piece in pieces)
        {
            piece.Height = (byte)Math.Min(MathF.Round(height * 100), byte.MaxValue);
            piece.TopDeploymentFlags = free;
            piece.CanDeploymentPelloma = piece.IsUnder;
        }
        return pieces;
    }

    /// <summary>In coins; null for a piece that no shop sells, since its price is missing or wrong. The terminal says so.</summary>
    public static uint? PriceOf(CsvRow row)
    {
        if (uint.TryParse(row["price"], out var price))
            return price;
        row.Tell("price", $"\"{row["price"]}\" is no number, and without one no shop sells {row["Name"]}.");
        return null;
    }

    /// <summary>What nobody has drawn yet is a parcel.</summary>
    public static Part[] DrawingOf(MyRoomObject piece) =>
        Furniture.Of((int)piece.MyRoomObjectId, piece.Color == "" ? Kit.Red : Convert.ToUInt32(piece.Color, 16))
        ?? Signs.Parcel((int)piece.MyRoomObjectId);

    public static RoomModel ModelOf(MyRoomObject piece, float corners = 1) =>
        new(DrawingOf(piece), piece.Width, piece.Depth, piece.IsWall, corners);

    /// <summary>Whoever hasn't got the catalogue of a theme isn't offered what stands in it.</summary>
    public static MyRoomShopItem[] Articles(Furnishings furnishings, Item[] materials)
    {
        MyRoomShopItem Article(MyRoomShopItemType type, uint id, string name, int theme, int group) =>
            new()
            {
                MyRoomShopItemId = id,
                Name = name,
                Thumbnail = "",
                ItemType = type,
                ItemId = id,
                Amount = 1,
                CatalogId = furnishings.Catalogues.Any(catalogue => catalogue.MyRoomCatalogId == theme)
                    ? (uint)theme
                    : 0,
                RequiredItemList =
                [
                    new ItemSet { ItemId = CommonItem.COIN_ITEM_ID, Amount = furnishings.Prices[group] },
                    .. Materials(materials, group % 1000),
                ],
                GroupId = group,
                Color = "",
            };

        var articles = new List<MyRoomShopItem>();
        MyRoomObject[] pieces = [.. furnishings.Pieces.Where(piece => piece.CanSell)];
        int[] large =
        [
            .. pieces
                .Where(piece => SizeOf(piece) >= LargeSize)
                .OrderBy(SizeOf)
                .Select(piece => piece.GroupId)
                .Distinct(),
        ];
        foreach (var piece in pieces)
        {
            var article = Article(
                MyRoomShopItemType.Object,
                piece.MyRoomObjectId,
                piece.Name,
                piece.ThemeId,
                piece.GroupId
            );
            article.Color = piece.Color;
            var place = Array.IndexOf(large, piece.GroupId);
            article.RequiredRank = place < 0 ? 1 : 2 + place / PiecesPerRank;
            articles.Add(article);
        }
        foreach (
            var (i, decoration) in furnishings
                .Decorations.Where(decoration => furnishings.Prices.ContainsKey(decoration.GroupId))
                .Index()
        )
        {
            var article = Article(
                MyRoomShopItemType.Decoration,
                decoration.MyRoomDecorationId,
                decoration.Name,
                decoration.ThemeId,
                decoration.GroupId
            );
            article.RequiredRank = 2 + i / DecorationsPerRank;
            articles.Add(article);
        }
        SpreadOverRanks(articles);
        return [.. articles];
    }

    static int SizeOf(MyRoomObject piece) => piece.Width * piece.Depth * Math.Max((int)piece.Height, 30) / 150;

    /// <summary>Two different materials: what is asked for twice would be checked twice, each time against all that there is.</summary>
    static ItemSet[] Materials(Item[] all, int number)
    {
        int first = number % all.Length,
            second = (3 * number + 1) % all.Length;
        if (second == first)
            second = (second + 1) % all.Length;
        return [Material(all[first], number), Material(all[second], 3 * number + 1)];
    }

    static ItemSet Material(Item item, int number) => new() { ItemId = (uint)item.Id, Amount = (uint)(1 + number % 3) };

    /// <summary>What isn't for beginners comes bit by bit, small things first: each rank has something new, and one page shows it.</summary>
    static void SpreadOverRanks(List<MyRoomShopItem> articles)
    {
        var later = articles
            .Where(article => article is { CatalogId: 0, RequiredRank: > 1 })
            .GroupBy(article => article.Name)
            .OrderBy(colours => colours.First().RequiredRank);
        foreach (var (place, colours) in later.Index())
        foreach (var article in colours)
            article.RequiredRank = RankAt(place);
    }

    static int RankAt(int place) =>
        place < FirstRanks * NewOfFirstRank
            ? 2 + place / NewOfFirstRank
            : 2 + FirstRanks + (place - FirstRanks * NewOfFirstRank) / NewOfRank;
}
