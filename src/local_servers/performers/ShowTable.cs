using System.Globalization;
using LocalServers.Tables;

namespace LocalServers.Performers;

/// <summary>An act as it is written: a row a moment, with the camera, the light, and what each performer does and says. It begins with the name of its song, or with "talk".</summary>
sealed class ShowTable
{
    const int FirstPerformer = 3;

    /// <summary>The light of choruses.</summary>
    const string Gold = "gold";

    /// <summary>The stage's colours for songs whose table names no others.</summary>
    const int GoldenColors = 2;

    /// <summary>Either parts a move from the words; Japanese keyboards write the wide one.</summary>
    static readonly char[] Colons = [':', '：'];

    /// <summary>The number of the first row's line in the file: it follows the columns' names and the marks.</summary>
    const int LinesBefore = 3;

    /// <summary>Metres from the middle within which all stand.</summary>
    const int StageSize = 3;

    /// <summary>Talk has a beat too, for its movements.</summary>
    const int TalkBeats = 4;
    const float TalkBeatLength = 600;

    /// <summary>Milliseconds that a row of talk counts by.</summary>
    public const int TalkBar = (int)(TalkBeats * TalkBeatLength);

    /// <summary>The bars in which so many seconds fit.</summary>
    public static int BarsFor(float seconds) => (int)MathF.Ceiling(seconds * 1000 / TalkBar);

    /// <summary>Marks for performers who aren't in the table: they dance along in a small way, in the gaps behind the others.</summary>
    static readonly Vector2[] BackRow = [new(.34f, -1.04f), new(-.34f, -1.04f)];
    static readonly string[] BackRowMoves = ["sway", "clap", "nod"],
        PodiumMoves = ["knees", "heart", "yes"];

    /// <summary>Places for one, two and three who talk.</summary>
    static readonly string[][] TalkMarks =
    [
        ["0 0"],
        [".48 0", "-.48 0"],
        ["0 .30", "-.85 -.1", ".85 -.1"],
    ];

    readonly string name;
    readonly string[][] rows;
    readonly Vector2[] marks;

    /// <summary>What the stage takes on with the song, by the number of its `Live/Stage/ColorData`.</summary>
    readonly int colors = GoldenColors;

    /// <param name="templateOf">Reads what can stand on a stage; without it nobody looks whether that is there.</param>
    public ShowTable(string file, Func<string, string?>? templateOf = null)
        : this(Path.GetFileNameWithoutExtension(file), Cells(File.ReadAllLines(file)))
    {
        if (rows.SelectMany(row => row).Any(cell => cell.Contains(CsvTable.Unreadable)))
            throw new FormatException($"shows/{name}.csv isn't written in UTF-8, as which all tables are saved");
        var last = 0;
        foreach (var (i, row) in rows.Index())
        {
            if (row.Length != marks.Length + FirstPerformer || !int.TryParse(row[0].Split(' ')[^1], out var bar))
                throw Error(i, $"a row has {marks.Length + FirstPerformer} cells and begins with its bar");
            if (bar <= last)
                throw Error(i, $"bar {bar} comes after bar {last}");
            last = bar;
            if (templateOf is not null && StageTable.FindSlip(row[2], templateOf) is { } slip)
                throw Error(i, slip);
        }
    }

    /// <summary>All below the columns' names. A spreadsheet may leave empty columns behind the last performer, and empty rows.</summary>
    static string[][] Cells(string[] lines)
    {
        var empty = lines[0].Length - lines[0].TrimEnd(',').Length;
        return
        [
            .. lines
                .Skip(1)
                .Where(line => line.Trim(',') != "")
                .Select(line => line.EndsWith(new string(',', empty)) ? line[..^empty] : line)
                .Select(line => line.Split(',')),
        ];
    }

    FormatException Error(int row, string what) => new($"shows/{name}.csv, line {row + LinesBefore}: {what}");

    /// <summary>The first line has the marks, and under `light` the colours of a song.</summary>
    public ShowTable(string name, string[][] lines)
    {
        this.name = name;
        marks =
        [
            .. lines[0]
                [FirstPerformer..]
                .Select(cell =>
                    Mark(cell) is { } mark && mark.Length() < StageSize
                        ? mark
                        : throw Error(-1, $"has \"{cell}\", where a performer's mark such as -.72 .3 belongs")
                ),
        ];
        if (lines[0][2] is { Length: > 0 } cell && !int.TryParse(cell, out colors))
            throw Error(-1, $"has \"{cell}\", where the number of a song's colours belongs");
        rows = lines[1..];
    }

