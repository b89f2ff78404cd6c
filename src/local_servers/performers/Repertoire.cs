using LocalServers.Tables;
using Quorix.Pelloma.Media;
using Sounds;

namespace LocalServers.Performers;

/// <summary>Every live that there is, as its acts: `lives.csv` says which, `shows` what happens in them.</summary>
sealed partial class Repertoire
{
    /// <summary>How many versions of each greeting and farewell take turns. The names of their acts end in the version's number, from 2 on.</summary>
    public const int Versions = 2;

    /// <summary>Everybody knows it, so it is sung where nothing else is written.</summary>
    public const string FirstSong = "ToyBox";

    /// <summary>Milliseconds before the end of a letter at which the box in it is gone.</summary>
    const int Goodbye = 1500;

    readonly string contentFolder,
        folder;
    readonly Dictionary<string, CsvRow> talks;
    readonly Readings readings;
    readonly CsvRow[] evenings;

    /// <summary>What performers say when a call breaks off.</summary>
    readonly ILookup<int, string> lost;
    readonly GameTexts games;
    readonly Captions captions;
    readonly Finale finale;
    readonly Dictionary<int, string> performers;
    readonly Dictionary<int, Venue> venues;

    /// <summary>Acts that are watched alone.</summary>
    readonly (string Act, string Title, int[] Cast, int Seconds)[] letters;

    public Repertoire(string contentFolder)
    {
        CsvTable Table(string name) => new(Path.Combine(contentFolder, "tables", $"{name}.csv"));
        this.contentFolder = contentFolder;
        folder = Path.Combine(contentFolder, "shows");
        talks = Table("acts").Rows.ToDictionary(row => row["Act"]);
        readings = new Readings(
            [
                .. Table("readings").Rows.Select(row => (row["text"], row["reading"])),
                .. Table("call_talk").Rows.Select(row => (row["Text"], row["reading"])),
            ],
            Table("words").Rows.SelectMany(row => row["words"].Split(' '), (row, word) => (word, row["reading"]))
        );
        evenings = [.. Table("lives").Rows];
        lost = Table("call_talk")
            .Rows.Where(row => row["On"] == "Lost")
            .ToLookup(row => row.Number("PellomaId"), row => row["Text"]);
        venues = Table("stages").Rows.Select(ReadVenue).ToDictionary(venue => venue.Stage.LiveStageId);
        performers = Table("performers").Rows.ToDictionary(row => row.Number("PellomaId"), row => row["Name"]);
        CrossReferences.Check(Table, "acts", "audience", "call_talk", "letters", "lives", "questions");
        foreach (var evening in evenings)
            Check(evening);
        // A live goes on without an act that can't be played; these are alone.
        foreach (var act in talks.Values)
            if (act.Numbers("PellomaIds").Length == 0 || act.Number("seconds") <= 0)
                throw act.Error("has nobody under PellomaIds, or lasts no time");
        letters =
        [
            .. Table("letters").Rows.Select(row => Rehearsed(row, row["Title"], [row.Number("PellomaId")])),
            .. talks
                .Values.Where(row => row["kind"] == "news")
                .Select(row => Rehearsed(row, row["Name"], row.Numbers("PellomaIds"))),
        ];
        captions = new Captions(performers);
        finale = new Finale(Table("performers").Rows);
        Audience = Table("audience");
        _ = Audience.Rows.Select(row => (row["On"], row["Name"], row["Text"])).ToArray();
        games = new GameTexts(Table);
        CheckFirstSong();
    }

    /// <summary>What the audience writes, by occasion.</summary>
    public CsvTable Audience { get; }

    /// <summary>All names that `lives.csv` and `Acts` may use, and the numbers of its rows.</summary>
    public IEnumerable<string> Names =>
        [
            .. evenings.Select(evening => evening["Id"]),
            .. talks.Keys,
            .. Song.All.Select(song => song.Name),
            .. GameList.Names,
            .. LiveFilm.All.Select(film => film.Name),
            Reply.Name,
            Ask.Name,
            Ask.SongName,
            Ask.AnswerName,
            .. Partner.PartnerGames.All.Keys,
        ];

