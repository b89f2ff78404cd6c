using Brevant.Net;

namespace LocalServers.Tables;

/// <summary>What rooms are furnished with, and the rooms that are furnished already.</summary>
public sealed class Furnishings
{
    /// <summary>The number of the place where the robot stands, which nobody can buy.</summary>
    public const uint Robot = 1210001;

    /// <summary>Of what the templates of stages and of the race game are made.</summary>
    static readonly int[] s_OfStages = [1000026, 1000027, 1000028];

    public MyRoomTheme[] Themes { get; }

    /// <summary>The catalogues; each has the number of its theme.</summary>
    public MyRoomCatalog[] Catalogues { get; }

    /// <summary>All furniture, in each of its colours.</summary>
    public MyRoomObject[] Pieces { get; }
    public MyRoomDecoration[] Decorations { get; }

    /// <summary>In coins, for all colours of a piece, by its group. What has none isn't sold.</summary>
    public IReadOnlyDictionary<int, uint> Prices { get; }

    /// <summary>How newcomers, the first user and neighbours live.</summary>
    public FurnishedRoom[] Rooms { get; }

    /// <summary>The facilities of the map from within.</summary>
    public Dictionary<FacilityType, FurnishedRoom> Shops { get; }

    internal Furnishings(Func<string, CsvTable> table)
    {
        var colours = new Dictionary<string, MyRoomTheme>();
        var catalogues = new List<MyRoomCatalog>();
        Themes = table("furniture_themes")
            .Read<MyRoomTheme>(
                (theme, row) =>
                {
                    if (theme.Type == MyRoomThemeType.Color)
                        row.CheckColours("Name");
                    colours[row["word"]] = theme;
                    if (row["catalogue"] != "")
                        catalogues.Add(new() { MyRoomCatalogId = (uint)theme.MyRoomThemeId, Name = row["catalogue"] });
                }
            );
        Catalogues = [.. catalogues];
        CsvTable furniture = table("furniture").With((int)Robot).With(s_OfStages),
            decorations = table("decorations");
        Prices = ReadPrices([
            .. furniture.Rows.Select(row => (row, "MyRoomObjectId")),
            .. decorations.Rows.Select(row => (row, "MyRoomDecorationId")),
        ]);
        // An array is made with the help of this thread; a list would wait for others, which many servers at once don't have.
        var coloured = furniture
            .Rows.AsParallel()
            .AsOrdered()
            .SelectMany(row => RoomShop.InColours(row, colours))
            .ToArray();
        Pieces = [.. coloured, .. RoomShop.OfShops];
        Decorations = decorations.Read<MyRoomDecoration>(
            (decoration, row) =>
            {
                RoomShop.PriceOf(row);
                decoration.ShopItemCategoies = [RoomShop.DecorationCategory];
                decoration.ThemeIds = [decoration.ThemeId];
                decoration.GroupId = (int)decoration.MyRoomDecorationId;
                decoration.CanSell = true;
            }
        );
        foreach (var type in Enum.GetValues<MyRoomDecorationType>())
            if (!Array.Exists(Decorations, decoration => decoration.Type == type))
                throw decorations.Error($"has no {type}, of which each room needs one");
        var rooms = FurnishedRoom
            .Read(table("rooms"), table("room_furniture"), Pieces, colours)
            .ToLookup(room => Enum.TryParse<FacilityType>(room.Owner, out var shop) ? shop : default);
        Rooms = [.. rooms[default]];
        if (!Array.Exists(Rooms, room => room.Owner == "" && room.Objects.Any(piece => piece.MyRoomObjectId == Robot)))
            throw table("rooms").Error("lacks the room of newcomers, or room_furniture.csv its robot");
        Shops = rooms.Where(room => room.Key != default).ToDictionary(room => room.Key, room => room.Single());
        foreach (var shop in Enum.GetValues<FacilityType>().Except([.. Shops.Keys, FacilityType.Heliport]))
            Slips.Tell($"rooms.csv, {shop}", "is no owner of a room, so that another shop's room is seen there.");
    }

    static Dictionary<int, uint> ReadPrices(IEnumerable<(CsvRow Row, string Id)> pieces)
    {
        Dictionary<int, uint> prices = [];
        foreach (var (row, id) in pieces)
            if (row["price"] != "" && RoomShop.PriceOf(row) is { } price && !prices.TryAdd(row.Number(id), price))
                throw row.Error($"has the number of another piece: {row[id]}");
        return prices;
    }
}
