using System.Collections;

namespace Quorix.Sequences;

/// <summary>
/// A short course of events that a designer wrote: a cut-scene, an effect on a stage. It never changes; each play has contexts of its own.
/// Times are whole frames here, and seconds everywhere else.
/// </summary>
public class Sequence : DataAsset
{
    public int duration = 30;
    public float frameRate = 30;
    public SequenceBehaviour? behaviourTemplate;
    public Track[] tracks = [];
    public Group[] groups = [];

    public float Duration => duration / frameRate;

    /// <summary>All tracks, in the order in which they are updated.</summary>
    public IEnumerable<Track> AllTracks => tracks.Concat(groups.SelectMany(group => group.tracks));

    IEnumerable<Behaviour> Templates =>
        new Behaviour?[] { behaviourTemplate }
            .Concat(AllTracks.SelectMany(track => track.Templates))
            .OfType<Behaviour>();

    public bool IsLoaded => Templates.All(template => template.IsLoaded);

    /// <summary>Loads what its behaviours need, one after another. Copies made afterwards have it too.</summary>
    public IEnumerator Load()
    {
        foreach (var template in Templates)
            if (!template.IsLoaded)
                yield return template.OnLoad();
    }

    public SequenceContext CreateContext(IDirector director) => new(this, director);
}

/// <summary>Tracks that are written together.</summary>
[Serializable]
public class Group
{
    public string name = "";
    public Track[] tracks = [];
}

[Serializable]
public class Track
{
    public TrackBehaviour? behaviourTemplate;

    /// <summary>The clips, ordered by their starts.</summary>
    public Clip[] clips = [];
    public Key[] keys = [];

    internal IEnumerable<Behaviour?> Templates =>
        new Behaviour?[] { behaviourTemplate }
            .Concat(clips.Select(clip => clip.behaviourTemplate))
            .Concat(keys.Select(key => key.behaviourTemplate));

    /// <summary>The weight of the later clip while both overlap: from 0 at its start to 1 at the end of the earlier one.</summary>
    public static float CalculateWeight(ClipContext previous, ClipContext next, float time) =>
        (time - next.StartTime) / (previous.EndTime - next.StartTime);
}

[Serializable]
public class Clip
{
    public int startFrame;

    /// <summary>The first frame that no longer belongs to the clip.</summary>
    public int endFrame;
    public ClipBehaviour? behaviourTemplate;
}

[Serializable]
public class Key
{
    public int frame;
    public KeyBehaviour? behaviourTemplate;
}