    public int Performers => marks.Length;

    /// <summary>Marks for a talk with this many performers. Only the first three take part.</summary>
    public static string[] MarksFor(int cast) => TalkMarks[Math.Min(cast, TalkMarks.Length) - 1];

    /// <summary>The song in the voices of these performers, the first in front.</summary>
    public Act Sing(int[] cast)
    {
        var song = SongBook.Get(name, cast);
        var sheet = SongBook.SheetOf(song);
        float BeatAt(int time)
        {
            var seconds = time / 1000.0;
            var next = Array.BinarySearch(sheet.Beats, seconds);
            next = Math.Clamp(next < 0 ? ~next : next + 1, 1, sheet.Beats.Length - 1);
            return (float)(next - 1 + (seconds - sheet.Beats[next - 1]) / (sheet.Beats[next] - sheet.Beats[next - 1]));
        }
        var beats = sheet.Beats.Length - 1;
        int TimeOf(int row) => (int)(sheet.Beats[BeatOf(row, sheet.BeatsPerBar, beats)] * 1000);
        for (var row = 0; row < rows.Length; row++)
            if (BeatOf(row, sheet.BeatsPerBar, beats) > beats)
                throw Error(row, $"{song.Title} has no more than {beats / sheet.BeatsPerBar} bars");
        Play(cast, sheet.BeatsPerBar, beats, Playbill.Singers);
        var things = Things(cast, TimeOf, (int)(sheet.Beats[^1] * 1000));
        return new Act(name, song.Title, (int)(sheet.Beats[^1] * 1000), cast)
        {
            Song = sheet,
            Colors = (0, colors),
            Prepare = () => SongBook.Recording(song),
            MakeSound = () => SongBook.Sound(song),
            MakeActors = () =>
            {
                var mouths = SongBook.Mouths(song);
                return Actors(
                    cast,
                    sheet.BeatsPerBar,
                    beats,
                    BeatAt,
                    id => mouths.GetValueOrDefault($"Performer{id}"),
                    Playbill.Singers
                );
            },
            Camera = Shots(cast, TimeOf),
            Cues = things.Cues,
            IsSetAt = things.IsSetAt,
            Lights = [.. rows.Select((row, i) => (TimeOf(i), row[2].Split(' ')[0] == Gold))],
        };
    }

    /// <summary>`read` knows how a line is spoken.</summary>
    public Act Talk(string title, int[] cast, int length, Func<string, string> read)
    {
        int TimeOf(int row) => row < rows.Length ? (int)(BeatOf(row, TalkBeats, 0) * TalkBeatLength) : length;
        Play(cast, TalkBeats, (int)(length / TalkBeatLength), 0);
        Line[] spoken =
        [
            .. from row in Enumerable.Range(0, rows.Length)
            from column in Enumerable.Range(0, Math.Min(cast.Length, marks.Length))
            let words = rows[row][FirstPerformer + column].Split(Colons, 2)
            where words.Length == 2
            select new Line(TimeOf(row), TimeOf(row + 1), cast[column], words[1].Trim()),
        ];
        // Many acts are read only for their length, and nobody hears them.
        var voices = new Lazy<TalkVoices>(() =>
            new(
                name,
                length,
                [.. spoken.Select(line => new TalkVoices.Spoken(line.At, line.PellomaId, read(line.Words)))]
            )
        );
        var things = Things(cast, TimeOf, length);
        return new Act(name, title, length, cast)
        {
            Prepare = () => voices.Value.Sound(),
            MakeSound = () => voices.Value.Sound(),
            MakeActors = () =>
            {
                var mouths = voices.Value.Mouths();
                return Actors(
                    cast,
                    TalkBeats,
                    (int)(length / TalkBeatLength),
                    time => time / TalkBeatLength,
                    mouths.GetValueOrDefault
                );
            },
            Camera = Shots(cast, TimeOf),
            Cues = things.Cues,
            IsSetAt = things.IsSetAt,
            Lines = [.. spoken.Select(line => line with { Words = Shown(line.Words) })],
        };
    }

    /// <summary>The act without any words, which are added while it is played.</summary>
    public Act Improvise(string title, int[] cast, int length, Func<int, float[][]?> mouthOf) =>
        new(name, title, length, cast)
        {
            MakeSound = () => [],
            MakeActors = () =>
                Actors(cast, TalkBeats, (int)(length / TalkBeatLength), time => time / TalkBeatLength, mouthOf),
            Camera = Shots(cast, row => (int)(BeatOf(row, TalkBeats, 0) * TalkBeatLength)),
        };

