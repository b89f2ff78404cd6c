using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// A part of a live, as it is written: who is on the stage, what is heard and seen. All times are milliseconds from its beginning.
/// Sounds and movements are made when somebody first wants them, and may take seconds then.
/// <param name="Cast">The performers' ids.</param>
sealed record Act(string Name, string Title, int Length, int[] Cast)
{
    readonly Lazy<IReadOnlyList<ReadOnlyMemory<byte>>> sound = new(() => []);
    readonly Lazy<IReadOnlyList<Actor>> actors = new(() => []);
    readonly Lazy<IReadOnlyList<Line>> lines = new(() => []);

    public required Func<IReadOnlyList<ReadOnlyMemory<byte>>> MakeSound
    {
        init => sound = new(value);
    }
    public required Func<IReadOnlyList<Actor>> MakeActors
    {
        init => actors = new(value);
    }

    public Func<IReadOnlyList<Line>> MakeLines
    {
        init => lines = new(value);
    }

    /// Work that is better done before the act begins.
    public Action Prepare { get; init; } = () => { };

    /// Packets of 20 ms each; silence where there are none.
    public IReadOnlyList<ReadOnlyMemory<byte>> Sound => sound.Value;
    public IReadOnlyList<Actor> Actors => actors.Value;
    public required ICameraWork Camera { get; init; }

    /// Only viewers whom the servers let in see the act.
    public bool IsSecret { get; init; }

    /// What is said, or sung.
    public IReadOnlyList<Line> Lines
    {
        get => lines.Value;
        init => lines = new(() => value);
    }

    /// When nobody can put in a word: while lines are said, and while a song's title is shown.
    public IEnumerable<(int From, int Until)> BusyTimes =>
        Song is not null
            ? [(0, SongTrack.TitleTime)]
            : Lines
                .Where(line => line.Words != "")
                .Select(line => (line.At, line.At + line.Words.Length * Line.SignTime));

    /// The song that is sung, or null.
    public Sounds.SongSheet? Song { get; init; }

    /// The game that is played in it, or null.
    public GameHost? Game { get; init; }

    /// Single viewers play against who is on the stage.
    public bool IsDuel { get; init; }

    /// Names of those who have left the audience to play: they write nothing meanwhile.
    public string[] Players { get; init; } = [];

    /// What the audience writes about, each from its moment on.
    public IReadOnlyList<(int At, string Occasion)> Moods { get; init; } = [];

    /// Whatever else comes, changes or goes, when the act begins at that tick.
    public Func<int, IEnumerable<Cue>> Cues { get; init; } = _ => [];

    /// When all go on to another stage in the course of the act, and to which.
    public (int At, Venue To)? Move { get; init; }

    /// Puts the acts that follow into another order, once this one begins.
    public Func<IEnumerable<Act>, IEnumerable<Act>>? Arrange { get; init; }

    /// Acts with the same one belong together: they stay or go as one, and no duel comes between them.
    public object? Bond { get; init; }

    public bool GoesOnFrom(Act last) => Bond is not null && Bond == last.Bond;

    /// Nobody may look into it long before it begins.
    public bool IsLate { get; private init; }

    /// An act of the same length, but what is said and done in it is only written when it begins.
    public Act Later(Func<Act> write)
    {
        var written = new Lazy<Act>(write);
        return this with
        {
            IsLate = true,
            Prepare = () => _ = written.Value.Sound.Count + written.Value.Actors.Count,
            MakeSound = () => written.Value.Sound,
            MakeActors = () => written.Value.Actors,
            MakeLines = () => written.Value.Lines,
        };
    }
}

/// What a performer says, for as long as the balloon over her head stays.
sealed record Line(int At, int Until, int PellomaId, string Words)
{
    /// How long each sign is read and spoken.
    public const int SignTime = 125;
}

/// At its moment a track is announced or changes, or ends. The information is made anew for each performance.
sealed record Cue(int At, Func<TrackInfo> Info, bool Ends = false)
{
    /// Records the track's samples for as long as it is there: called at every step, with the live's tick.
    public Action<WrittenTrack, long>? Play { get; init; }
}

/// How the stage is seen at each moment.
interface ICameraWork
{
    Shot At(int time);
}

/// Another number is another cut. The angle of view is its height in degrees.
readonly record struct Shot(int Cut, Vector3 Position, Vector3 Target, float Angle)
{
    /// The place in the cast of the performer whom it shows, and her mark: the camera goes along when she leaves it.
    public (int Place, Vector3 Mark)? Follows { get; init; }

    public Shot Moved(Vector3 way) => this with { Position = Position + way, Target = Target + way };
}
