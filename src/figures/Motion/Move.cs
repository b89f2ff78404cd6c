namespace Figures;

/// A word of the show tables: what a performer does for some beats. Its first pose comes on the first beat, its last one half a beat
/// before the end: that is the way into whatever follows.
public sealed class Move(string name, float beats)
{
    public string Name => name;
    public float Beats => beats;

    /// The moments: poses seen from where the performer stands by then.
    public List<(float Beat, Pose Pose, float Flow, Spot Spot)> Keys { get; } = [];

    /// The blend shape of the face that belongs to it.
    public string Mood { get; init; } = "Smile";

    /// What comes after it until the next row of the table.
    public Then Then { get; init; }

    /// The right hand holds the microphone.
    public bool Sings { get; init; }

    /// A move follows only one that ends as it begins.
    public Footing Begins { get; init; }
    public Footing Ends { get; init; }

    /// Where the move leads the performer.
    public Spot Way { get; private set; }

    /// A pose that is passed through (flow 1) or at which everything stops (flow 0).
    public Move Add(float beat, Pose pose, float flow = 0)
    {
        Keys.Add((beat, pose, flow, Way));
        return this;
    }

    /// A pose that is held for a while and settles meanwhile.
    public Move Hit(float beat, Pose pose, float held = .45f) =>
        Add(beat, pose).Add(beat + held, pose.Shift(0, -.012f));

    /// To and fro between poses, one after the other in even steps.
    public Move Sway(float from, float every, int times, params Pose[] poses)
    {
        for (var i = 0; i < times; i++)
            Add(from + i * every, poses[i % poses.Length]);
        return this;
    }

    /// From here on the performer stands elsewhere, in leg lengths to the left and forward, and is turned to the left.
    public Move Go(float x, float z, float turn = 0)
    {
        Way = Way.Then(new(x, z, turn));
        return this;
    }

    /// Repeats all that was written so far, mirrored, from the given beat on.
    public Move Twice(float from)
    {
        var way = Way;
        foreach (var (beat, pose, flow, spot) in Keys.ToArray())
            Keys.Add((beat + from, Other(pose), flow, way.Then(spot.Mirror())));
        Way = way.Then(way.Mirror());
        return this;
    }

    public Move Mirror()
    {
        var other = new Move(name, beats)
        {
            Mood = Mood,
            Then = Then,
            Sings = Sings,
            Begins = Begins,
            Ends = Ends,
            Way = Way.Mirror(),
        };
        foreach (var (beat, pose, flow, spot) in Keys)
            other.Keys.Add((beat, Other(pose), flow, spot.Mirror()));
        return other;
    }

    /// The same move in twice the time.
    public Move Slow()
    {
        var other = new Move(name, beats * 2)
        {
            Mood = Mood,
            Then = Then,
            Sings = Sings,
            Begins = Begins,
            Ends = Ends,
            Way = Way,
        };
        foreach (var (beat, pose, flow, spot) in Keys)
            other.Keys.Add((beat * 2, pose, flow, spot));
        return other;
    }

    /// A move that holds the last pose, breathing.
    public Move Hold() =>
        new Move(name, 4)
        {
            Mood = Mood,
            Then = Then,
            Sings = Sings,
            Begins = Ends,
            Ends = Ends,
        }.Sway(0, 2, 2, Keys[^1].Pose.Shift(0, .012f).Head(-2, 0, 2), Keys[^1].Pose);

    /// A pose in the mirror, but the microphone stays in its hand.
    Pose Other(Pose pose) => Sings ? pose.Mirror().Arms(pose.LeftArm, pose.RightArm) : pose.Mirror();
}

/// The performer stands and waits, does it again, or stays as he is.
public enum Then
{
    Wait,
    Again,
    Stay,
}

public enum Footing
{
    Feet,
    Knee,
}
