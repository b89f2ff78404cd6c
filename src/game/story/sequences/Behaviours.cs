using System.Collections;

namespace Quorix.Sequences;

// What a sequence does at its times. A designer fills them in the sequence's file; each play works on copies of its own.

/// For the whole sequence.
public abstract class SequenceBehaviour : DataAsset
{
    /// Runs before the first play, as long as `IsLoaded` says no.
    public virtual IEnumerator OnLoad()
    {
        yield break;
    }

    public virtual bool IsLoaded => true;

    public virtual void OnCreate(BindingResolver resolver) { }
}

/// For what stands on one track.
public abstract class TrackBehaviour : DataAsset
{
    public virtual IEnumerator OnLoad()
    {
        yield break;
    }

    public virtual bool IsLoaded => true;

    public virtual void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence) { }
}

/// From one time to another; times count from its own start.
public abstract class ClipBehaviour : DataAsset
{
    public virtual IEnumerator OnLoad()
    {
        yield break;
    }

    public virtual bool IsLoaded => true;

    public virtual void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track) { }

    public virtual void OnDestroy() { }

    public virtual void OnSetTime(float time) { }

    public virtual void OnSetSpeed(float speed) { }

    public virtual void OnBegin() { }

    public virtual void OnEnd() { }

    public virtual void OnProgress(float fromTime, float toTime) { }
}

/// At one time.
public abstract class KeyBehaviour : DataAsset
{
    public virtual IEnumerator OnLoad()
    {
        yield break;
    }

    public virtual bool IsLoaded => true;

    public virtual void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track) { }

    public virtual void OnFire() { }
}
