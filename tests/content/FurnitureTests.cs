/*
 * Checks the furniture tables, the models built for pieces, and the layouts of furnished rooms and
 * shops. The tables are loaded once and shared, while each test gets its own engine and a master
 * data manager filled from them. Rooms and shops both go through AssertPlaces, which turns each
 * piece into grid cells, on the floor or along a wall, and claims them layer by layer. Pieces on a
 * table must also find its cells free, which IsFree looks up in the table's unturned layout.
 */
using System.Reflection;
using Brevant;
using Brevant.Net;
using LocalServers;
using LocalServers.Tables;
using Pictures;
using Tests.Engine;

namespace Tests.Content;

/// <summary>Furniture fits the grid of rooms, and so do the rooms that tables describe.</summary>
[Collection("engine")]
public sealed class FurnitureTests : IDisposable
{
    /// <summary>
    /// Static because Rooms reads it to list the theory's cases, before there is an instance.
    /// </summary>
    static readonly MasterData Data = new(ServerSettings.FindContent());

    readonly BareEngine engine = new();

    /// <summary>
    /// The field initializer has already started the engine when this adds a component. The private
    /// field is found by its name, so renaming it would make GetField return null and fail each
    /// test here.
    /// </summary>
    public FurnitureTests() =>
        typeof(MasterDataManager)
            .GetField("m_FixedData", BindingFlags.NonPublic | BindingFlags.Instance)!
            .SetValue(
                new SceneObject("master").Add<MasterDataManager>(),
                new FixedData { MyRoomObjectList = Data.Tables.MyRoomObjectList }
            );

    public void Dispose() => engine.Dispose();

    [Fact]
    public void Colours_are_articles_of_one_group()
    {
        var sofas = Data.Tables.MyRoomShopItemList.Where(article => article.GroupId == 1000001).ToArray();
        // Order counts here: the articles must come in this sequence in the table.
        Assert.Equal([1000001u, 1010001u, 1020001u], sofas.Select(article => article.ItemId));
        Assert.Equal(3, sofas.Select(article => article.Color).Distinct().Count());
        var colours = Data
            .Tables.MyRoomThemeList.Where(theme => theme.Type == MyRoomThemeType.Color)
            .ToDictionary(theme => theme.MyRoomThemeId, theme => theme.Name);
        // A coloured piece must hold its colour theme as the second of its theme ids; a missing id
        // or theme throws and fails the test as well.
        Assert.All(Data.Tables.MyRoomObjectList.Where(piece => piece.Color != ""), piece =>
            Assert.Equal(piece.Color, colours[piece.ThemeIds[1]])
        );
    }

    /// <summary>Cells count as the game sees them, which mirrors models: from left to right, and from the front to the back.</summary>
    [Fact]
    public void Things_stand_where_a_table_is_free()
    {
        var table = new RoomModel(
            [Kit.Box(Kit.Wood, 1.5f, .1f, 1, 0, .9f), Kit.Can(Kit.Red, .3f, .2f, 1, 1.2f, .5f)],
            3,
            2
        );
        var (height, free) = table.Top();
        Assert.Equal(.05f, height, .01f);
        // Six flags cover the 3 by 2 cells row by row, and only the first is blocked.
        Assert.Equal([false, true, true, true, true, true], free);
    }

    /// <summary>Otherwise a piece would look different in the shop and in the room.</summary>
    [Fact]
    public void Models_follow_the_solids_of_the_pictures()
    {
        foreach (var (path, things) in Album.All().Where(picture => picture.Path.StartsWith("Furniture")))
        foreach (var part in things.OfType<Moulded>())
            Assert.All(part.Build().Points, point =>
                Assert.True(
                    MathF.Abs(part.Solid.Distance(point)) < .08f,
                    $"{path}: {part.Paint} strays by {part.Solid.Distance(point)}"
                )
            );
    }

    /// <summary>
    /// Cases carry names only, and the test looks the room up again with Single, so two rooms of
    /// one name would fail.
    /// </summary>
    public static TheoryData<string> Rooms => [.. Data.Furnishings.Rooms.Select(room => room.Name)];

    [Theory, MemberData(nameof(Rooms))]
    public void Each_piece_of_a_furnished_room_has_its_place(string name)
    {
        var room = Data.Furnishings.Rooms.Single(room => room.Name == name);
        Assert.Contains(room.Owner, (string[])["", "ひなた", .. Data.Neighbours.Select(neighbour => neighbour.Name)]);
        Assert.Contains(
            room.Wallpaper,
            Data.Tables.MyRoomDecorationList.Where(piece => piece.Type == MyRoomDecorationType.Wallpaper)
                .Select(piece => piece.MyRoomDecorationId)
        );
        Assert.Contains(
            room.Floor,
            Data.Tables.MyRoomDecorationList.Where(piece => piece.Type == MyRoomDecorationType.Floor)
                .Select(piece => piece.MyRoomDecorationId)
        );
        Assert.Single(room.Objects, piece => piece.MyRoomObject.IsActor);
        AssertPlaces(room);
    }

