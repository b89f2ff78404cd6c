namespace Engine;

/// <summary>A course of events that a designer wrote, as tracks of clips. A `TimelineDirector` plays it on the objects of a scene.</summary>
public sealed class Timeline : DataAsset
{
    /// <summary>Seconds.</summary>
    public float Duration;
    public float FrameRate = 30;
    public TimelineTrack[] Tracks = [];

    /// <summary>Each track before those that it holds.</summary>
    public IEnumerable<TimelineTrack> AllTracks => Tracks.SelectMany(track => track.WithChildren);
}

/// <summary>What happens to one object, which the director binds to it. Its clips follow one another.</summary>
public abstract class TimelineTrack : DataAsset
{
    public string Name = "";
    public TimelineClip[] Clips = [];
    public TimelineTrack[] Children = [];

    internal IEnumerable<TimelineTrack> WithChildren => Children.SelectMany(child => child.WithChildren).Prepend(this);

    /// <summary>Makes what hands the track's object to the clips of one play.</summary>
    public virtual TimelineBehaviour? CreateMixer(object? bound, IReadOnlyList<TimelineBehaviour> clips) => null;
}

[Serializable]
public sealed class TimelineClip
{
    /// <summary>Seconds.</summary>
    public float Start;

    /// <summary>Seconds; 0 for as long as the asset lasts by itself.</summary>
    public float Length;
    public TimelineClipAsset Asset = null!;

    public float End => Start + (Length > 0 ? Length : Asset.Duration);
}

/// <summary>What a clip does, as a designer wrote it.</summary>
public abstract class TimelineClipAsset : DataAsset
{
    public string Name = "";

    /// <summary>Seconds.</summary>
    public virtual float Duration => 0;

    /// <summary>Makes what does it in one play.</summary>
    public abstract TimelineBehaviour CreateBehaviour(TimelineDirector director);
}

/// <summary>Names an object of the scene that the director knows.</summary>
[Serializable]
public struct SceneReference
{
    public string Name;
}
