using System.Globalization;
using LocalServers.Tables;

namespace LocalServers.Assets.Recipes.Stories.CutScenes;

/// <summary>A row of a cut-scene with its seconds. Empty cells continue the row above, except in a row that names a new place.</summary>
sealed record CutSceneRow(
    float At,
    float Until,
    string Place,
    string Shot,
    string Light,
    string Act,
    string Key,
    string Caption,
    string Sound,
    IReadOnlyDictionary<StoryPerson, string> Moves
);

/// <summary>A cut-scene as it is written: `content/stories/*.csv`.</summary>
sealed class CutScene
{
    /// <summary>How long the last picture stays.</summary>
    const float LastSeconds = 4;
    const string Marks = "marks",
        Throw = "throw";

    /// <summary>Moments for which the game's code waits: a question, a look at the first whole gift, and a throw.</summary>
    static readonly string[] Keys = ["dialog", "pause", Throw];

    public string Name { get; }
    public StoryPerson[] People { get; }

    /// <summary>Where each of them stands, left and forward as they see it.</summary>
    public IReadOnlyDictionary<StoryPerson, Vector2> Places { get; }
    public CutSceneRow[] Rows { get; }
    public CutSceneEnemy[] Enemies { get; }
    public float Length => Rows[^1].Until;

    public CutScene(
        string name,
        CsvTable table,
        IReadOnlyDictionary<string, StoryPerson> cast,
        IReadOnlyDictionary<string, int> kinds
    )
    {
        Name = name;
        People = [.. cast.Values.Where(who => table.Has(who.Name))];
        var marks = table.Rows.FirstOrDefault(row => row["at"] == Marks);
        Places = People.ToDictionary(
            who => who,
            who => marks?[who.Name] is { Length: > 0 } mark ? Read(mark) : default
        );
        CsvRow[] rows = [.. table.Rows.Where(row => row != marks)];
        Rows = new CutSceneRow[rows.Length];
        for (var i = 0; i < rows.Length; i++)
        {
            var (row, last) = (rows[i], i > 0 ? Rows[i - 1] : null);
            var isNew = row["place"] != "";
            var key = table.Has("key") ? row["key"] : "";
            if (key != "" && !Keys.Contains(key))
                throw row.ErrorIn("key", $"where one of {string.Join(' ', Keys)} belongs");
            if (row["thing"] != "" && !CutSceneThings.Knows(row["thing"]))
                throw row.ErrorIn("thing", "which nothing does: CutSceneThings.cs has all");
            string Cell(string column, string? before) =>
                row[column] is { Length: > 0 } cell ? cell
                : isNew ? ""
                : before ?? "";
            Rows[i] = new CutSceneRow(
                row.Fraction("at"),
                i + 1 < rows.Length ? rows[i + 1].After(row) : row.Fraction("at") + LastSeconds,
                isNew ? row["place"] : last?.Place ?? throw row.Error("has no place, with which a cut-scene begins"),
                Cell("camera", last?.Shot),
                Cell("light", last?.Light),
                Cell("thing", last?.Act),
                key,
                row["caption"],
                table.Has("sound") ? row["sound"] : "",
                People.ToDictionary(who => who, who => row[who.Name])
            );
        }
        Enemies = CutSceneEnemy.Read(table, kinds, Rows);
    }

    CutScene(CutScene whole, CutSceneRow[] rows)
    {
        Name = whole.Name;
        People = whole.People;
        Places = whole.Places;
        Enemies = whole.Enemies;
        var start = rows[0].At;
        Rows = Array.ConvertAll(rows, row => row with { At = row.At - start, Until = row.Until - start });
    }

    /// <summary>Splits off a last row with the key `throw`, which is played in a loop until the player has thrown a gift.</summary>
    public (CutScene Before, CutScene? Waiting) Split() =>
        Rows[^1].Key == Throw ? (new(this, Rows[..^1]), new(this, [Rows[^1] with { Key = "" }])) : (this, null);

    static Vector2 Read(string mark) =>
        mark.Split(' ').Select(number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray() is [var x, var z]
            ? new(x, z)
            : throw new FormatException($"{mark} is no place");

    /// <summary>The rows in groups, from one change of place to the next.</summary>
    public IEnumerable<(float From, float Until, CutSceneRow[] Rows)> Scenes()
    {
        for (var first = 0; first < Rows.Length; )
        {
            CutSceneRow[] rows = [.. Rows.Skip(first).TakeWhile(row => row.Place == Rows[first].Place)];
            yield return (rows[0].At, rows[^1].Until, rows);
            first += rows.Length;
        }
    }

    /// <summary>What the things do. An act goes on over rows that name no other.</summary>
    public IEnumerable<(float From, float Until, string Name)> Acts()
    {
        for (var first = 0; first < Rows.Length; )
        {
            var act = Rows[first].Act;
            CutSceneRow[] rows = [.. Rows.Skip(first).TakeWhile(row => row.Act == act)];
            yield return (rows[0].At, rows[^1].Until, act);
            first += rows.Length;
        }
    }

    /// <summary>Whether somebody plays in the scene.</summary>
    public static bool IsThere(StoryPerson who, CutSceneRow[] scene) => scene.Any(row => row.Moves[who] != "");
}
