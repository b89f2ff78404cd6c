namespace Engine;

/// <summary>Does in one play what a clip asks for.</summary>
public abstract class TimelineBehaviour
{
    /// <summary>Called when the whole timeline begins; for a track's mixer before its clips.</summary>
    public virtual void OnStart() { }

    /// <summary>Called at the clip's beginning.</summary>
    public virtual void Play() { }

    /// <summary>Called at the clip's end, also when the timeline is stopped within it.</summary>
    public virtual void Stop() { }

    /// <summary>Called when the timeline stands still within the clip, and when it goes on.</summary>
    public virtual void SetPaused(bool isPaused) { }
}

/// <summary>Hands the object of a track to its clips, if it is of the kind that they move.</summary>
public class TimelineMixer<TBound, TClip>(
    object? bound,
    IReadOnlyList<TimelineBehaviour> clips,
    Action<TBound, TClip> hand
) : TimelineBehaviour
    where TBound : class
    where TClip : TimelineBehaviour
{
    public TBound? TrackBinding { get; } = bound as TBound;

    public sealed override void OnStart()
    {
        if (TrackBinding is { } target)
            foreach (var clip in clips.OfType<TClip>())
                hand(target, clip);
    }
}
