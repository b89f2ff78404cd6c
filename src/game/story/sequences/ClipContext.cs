/*
 * Holds one clip's times in seconds and its own copy of the behaviour, with a started flag that
 * lets Begin and End through only in turn, until Destroy ends both clip and copy.
 */
namespace Quorix.Sequences;

/// <summary>The state of one clip in a play. `OnBegin` and `OnEnd` of its behaviour are called alternately.</summary>
public class ClipContext
{
    readonly IDirector m_director;
    bool m_isStarted;

    /// <summary>Seconds of the sequence.</summary>
    public float StartTime { get; }
    public float EndTime { get; }
    public ClipBehaviour? Behaviour { get; }
    public object? UserData => m_director.UserData;

    internal ClipContext(
        Clip clip,
        IDirector director,
        SequenceBehaviour? sequence,
        TrackBehaviour? track,
        float frameRate
    )
    {
        m_director = director;
        // Dividing by a float keeps fractions: start frame 15 at 30 frames a second gives 0.5.
        StartTime = clip.startFrame / frameRate;
        EndTime = clip.endFrame / frameRate;
        Behaviour = Quorix.Sequences.Behaviour.CopyOf(clip.behaviourTemplate);
        if (Behaviour is null)
            return;
        Behaviour.Context = this;
        Behaviour.OnCreate(director.BindingResolver, sequence, track);
    }

    internal void Begin()
    {
        if (m_isStarted)
            return;
        m_isStarted = true;
        Behaviour?.OnBegin();
    }

    internal void End()
    {
        if (!m_isStarted)
            return;
        m_isStarted = false;
        Behaviour?.OnEnd();
    }

    internal void Destroy()
    {
        // Ends a running clip first, so that OnEnd still comes before the copy's OnDestroy and
        // Free.
        End();
        Behaviour?.End();
    }
}
