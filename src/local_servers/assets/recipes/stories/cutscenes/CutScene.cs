using LocalServers.Tables;

namespace LocalServers.Assets.Recipes.Stories.CutScenes;

/// <summary>A row of a cut-scene with its seconds. Empty cells continue the row above, except in a row that names a new place.</summary>
sealed record CutSceneRow(
    float At,
    float Until,
    CutScenePlace Place,
    CutSceneView View,
    string Light,
    string Key,
    string Caption,
    SoundId.SE? Sound,
    IReadOnlyDictionary<string, string[]> Moves
);

/// <summary>A cut-scene as it is written: `content/stories/*.csv`.</summary>
sealed class CutScene
{
    /// <summary>How long the last picture stays.</summary>
    const float LastSeconds = 4;
    const string Marks = "marks",
        Throw = "throw";

    static readonly string[] Columns = ["at", "place", "camera", "light", "sound", "key", "caption"];

    /// <summary>Moments for which the game's code waits: a question, a look at the first whole gift, and a throw.</summary>
    static readonly string[] Keys = ["dialog", "pause", Throw];

    public string Name { get; }
    public StoryPerson[] People { get; }
    public CutSceneFigure[] Figures { get; }

    /// <summary>How everybody and everything goes about, by their names.</summary>
    public IReadOnlyDictionary<string, CutSceneWay> Ways { get; }
    public CutSceneRow[] Rows { get; }
    public float Length => Rows[^1].Until;

    public CutScene(
        string name,
        CsvTable table,
        IReadOnlyDictionary<string, StoryPerson> cast,
        IReadOnlyDictionary<string, CutSceneModel> models
    )
    {
        Name = name;
        var marks = table.Rows.FirstOrDefault(row => row["at"] == Marks);
        CsvRow[] rows = [.. table.Rows.Where(row => row != marks)];
        List<StoryPerson> people = [];
        List<CutSceneFigure> figures = [];
        Dictionary<string, CutSceneWay> ways = [];
        Dictionary<string, string> columns = [];
        foreach (var column in table.Columns.Except(Columns))
        {
            var (who, count) =
                column.Split('*') is [var kind, var many] && int.TryParse(many, out var number)
                    ? (kind, number)
                    : (column, 1);
            var size = 1f;
            if (cast.TryGetValue(who, out var person))
                people.Add(person);
            // Two of a kind are told apart by a second word: `ひかり玉 左*20`.
            else if (models.TryGetValue(who.Split(' ')[0], out var model))
            {
                figures.Add(new(who, figures.Count, count, model));
                size = model.Size;
            }
            else
                throw table.Error($"has a column {column}, but nobody and nothing is called so");
            columns[who] = column;
            ways[who] = Read(marks ?? rows[0], column, () => new CutSceneWay(marks?[column] ?? "", size));
        }
        (People, Figures, Ways) = ([.. people], [.. figures], ways);
        Rows = new CutSceneRow[rows.Length];
        for (var i = 0; i < rows.Length; i++)
        {
            var (row, last) = (rows[i], i > 0 ? Rows[i - 1] : null);
            var isNew = row["place"] != "";
            string Cell(string column) => table.Has(column) ? row[column] : "";
            string Continued(string column, string? before) =>
                Cell(column) is { Length: > 0 } cell ? cell
                : isNew ? ""
                : before ?? "";
            if (Cell("key") is var key && key != "" && !Keys.Contains(key))
                throw row.ErrorIn("key", $"where one of {string.Join(' ', Keys)} belongs");
            if (!SetMotion.Lights.ContainsKey(row["light"]))
                throw row.ErrorIn("light", $"where one of {string.Join(' ', SetMotion.Lights.Keys)} belongs");
            var (from, until) = (
                row.Fraction("at"),
                i + 1 < rows.Length ? rows[i + 1].After(row) : row.Fraction("at") + LastSeconds
            );
            Rows[i] = new CutSceneRow(
                from,
                until,
                isNew
                    ? Read(row, "place", () => CutScenePlace.Find(row["place"]))
                    : last?.Place ?? throw row.Error("has no place, with which a cut-scene begins"),
                row["camera"] == "" && !isNew && last is not null
                    ? last.View
                    : Read(row, "camera", () => new CutSceneView(row["camera"], ways.Keys)),
                Continued("light", last?.Light),
                key,
                row["caption"],
                Cell("sound") is { Length: > 0 } sound
                    ? Read(row, "sound", () => Enum.Parse<SoundId.SE>(StoryOrders.Sound<SoundId.SE>(sound)))
                    : null,
                ways.ToDictionary(
                    way => way.Key,
                    way =>
                        Read(row, columns[way.Key], () =>
                            Words(way.Key, way.Value, row[columns[way.Key]], from, until, isNew)
                        )
                )
            );
        }
    }

