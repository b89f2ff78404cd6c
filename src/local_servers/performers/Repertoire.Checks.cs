using Brevant;
using LocalServers.Assets.Recipes;
using LocalServers.Tables;

namespace LocalServers.Performers;

/// <summary>What is tried at the start, so that a mistake is told then and costs no more than its own live.</summary>
sealed partial class Repertoire
{
    /// <summary>New users' first lives have nothing but this song, and wait for a gift in it.</summary>
    void CheckFirstSong()
    {
        try
        {
            _ = Sing(FirstSong, [.. performers.Keys.Take(Playbill.Singers)]);
        }
        catch (Exception error)
        {
            Slips.LeaveOut(FirstSong, error.Message, isVital: true);
        }
    }

    /// <summary>Checks what a live will need of this row beside its acts.</summary>
    void Check(CsvRow evening)
    {
        if (evening["acts"] == "")
            throw evening.Error("has no acts");
        _ = (evening.Number("Id"), evening.Number("stage"));
        if (Array.Find(evening.Numbers("outfits"), one => !IsOfPerformer(one)) is not 0 and var ornament)
            throw evening.ErrorIn("outfits", "where costumes of single performers belong", $"{ornament}");
        CheckColors(evening, "colors");
        if (
            evening["duel"] is { Length: > 0 } duel
            && !(Duel.Read(duel, 0, Read) is { PellomaId: var with } && performers.ContainsKey(with))
        )
            throw evening.ErrorIn("duel", "where a game and a performer's number belong");
    }

    /// <summary>A costume's number is long, and tells for whom it was made. Some fit everybody.</summary>
    bool IsOfPerformer(int ornament) =>
        ornament > 10_000 && performers.ContainsKey(ModelCombine.ConvertPellomaId($"{ornament}"));

    void CheckColors(CsvRow row, string column)
    {
        if (!HasColors(row.Number(column)))
            throw row.ErrorIn(column, "which no stage knows");
    }

    bool HasColors(int number) => HasBundle(string.Format(LiveColorData.AssetBundlePathFormat, number) + ".json");

    Venue ReadVenue(CsvRow row)
    {
        var venue = Venue.Read(row);
        if (!HasBundle($"{venue.Stage.Path}.xml"))
            throw row.Error($"has the ModelId {row["ModelId"]}, which nobody has built");
        CheckColors(row, "ColorAssetId");
        if (venue.Curtain == "" || HasBundle($"Live/Track/Objects/{venue.Curtain}.xml"))
            return venue;
        row.LeaveOut("curtain", $"nobody has built {venue.Curtain}");
        return venue with { Curtain = "" };
    }

    /// <summary>The text of a thing that can stand on a stage, empty for a mere model; null when nobody has built it.</summary>
    string? TemplateOf(string thing)
    {
        var file = Path.Combine(contentFolder, "bundles", "Live", "Track", "Objects", $"{thing}.xml");
        return File.Exists(file) ? File.ReadAllText(file) : StageThingRecipe.TemplateOf(thing);
    }

    bool HasBundle(string path) => File.Exists(Path.Combine(contentFolder, "bundles", path));

    /// <summary>Refuses the row of an act that can't be played to its end. A letter's present comes last.</summary>
    (string Act, string Title, int[] Cast, int Seconds) Rehearsed(CsvRow row, string title, int[] cast)
    {
        var letter = (row["Act"], title, cast, row.Number("seconds"));
        try
        {
            if (Talk(letter) is { Lines.Count: > 0 } act && PresentOf(act) + Goodbye < act.Length)
                return letter;
        }
        catch (Exception error)
        {
            throw row.Error($"can't be played: {error.Message}");
        }
        throw row.ErrorIn("seconds", "in which not all can be said");
    }
}
