/*
 * Holds one key's time in seconds and its own copy of the key's behaviour, which is created here
 * but not fired.
 */
namespace Quorix.Sequences;

/// <summary>One key in a play.</summary>
public class KeyContext
{
    readonly IDirector m_director;

    public float Time { get; }
    public KeyBehaviour? Behaviour { get; }
    public object? UserData => m_director.UserData;

    internal KeyContext(
        Key key,
        IDirector director,
        SequenceBehaviour? sequence,
        TrackBehaviour? track,
        float frameRate
    )
    {
        m_director = director;
        Time = key.frame / frameRate;
        Behaviour = Quorix.Sequences.Behaviour.CopyOf(key.behaviourTemplate);
        if (Behaviour is null)
            return;
        // Set before OnCreate, since the behaviour reads Time and UserData through its context.
        Behaviour.Context = this;
        Behaviour.OnCreate(director.BindingResolver, sequence, track);
    }
}