    string[] Words(string who, CutSceneWay way, string cell, float from, float until, bool isNewPlace)
    {
        var words = way.Add(from, until, cell, isNewPlace);
        if (way.Named.FirstOrDefault(name => !Ways.ContainsKey(name)) is { } stranger)
            throw new FormatException($"where {stranger} has no column");
        if (Array.Find(Figures, one => one.Name == who) is { } figure)
        {
            if (Array.Find(words, word => figure.ClipOf(word) is null) is { } unknown)
                throw CutSceneWay.Unable(who, unknown, figure.Words);
            return words;
        }
        CutScenePeople.Check(People.First(one => one.Name == who), words, Ways);
        return words;
    }

    /// <summary>Tells in which cell something is wrong.</summary>
    static T Read<T>(CsvRow row, string column, Func<T> read)
    {
        try
        {
            return read();
        }
        catch (FormatException error)
        {
            throw row.ErrorIn(column, error.Message);
        }
    }

    CutScene(CutScene whole, CutSceneRow[] rows)
    {
        Name = whole.Name;
        People = whole.People;
        Figures = whole.Figures;
        var start = rows[0].At;
        Ways = whole.Ways.ToDictionary(way => way.Key, way => way.Value.From(start));
        Rows = Array.ConvertAll(rows, row => row with { At = row.At - start, Until = row.Until - start });
    }

    /// <summary>Splits off a last row with the key `throw`, which is played in a loop until the player has thrown a gift.</summary>
    public (CutScene Before, CutScene? Waiting) Split() =>
        Rows[^1].Key == Throw ? (new(this, Rows[..^1]), new(this, [Rows[^1] with { Key = "" }])) : (this, null);

    /// <summary>All that somebody holds in the scene.</summary>
    public IEnumerable<string> HeldBy(StoryPerson who) =>
        Rows.Select(row => CutScenePeople.Held(row.Moves[who.Name]))
            .OfType<string>()
            .Where(thing => thing != "")
            .Distinct();

    /// <summary>Where somebody or something stands, in metres to the left, up and forward.</summary>
    public Vector3 PlaceOf(string who, float time) => Ways[who].At(time).Place;

    /// <summary>What others look at: a face, or the middle of a thing.</summary>
    public Vector3 FaceOf(string who, float time)
    {
        var stand = Ways[who].At(time);
        var height =
            Array.Find(People, one => one.Name == who) is { } person ? CutScenePeople.FaceOf(person)
            : Array.Find(Figures, one => one.Name == who)!.Model.IsAlive ? .62f * stand.Size
            : .4f * stand.Size;
        return stand.Place + new Vector3(0, height, 0);
    }

    /// <summary>The rows in groups, from one change of place to the next.</summary>
    public IEnumerable<(float From, float Until, CutSceneRow[] Rows)> Scenes() =>
        Group((row, before) => row.Place != before.Place);

    /// <summary>A shot goes on as long as the rows name the same one in the same place.</summary>
    public IEnumerable<(float From, float Until, CutSceneRow[] Rows)> Shots() =>
        Group((row, before) => row.Place != before.Place || row.View.Text != before.View.Text);

    /// <summary>The rows in which somebody plays, in groups: another begins where he is put somewhere else.</summary>
    public IEnumerable<(float From, float Until, CutSceneRow[] Rows)> Takes(StoryPerson who) =>
        from scene in Scenes()
        where IsThere(who, scene.Rows)
        from take in Group((row, before) => row.Place != before.Place || Ways[who.Name].IsPut(row))
        where take.From >= scene.From && take.Until <= scene.Until
        select take;

    IEnumerable<(float From, float Until, CutSceneRow[] Rows)> Group(Func<CutSceneRow, CutSceneRow, bool> isNew)
    {
        for (var first = 0; first < Rows.Length; )
        {
            var end = first + 1;
            while (end < Rows.Length && !isNew(Rows[end], Rows[end - 1]))
                end++;
            yield return (Rows[first].At, Rows[end - 1].Until, Rows[first..end]);
            first = end;
        }
    }

    /// <summary>Whether somebody plays in the scene.</summary>
    public bool IsThere(StoryPerson who, CutSceneRow[] scene) =>
        scene.Any(row => row.Moves[who.Name].Length > 0 || Ways[who.Name].HasWords(row));
}
