/*
 * Turns the rows of the two room tables into furnished rooms, and refuses tables from which a room
 * would come out unusable. Furniture is resolved to piece ids and grouped by room first; then each
 * room is checked for a repeated owner and for the pieces that its kind of owner needs. Only when
 * all rows have passed are the records built, so a caller gets every room or an exception.
 */
using Brevant.Net;

namespace LocalServers.Tables;

/// <summary>A room as somebody has furnished it: `rooms.csv` has its owner, walls and floor, `room_furniture.csv` a line for each piece. The newcomer's has no owner.</summary>
public sealed record FurnishedRoom(string Name, string Owner, uint Wallpaper, uint Floor, UserMyRoomObject[] Objects)
{
    internal static FurnishedRoom[] Read(
        CsvTable rooms,
        CsvTable furniture,
        MyRoomObject[] pieces,
        IReadOnlyDictionary<string, MyRoomTheme> colours
    )
    {
        HashSet<string> owners = [];
        // ToLookup runs at once, so an unknown piece is reported before any room is checked. A
        // room without furniture later yields an empty group, not an error of its own.
        var placed = furniture.Rows.ToLookup(
            row => row["room"],
            row => row.Read<UserMyRoomObject>((piece, _) => piece.MyRoomObjectId = Find(row))
        );
        // Owners must differ, the empty one included, because Furnishings takes exactly one room
        // for each shop.
        foreach (var row in rooms.Rows)
            if (!owners.Add(row["owner"]))
                throw row.Error($"has the owner of another room: {row["owner"]}");
            else if (
                Array.Find(pieces, piece => IsNeeded(piece, row["owner"]) && !Stands(piece, row["room"])) is { } lost
            )
                throw row.Error($"has no {lost.Name} in room_furniture.csv");
        return
        [
            .. rooms.Rows.Select(row => new FurnishedRoom(
                row["room"],
                row["owner"],
                (uint)row.Number("wallpaper"),
                (uint)row.Number("floor"),
                [.. placed[row["room"]]]
            )),
        ];

        bool Stands(MyRoomObject piece, string room) =>
            placed[room].Any(one => one.MyRoomObjectId == piece.MyRoomObjectId);

        uint Find(CsvRow row)
        {
            var (name, word) = (row["piece"], row["colour"]);
            var colour = colours.GetValueOrDefault(word)?.Name;
            // Without a colour word the first piece of that name wins, so the order of the pieces
            // decides its colour.
            return Array
                .Find(pieces, piece => piece.Name == name && (word == "" || piece.Color == colour))
                ?.MyRoomObjectId
                ?? throw row.Error($"has {name} {word}, which furniture.csv lacks");
        }
    }

    /// <summary>At home the robot has its place. Out of a shop without an exit nobody would come.</summary>
    static bool IsNeeded(MyRoomObject piece, string owner) =>
        Enum.TryParse<FacilityType>(owner, out var shop)
            ? piece.Category is MyRoomObjectCategory.Clerk or MyRoomObjectCategory.Doorway
                || piece.Category == MyRoomObjectCategory.GameMachine && shop == FacilityType.GameCenter
            : piece.IsActor;
}
