using System.Collections;

namespace Quorix.Sequences;

/// What a sequence does at its times. A designer fills them in the sequence's file; each play works on copies of its own.
public abstract class Behaviour : DataAsset
{
    /// Runs before the first play, as long as `IsLoaded` says no.
    public virtual IEnumerator OnLoad()
    {
        yield break;
    }

    public virtual bool IsLoaded => true;

    /// Called when a copy ends.
    public virtual void OnDestroy() { }

    /// A copy for one play.
    internal static T? CopyOf<T>(T? template)
        where T : Behaviour => (T?)template?.Copy();

    internal void End()
    {
        OnDestroy();
        Free();
    }
}

/// What the whole sequence and each of its tracks are told. Seeking tells `OnSetTime`, running on `OnProgress`.
public abstract class CourseBehaviour : Behaviour
{
    public virtual void OnSetTime(float time) { }

    public virtual void OnSetSpeed(float speed) { }

    public virtual void OnPlay() { }

    public virtual void OnStop() { }

    public virtual void OnPause() { }

    public virtual void OnResume() { }

    public virtual void OnProgress(float fromTime, float toTime) { }
}

/// Code for a whole sequence.
public abstract class SequenceBehaviour : CourseBehaviour
{
    public SequenceContext Context { get; internal set; }
    public object? UserData => Context.UserData;
    public float Duration => Context.Duration;

    public virtual void OnCreate(BindingResolver resolver) { }
}

/// Code for what stands on one track.
public abstract class TrackBehaviour : CourseBehaviour
{
    public TrackContext Context { get; internal set; }
    public object? UserData => Context.UserData;

    public virtual void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence) { }

    /// Which clips run now: none, one, or two of which the second takes over.
    public virtual void OnChangeClip(
        ClipBehaviour? fromClipBehaviour,
        float fromWeight,
        ClipBehaviour? toClipBehaviour,
        float toWeight
    ) { }

    /// The same two clips, further on.
    public virtual void OnChangeWeight(float fromWeight, float toWeight) { }
}

/// Code that runs from one time to another; its times count from its own start.
public abstract class ClipBehaviour : Behaviour
{
    public ClipContext Context { get; internal set; }
    public object? UserData => Context.UserData;
    public float StartTime => Context.StartTime;
    public float EndTime => Context.EndTime;

    public virtual void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track) { }

    public virtual void OnSetTime(float time) { }

    public virtual void OnSetSpeed(float speed) { }

    public virtual void OnBegin() { }

    public virtual void OnEnd() { }

    public virtual void OnProgress(float fromTime, float toTime) { }
}

/// Code that runs at one time.
public abstract class KeyBehaviour : Behaviour
{
    public KeyContext Context { get; internal set; }
    public object? UserData => Context.UserData;
    public float Time => Context.Time;

    public virtual void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track) { }

    public virtual void OnFire() { }
}
