using System.Collections;

namespace Quorix.Sequences;

/// <summary>What a sequence does at its times. A designer fills them in the sequence's file; each play works on copies of its own.</summary>
public abstract class Behaviour : DataAsset
{
    /// <summary>Called before the first play while `IsLoaded` is false.</summary>
    public virtual IEnumerator OnLoad()
    {
        yield break;
    }

    public virtual bool IsLoaded => true;

    /// <summary>Called when a copy ends.</summary>
    public virtual void OnDestroy() { }

    /// <summary>A copy for one play.</summary>
    internal static T? CopyOf<T>(T? template)
        where T : Behaviour => (T?)template?.Copy();

    internal void End()
    {
        OnDestroy();
        Free();
    }
}

/// <summary>Callbacks for a whole sequence or a track. Seeking calls `OnSetTime`, playing calls `OnProgress`.</summary>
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

/// <summary>Code for a whole sequence.</summary>
public abstract class SequenceBehaviour : CourseBehaviour
{
    public SequenceContext Context { get; internal set; }
    public object? UserData => Context.UserData;
    public float Duration => Context.Duration;

    public virtual void OnCreate(BindingResolver resolver) { }
}

/// <summary>Code for what stands on one track.</summary>
public abstract class TrackBehaviour : CourseBehaviour
{
    public TrackContext Context { get; internal set; }
    public object? UserData => Context.UserData;

    public virtual void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence) { }

    /// <summary>Called when other clips become active: none, one, or two that cross-fade.</summary>
    public virtual void OnChangeClip(
        ClipBehaviour? fromClipBehaviour,
        float fromWeight,
        ClipBehaviour? toClipBehaviour,
        float toWeight
    ) { }

    /// <summary>Called while the same two clips cross-fade.</summary>
    public virtual void OnChangeWeight(float fromWeight, float toWeight) { }
}

/// <summary>Code that runs from one time to another; its times count from its own start.</summary>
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

/// <summary>Code that runs at one time.</summary>
public abstract class KeyBehaviour : Behaviour
{
    public KeyContext Context { get; internal set; }
    public object? UserData => Context.UserData;
    public float Time => Context.Time;

    public virtual void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track) { }

    public virtual void OnFire() { }
}
