namespace Figures;

/// <summary>
/// A word of the show tables: what a performer does for some beats. Its first pose comes on the first beat, its last one half a beat
/// before the end: that is the way into whatever follows.
/// </summary>
public sealed class Move(string name, float beats)
{
    public string Name => name;
    public float Beats => beats;

    /// <summary>Key poses, each relative to where the performer stands at that moment.</summary>
    public List<(float Beat, Pose Pose, float Flow, Spot Spot)> Keys { get; } = [];

    /// <summary>The blend shape of the face that belongs to it.</summary>
    public string Mood { get; init; } = "Smile";

    /// <summary>What the performer does from the end of the move until the next row of the table.</summary>
    public Then Then { get; init; }

    /// <summary>The right hand holds the microphone.</summary>
    public bool Sings { get; init; }

    /// <summary>A move can only follow one whose `Ends` equals its `Begins`.</summary>
    public Footing Begins { get; init; }
    public Footing Ends { get; init; }

    /// <summary>Where the move leads the performer.</summary>
    public Spot Way { get; private set; }

    /// <summary>Adds a pose. With flow 1 the movement passes through it, with flow 0 it stops there.</summary>
    public Move Add(float beat, Pose pose, float flow = 0)
    {
        Keys.Add((beat, pose, flow, Way));
        return this;
    }

    /// <summary>A pose that is held for a while and settles meanwhile.</summary>
    public Move Hit(float beat, Pose pose, float held = .45f) =>
        Add(beat, pose).Add(beat + held, pose.Shift(0, -.012f));

    /// <summary>To and fro between poses, one after the other in even steps.</summary>
    public Move Sway(float from, float every, int times, params Pose[] poses)
    {
        for (var i = 0; i < times; i++)
            Add(from + i * every, poses[i % poses.Length]);
        return this;
    }

    /// <summary>Moves the spot where the following poses take place: in leg lengths to the left and forward, and in degrees to the left.</summary>
    public Move Go(float x, float z, float turn = 0)
    {
        Way = Way.Then(new(x, z, turn));
        return this;
    }

    /// <summary>Repeats all that was written so far, mirrored, from the given beat on.</summary>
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

    /// <summary>The same move in twice the time.</summary>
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

    /// <summary>A move that holds the last pose, breathing.</summary>
    public Move Hold() =>
        new Move(name, 4)
        {
            Mood = Mood,
            Then = Then,
            Sings = Sings,
            Begins = Ends,
            Ends = Ends,
        }.Sway(0, 2, 2, Keys[^1].Pose.Shift(0, .012f).Head(-2, 0, 2), Keys[^1].Pose);

    /// <summary>A pose in the mirror, but the microphone stays in its hand.</summary>
    Pose Other(Pose pose) => Sings ? pose.Mirror().Arms(pose.LeftArm, pose.RightArm) : pose.Mirror();
}

/// <summary>The performer stands and waits, does it again, or stays as he is.</summary>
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
