using LocalServers.Tables;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>
/// A part of a live, as it is written: who is on the stage, what is heard and seen. All times are milliseconds from its beginning.
/// Sounds and movements are made when somebody first wants them, and may take seconds then.
/// </summary>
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

    /// <summary>Makes sounds and movements in advance, so that the act can begin without a pause.</summary>
    public Action Prepare { get; init; } = () => { };

    /// <summary>Opus packets of 20 ms each. Missing ones are silence.</summary>
    public IReadOnlyList<ReadOnlyMemory<byte>> Sound => sound.Value;
    public IReadOnlyList<Actor> Actors => actors.Value;
    public required ICameraWork Camera { get; init; }

    /// <summary>Only viewers whom the servers let in see the act.</summary>
    public bool IsSecret { get; init; }

    /// <summary>What is said, or sung.</summary>
    public IReadOnlyList<Line> Lines
    {
        get => lines.Value;
        init => lines = new(() => value);
    }

    /// <summary>Times at which nobody can say anything else: while lines are spoken, and while a song's title is shown.</summary>
    public IEnumerable<(int From, int Until)> BusyTimes =>
        Song is not null
            ? [(0, SongTrack.TitleTime)]
            : Lines
                .Where(line => line.Words != "")
                .Select(line => (line.At, line.At + line.Words.Length * Line.SignTime));

    /// <summary>The song that is sung, or null.</summary>
    public Sounds.SongSheet? Song { get; init; }

    /// <summary>From when on all light sticks shine in the colour of the song, and from when on each in its own.</summary>
    public IReadOnlyList<(int At, bool AreOne)> Lights { get; init; } = [];

    /// <summary>Whether something stands on the stage at a time.</summary>
    public Func<int, bool> IsSetAt { get; init; } = _ => false;

    /// <summary>The game that is played in it, or null.</summary>
    public GameHost? Game { get; init; }

    /// <summary>Single viewers play against who is on the stage.</summary>
    public bool IsDuel { get; init; }

    /// <summary>Names of those who have left the audience to play: they write nothing meanwhile.</summary>
    public string[] Players { get; init; } = [];

    /// <summary>What the audience writes about, each from its moment on.</summary>
    public IReadOnlyList<(int At, string Occasion)> Moods { get; init; } = [];

    /// <summary>Whatever else comes, changes or goes, when the act begins at that tick.</summary>
    public Func<int, IEnumerable<Cue>> Cues { get; init; } = _ => [];

    /// <summary>When all go on to another stage in the course of the act, and to which.</summary>
    public (int At, Venue To)? Move { get; init; }

    /// <summary>When the stage takes on other colours in the course of the act, and which.</summary>
    public (int At, int Colors)? Colors { get; init; }

    /// <summary>Puts the acts that follow into another order, once this one begins.</summary>
    public Func<IEnumerable<Act>, IEnumerable<Act>>? Arrange { get; init; }

    /// <summary>Acts with the same value belong together: they are moved or left out as one, and no duel is put between them.</summary>
    public object? Bond { get; init; }

    public bool GoesOnFrom(Act last) => Bond is not null && Bond == last.Bond;

    /// <summary>True for an act that is only written when it begins, so nobody may read it long before.</summary>
    public bool IsLate { get; private init; }

    /// <summary>An act of the same length, but what is said and done in it is only written when it begins. If that can't be written, this act is played as it is, and the live goes on.</summary>
    public Act Later(Func<Act> write)
    {
        var written = new Lazy<Act>(() =>
        {
            try
            {
                return write();
            }
            catch (Exception error)
            {
                Slips.LeaveOut($"a talk of {string.Join(' ', Cast)}", error.Message);
                return this;
            }
        });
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

/// <summary>What a performer says, for as long as the balloon over her head stays.</summary>
sealed record Line(int At, int Until, int PellomaId, string Words)
{
    /// <summary>How long each sign is read and spoken.</summary>
    public const int SignTime = 125;
}

/// <summary>Announces or changes a track at a moment of the act, or ends it. `Info` makes a new object for each performance.</summary>
sealed record Cue(int At, Func<TrackInfo> Info, bool Ends = false)
{
    /// <summary>Records the track's samples for as long as it is there: called at every step, with the live's tick.</summary>
    public Action<WrittenTrack, long>? Play { get; init; }
}

/// <summary>How the stage is seen at each moment.</summary>
interface ICameraWork
{
    Shot At(int time);
}

/// <summary>A view of the stage. `Cut` changes with each cut; `Angle` is the vertical field of view in degrees.</summary>
readonly record struct Shot(int Cut, Vector3 Position, Vector3 Target, float Angle)
{
    /// <summary>The performer whom the shot shows, by her place in the cast, and her mark. When she leaves it, the camera follows.</summary>
    public (int Place, Vector3 Mark)? Follows { get; init; }

    public Shot Moved(Vector3 way) => this with { Position = Position + way, Target = Target + way };
}