    /// <summary>The acts for a row of the table of lives, with the performers who sing in it. `acts` go in place of its own, a duel among them.</summary>
    public Playbill Get(
        int live,
        int row,
        int[] cast,
        string? acts = null,
        Func<int, IReadOnlyDictionary<int, int>>? votesOf = null,
        Func<Guestbook>? guests = null
    )
    {
        if (Array.Find(evenings, evening => evening.Number("Id") == row) is not { } evening)
            return new Playbill(live, [Sing(FirstSong, cast)]);
        var names = (acts ?? evening["acts"]).Split(' ');
        var duel = acts is null
            ? Duel.Read(evening["duel"], cast[0], Read)
            : names.Select(name => Duel.Read(name, cast[0], Read)).FirstOrDefault(duel => duel is not null);
        var writer = new ActWriter(this, live, cast, Array.FindAll(names, name => Duel.Read(name, 0, Read) is null))
        {
            VotesOf = votesOf,
            Guests = guests,
        };
        return new Playbill(live, writer.Write() is { Length: > 0 } sound ? sound : [Sing(FirstSong, cast)])
        {
            Venue = venues[evening.Number("stage")].In(evening.Number("colors")),
            Thanks = guests is null ? null : new Thanks(games, guests),
            Captions = captions,
            Finale = finale,
            Costumes = evening.Numbers("outfits"),
            Duel = duel is null ? null : duel with { Lost = lost[duel.PellomaId].FirstOrDefault("") },
        };
    }

    /// <summary>Null for what is no talk. Of some there are several versions, which take turns.</summary>
    CsvRow? TalkOf(string act, int live) =>
        talks.GetValueOrDefault($"{act}{1 + live % Versions}") ?? talks.GetValueOrDefault(act);

    ShowTable Show(string act) => new(Path.Combine(folder, $"{act}.csv"), TemplateOf);

    public Act Sing(string song, int[] cast) =>
        SongBook.TitleOf(song) is null
            ? throw new FormatException("lives.csv names it, but it is neither a song nor in acts.csv")
            : Show(song).Sing(cast);

    /// <summary>In the place of a letter that the tables have lost she reads another of hers: the present is in it all the same.</summary>
    public int NumberOf(string letter, int performer = 0) =>
        Array.FindIndex(letters, other => other.Act == letter) is >= 0 and var number
            ? number
            : Math.Max(0, Array.FindIndex(letters, other => other.Cast[0] == performer));

    public Playbill Letter(int live, int number)
    {
        var letter = Talk(letters[number]);
        return new Playbill(live, [letter with { Cues = _ => ShowPresent(letter) }]) { Venue = Venue.EmptyTheatre };
    }

    /// <summary>Milliseconds into the letter at which the box with its present opens: after all has been said about it, as the farewell begins.</summary>
    public int PresentOf(string letter, int performer) => PresentOf(Talk(letters[NumberOf(letter, performer)]));

    static int PresentOf(Act letter) => letter.Lines[^1].At;

    static IEnumerable<Cue> ShowPresent(Act letter)
    {
        TrackInfo Screen(LiveUIType type) => new LiveUITrackInfo { TrackID = TrackIds.Screen, UIType = type };
        yield return new Cue(PresentOf(letter), () => Screen(LiveUIType.TutorialPresent));
        yield return new Cue(letter.Length - Goodbye, () => Screen(LiveUIType.None));
    }

    Act Talk(CsvRow talk) => Talk((talk["Act"], talk["Name"], talk.Numbers("PellomaIds"), talk.Number("seconds")));

    Act Talk((string Act, string Title, int[] Cast, int Seconds) talk)
    {
        var show = Show(talk.Act);
        return show.Performers == talk.Cast.Length
            ? show.Talk(talk.Title, talk.Cast, talk.Seconds * 1000, Read)
            : throw new FormatException(
                $"{show.Performers} performers talk in it, but its row names {talk.Cast.Length}"
            );
    }

    /// <summary>The reading of a line, without an action in brackets.</summary>
    string Read(string words)
    {
        var reading = readings.Read(words);
        return words.StartsWith('（') ? reading[(reading.IndexOf('、') + 1)..] : reading;
    }
}