    [Fact]
    public void Each_piece_of_a_shop_has_its_place() => Assert.All(Data.Furnishings.Shops.Values, AssertPlaces);

    static void AssertPlaces(FurnishedRoom room)
    {
        // A cell may be claimed once per layer. Layers are boxed but compare by value, so equal
        // ones from different pieces still collide.
        var taken = new HashSet<(object Layer, int X, int Y)>();
        var tables = room.Objects.Where(piece => piece.MyRoomObject.IsUnder).ToArray();
        foreach (var piece in room.Objects)
        {
            // One table must hold the whole piece; a piece that spans two tables finds none and is
            // claimed on its floor layer instead.
            var below = piece.MyRoomObject.IsUpper
                ? Array.Find(tables, table => Cells(piece).All(Cells(table).Contains))
                : null;
            foreach (var (x, y) in piece.MyRoomObject.IsWall ? WallCells(piece) : Cells(piece))
            {
                // Direction is part of a wall's layer, so the same cell numbers on two walls don't
                // clash. Pieces on tables share layer 2 and can clash with each other.
                object layer =
                    piece.MyRoomObject.IsWall ? (piece.Direction, piece.WallLayer)
                    : below is not null ? 2
                    : piece.FloorLayer;
                Assert.True(taken.Add((layer, x, y)), $"{piece.MyRoomObject.Name} stands in something at {x}, {y}");
                // The floor runs from -12 to 11 both ways, 24 cells a side; on a wall, x runs
                // along it and y counts up from 0.
                Assert.InRange(x, -12, 11);
                Assert.InRange(
                    y,
                    piece.MyRoomObject.IsWall ? 0 : -12,
                    piece.MyRoomObject.IsWall ? RoomShop.Setting.GridHeight - 1 : 11
                );
                // Actors on a table skip the check of its free cells, but still claim theirs
                // above.
                if (below is not null && !piece.MyRoomObject.IsActor)
                    Assert.True(
                        IsFree(below, x, y),
                        $"{piece.MyRoomObject.Name} doesn't find room on {below.MyRoomObject.Name}"
                    );
            }
        }
    }

    static IEnumerable<(int X, int Y)> Cells(UserMyRoomObject piece)
    {
        piece.GetRect(out var pos, out var size);
        return from x in Enumerable.Range(pos.X, size.X) from y in Enumerable.Range(pos.Y, size.Y) select (x, y);
    }

    /// <summary>The cells of a wall that a piece covers, along the wall and up. Walls stand at the ends of the open floor.</summary>
    static IEnumerable<(int, int)> WallCells(UserMyRoomObject piece)
    {
        var isBack = piece.Direction == MyRoomObjectDirection.Forward;
        // The back wall fixes Z at -12 and the other wall fixes X at 11; the remaining coordinate
        // runs along the wall.
        Assert.Equal(isBack ? -12 : 11, isBack ? piece.PositionZ : piece.PositionX);
        // Halving rounds down: at position 0, a width of 3 covers -1 to 1, and a width of 2 covers
        // -1 and 0.
        var first = (isBack ? piece.PositionX : piece.PositionZ) - piece.MyRoomObject.Width / 2;
        return from x in Enumerable.Range(first, piece.MyRoomObject.Width)
            from y in Enumerable.Range(piece.PositionY, piece.MyRoomObject.Depth)
            select (x, y);
    }

    /// <summary>
    /// Expects a cell within the table, which holds because the caller picks a table that covers
    /// the whole piece.
    /// </summary>
    static bool IsFree(UserMyRoomObject table, int x, int y)
    {
        table.GetRect(out var pos, out var size);
        int across = x - pos.X,
            along = y - pos.Y;
        // Undoes the table's turn. With a width of 3 turned Right, the size is 2 by 3, and the
        // cell at its corner (0, 0) becomes u = 2, v = 1, so flag 2 + 1 * 3 = 5.
        var (u, v) = table.Direction switch
        {
            MyRoomObjectDirection.Forward => (across, size.Y - 1 - along),
            MyRoomObjectDirection.Right => (size.Y - 1 - along, size.X - 1 - across),
            MyRoomObjectDirection.Back => (size.X - 1 - across, along),
            _ => (along, across),
        };
        return table.MyRoomObject.TopDeploymentFlags[u + v * table.MyRoomObject.Width];
    }
}