    /// <summary>The camera of an improvised act with all cuts until now.</summary>
    public CameraTable Film(int[] cast, IEnumerable<(int At, string Words)> cuts) =>
        new([.. cuts], MarksOf(cast), FirstSide(cast)) { IsImprovised = true };

    Actor[] Actors(
        int[] cast,
        int beatsPerBar,
        int beats,
        Func<int, float> beatAt,
        Func<int, float[][]?> mouthOf,
        int singers = 0
    ) =>
        [
            .. Play(cast, beatsPerBar, beats, singers)
                .Select(
                    (part, i) =>
                        new Actor(
                            cast[i],
                            part.Evening,
                            Podium.Raise(part.Place, cast.Length),
                            beatAt,
                            mouthOf(cast[i])
                        )
                ),
        ];

    /// <summary>What each of the cast does, and where she begins. The first ones may sing.</summary>
    public (Figures.Evening Evening, Vector2 Place)[] Play(int[] cast, int beatsPerBar, int beats, int singers)
    {
        Vector2[] places = [.. MarksFor(cast), .. Podium.IsFor(cast.Length) ? Podium.Places : BackRow];
        var behind = Podium.IsFor(cast.Length) ? PodiumMoves : BackRowMoves;
        return [.. cast.Select((pellomaId, i) => (Write(pellomaId, i), places[i]))];

        Figures.Evening Write(int pellomaId, int place)
        {
            var evening = new Figures.Evening(pellomaId, place + 1, places) { IsSong = place < singers };
            for (var row = 0; row < rows.Length; row++)
            {
                var words =
                    place < marks.Length
                        ? rows[row][FirstPerformer + place].Split(Colons)[0]
                        : behind[row % behind.Length];
                try
                {
                    evening.Do(
                        BeatOf(row, beatsPerBar, beats),
                        BeatOf(row + 1, beatsPerBar, beats),
                        words,
                        beatsPerBar
                    );
                }
                // "look 9" may be where nobody stands.
                catch (Exception error)
                {
                    throw Error(row, $"\"{words}\" can't be played: {error.Message}");
                }
            }
            return evening;
        }
    }

    /// <summary>The text that the balloon shows, without an action in brackets before it.</summary>
    public static string Shown(string words) =>
        words.StartsWith('（') ? words[(words.IndexOf('）') + 1)..].Trim() : words;

    CameraTable Shots(int[] cast, Func<int, int> timeOf)
    {
        foreach (var (i, row) in rows.Index())
            if (!CameraTable.Knows(row[1]))
                throw Error(i, $"the camera doesn't know \"{row[1]}\", but wide, and near with a performer's place");
        return new([.. rows.Select((row, i) => (timeOf(i), row[1]))], MarksOf(cast), FirstSide(cast));
    }

    Vector3[] MarksOf(int[] cast) =>
        [.. MarksFor(cast).Take(cast.Length).Select(mark => Podium.Raise(mark, cast.Length))];

    StageTable Things(int[] cast, Func<int, int> timeOf, int length) =>
        new(rows.Select((row, i) => (timeOf(i), row[2])), cast, length);

    int FirstSide(int[] cast) => cast[0] + name.Length;

    /// <summary>The marks for this cast. A cast that is smaller than the table's is centred.</summary>
    Vector2[] MarksFor(int[] cast)
    {
        var middle = cast.Length < marks.Length ? marks[..cast.Length].Average(mark => mark.X) : 0;
        return Array.ConvertAll(marks, mark => mark - new Vector2(middle, 0));
    }

    int BeatOf(int row, int beatsPerBar, int end) =>
        row < rows.Length
            ? (int.Parse(rows[row][0].Split(' ')[^1], CultureInfo.InvariantCulture) - 1) * beatsPerBar
            : end;

    /// <summary>On the stage; marks are mirrored, as performers see them.</summary>
    public static Vector3 PlaceOf(string mark)
    {
        var place = Mark(mark)!.Value;
        return new(-place.X, 0, place.Y);
    }

    /// <summary>Null when these aren't two numbers.</summary>
    static Vector2? Mark(string cell) =>
        cell.Split(' ') is [var left, var forward]
        && float.TryParse(left, CultureInfo.InvariantCulture, out var x)
        && float.TryParse(forward, CultureInfo.InvariantCulture, out var y)
            ? new(x, y)
            : null;
}
