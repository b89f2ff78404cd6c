using Figures;
using LocalServers.Tables;
using Pictures;
using Pictures.Things;

namespace LocalServers.Assets.Recipes;

/// <summary>The things that tables name for a picture: `Item 4000004`.</summary>
static class Drawings
{
    /// <summary>By the word before the number.</summary>
    static readonly Dictionary<string, Func<int, Part[]?>> Things = new()
    {
        ["Item"] = Items.Of,
        ["Gift"] = Gifts.Of,
        ["Furniture"] = id => Furniture.Of(id),
        ["Ornament"] = Wear.OfPerformer,
        ["Robot"] = Wear.OfRobot,
        ["Boost"] = Signs.OfBoost,
        ["Face"] = id => Faces.Of(id),
        ["Board"] = _ => NoticeBoard.Make(),
    };

    /// <summary>The thing, or a parcel where nobody has drawn it.</summary>
    public static Part[] Of(string words) => Find(words) ?? Signs.Parcel(0);

    /// <summary>A PNG of one thing before a blue sky.</summary>
    public static byte[] Photograph(string words) => Poster.Scene(Of(words), Kit.Sky, words.StartsWith("Face "));

    /// <summary>Tells who has written something else than a thing with a drawing.</summary>
    public static void Check(CsvRow row, string column)
    {
        if (Find(row[column]) is null)
            row.Tell(
                column,
                $"\"{row[column]}\" has no drawing, as \"Item 4000004\" has. A parcel is seen until somebody mends it."
            );
    }

    public static Part[]? Find(string words) =>
        words.Split(' ') is [var kind, var number]
        && Things.TryGetValue(kind, out var draw)
        && int.TryParse(number, out var id)
            ? draw(id)
            : null;
}
