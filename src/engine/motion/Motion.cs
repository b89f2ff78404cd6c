namespace Engine;

/// <summary>Values over time, each with the path of what it moves, and named events on the way.</summary>
public sealed class Motion : Asset
{
    MovedValues? applied;

    internal Motion(
        string name,
        float length,
        IReadOnlyList<MotionTrack> tracks,
        IEnumerable<(float Time, MotionEvent Event)> events
    )
    {
        AssetName = name;
        Length = length;
        Tracks = tracks;
        Events = [.. events.OrderBy(item => item.Time)];
    }

    public float Length { get; }
    public bool Loops { get; set; }

    /// <summary>Metres a second at which the figure must go forward for its feet not to slide.</summary>
    public float Speed { get; internal init; }
    public IReadOnlyList<(float Time, MotionEvent Event)> Events { get; }
    internal IReadOnlyList<MotionTrack> Tracks { get; }

    /// <summary>Writes the values at this time to the object and what is below it.</summary>
    public void Apply(SceneObject root, float time)
    {
        if (applied?.Root != root)
            applied = new MovedValues(root);
        applied.Add(this, time, 1);
        applied.EndLayer();
        applied.Write();
    }

    /// <summary>The place in the motion at this time since its start: a loop begins again at its end, others stay there.</summary>
    internal float Place(double time, bool loops)
    {
        if (time <= 0 || Length <= 0)
            return 0;
        return loops ? (float)(time % Length) : (float)Math.Min(time, Length);
    }
}
