using LocalServers.Tables;
using Quorix.Pelloma.Media;
using Sounds;

namespace LocalServers.Performers;

/// Every live that there is, as its acts: `evenings.csv` says which, `shows` what happens in them.
sealed class Repertoire
{
    readonly string folder;
    readonly Dictionary<string, CsvRow> talks;
    readonly Dictionary<string, string> readings;
    readonly CsvRow[] evenings;

    /// What performers say when a call breaks off.
    readonly Dictionary<int, string> lost;
    readonly GameTexts games;

    /// Acts that are watched alone.
    readonly (string Act, string Title, int[] Cast, int Seconds)[] letters;

    public Repertoire(string contentFolder)
    {
        CsvTable Table(string name) => new(Path.Combine(contentFolder, "tables", $"{name}.csv"));
        folder = Path.Combine(contentFolder, "shows");
        talks = Table("acts").Rows.ToDictionary(row => row["Act"]);
        readings = Table("readings")
            .Rows.Select(row => (Text: row["text"], Reading: row["reading"]))
            .Concat(Table("call_talk").Rows.Select(row => (Text: row["Text"], Reading: row["reading"])))
            .DistinctBy(row => row.Text)
            .ToDictionary(row => row.Text, row => row.Reading);
        evenings = [.. Table("evenings").Rows];
        lost = Table("call_talk")
            .Rows.Where(row => row["On"] == "Lost")
            .ToDictionary(row => int.Parse(row["PellomaId"]), row => row["Text"]);
        letters =
        [
            .. Table("letters")
                .Rows.Select(row =>
                    (row["Act"], row["Title"], new[] { int.Parse(row["PellomaId"]) }, int.Parse(row["seconds"]))
                ),
            .. talks
                .Values.Where(row => row["kind"] == "news")
                .Select(row =>
                    (
                        row["Act"],
                        row["Name"],
                        row["PellomaIds"].Split('|').Select(int.Parse).ToArray(),
                        int.Parse(row["seconds"])
                    )
                ),
        ];
        Audience = Table("audience");
        games = new GameTexts(Table);
    }

    /// What the audience writes, by occasion.
    public CsvTable Audience { get; }

    /// Of a row of the table of lives, with the performers who sing in it. `acts` go in place of its own, a duel among them.
    public Playbill Get(
        int live,
        int row,
        int[] cast,
        string? acts = null,
        Func<int, IReadOnlyDictionary<int, int>>? votesOf = null,
        Func<Guestbook>? guests = null
    )
    {
        var evening = evenings.First(evening => int.Parse(evening["Id"]) == row);
        var names = (acts ?? evening["acts"]).Split(' ');
        var duel =
            acts == null
                ? Duel.Read(evening["duel"], cast[0], Read)
                : names.Select(name => Duel.Read(name, cast[0], Read)).FirstOrDefault(duel => duel != null);
        return new Playbill(live, [.. names.Where(name => Duel.Read(name, 0, Read) == null).Select(Act)])
        {
            Duel = duel == null ? null : duel with { Lost = lost[duel.PellomaId] },
        };

        // Each song, and each game, has somebody else in front. A game is written with its rounds: "quiz*3".
        Act Act(string name, int i)
        {
            if (talks.TryGetValue(name, out var talk))
                return Talk(talk);
            int[] own = [.. cast[(i % cast.Length)..], .. cast[..(i % cast.Length)]];
            var words = name.Split('*');
            if (GameList.Find(words[0]) is not { } game)
                return Sing(name, own);
            var plan = new GamePlan(live, i + 1, words.Length > 1 ? int.Parse(words[1]) : 1, own, games);
            if (votesOf != null)
                plan = plan with { Votes = round => votesOf(GameHost.QuestionOf(plan.SettingId, round)) };
            if (guests != null)
                plan = plan with { Guests = guests };
            return game(plan).Perform(Read);
        }
    }

    public Act Sing(string song, int[] cast) => new ShowTable(Path.Combine(folder, $"{song}.csv")).Sing(cast);

    public int NumberOf(string letter) => Array.FindIndex(letters, other => other.Act == letter);

    public Playbill Letter(int live, int number)
    {
        var (act, title, cast, seconds) = letters[number];
        return new Playbill(live, [Talk(act, title, cast, seconds) with { Cues = _ => ShowPresent(seconds * 1000) }]);
    }

    /// Shortly before the end the box opens, in letters that have a present.
    static IEnumerable<Cue> ShowPresent(int length)
    {
        const int present = 7000,
            goodbye = 1500;
        TrackInfo Screen(LiveUIType type) => new LiveUITrackInfo { TrackID = TrackIds.Screen, UIType = type };
        yield return new Cue(Math.Max(0, length - present), () => Screen(LiveUIType.TutorialPresent));
        yield return new Cue(length - goodbye, () => Screen(LiveUIType.None));
    }

    Act Talk(CsvRow talk) =>
        Talk(
            talk["Act"],
            talk["Name"],
            [.. talk["PellomaIds"].Split('|').Select(int.Parse)],
            int.Parse(talk["seconds"])
        );

    Act Talk(string act, string title, int[] cast, int seconds) =>
        new ShowTable(Path.Combine(folder, $"{act}.csv")).Talk(title, cast, seconds * 1000, Read);

    /// How a line sounds, without what is only done.
    string Read(string words)
    {
        var reading = readings.GetValueOrDefault(words, words);
        return words.StartsWith('（') ? reading[(reading.IndexOf('、') + 1)..] : reading;
    }
}
