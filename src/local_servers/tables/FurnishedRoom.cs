using Brevant.Net;

namespace LocalServers.Tables;

/// A room as somebody has furnished it: `rooms.csv` has its owner, walls and floor, `room_furniture.csv` a line for each piece. The newcomer's has no owner.
public sealed record FurnishedRoom(string Name, string Owner, uint Wallpaper, uint Floor, UserMyRoomObject[] Objects)
{
    internal static FurnishedRoom[] Read(
        CsvTable rooms,
        CsvTable furniture,
        MyRoomObject[] pieces,
        IReadOnlyDictionary<string, MyRoomTheme> colours
    )
    {
        var placed = furniture.Rows.ToLookup(
            row => row["room"],
            row => row.Read<UserMyRoomObject>((piece, row) => piece.MyRoomObjectId = Find(row["piece"], row["colour"]))
        );
        return
        [
            .. rooms.Rows.Select(row => new FurnishedRoom(
                row["room"],
                row["owner"],
                uint.Parse(row["wallpaper"]),
                uint.Parse(row["floor"]),
                [.. placed[row["room"]]]
            )),
        ];

        uint Find(string name, string colour) =>
            Array
                .Find(pieces, piece => piece.Name == name && (colour == "" || piece.Color == colours[colour].Name))
                ?.MyRoomObjectId
            ?? throw furniture.Error($"has {name} {colour}, which furniture.csv lacks");
    }
}
