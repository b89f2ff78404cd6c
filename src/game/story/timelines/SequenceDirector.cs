using Quorix;
using Quorix.Sequences;

namespace Brevant.Sequence;

/// <summary>
/// Plays the engine's timelines in a cut-scene's scene, and binds tracks and clips by their names to its objects:
/// "Bind,Set,root/Camera,0" is the first object of that name that the holder "Set" has.
/// </summary>
public class SequenceDirector : Component
{
    public enum PlayMode
    {
        None = 0,
        Loop = 1,
    }

    const string BindingName = "Bind";

    BindingResolver m_BindingResolver = new();

    [NonSerialized]
    TimelineDirector? m_Director;
    int m_FrameTotal;
    bool m_IsPlaying;
    Action<string>? m_OnFire;

    public BindingResolver BindingResolver => m_BindingResolver;
    public bool IsPlaying => m_IsPlaying;
    public float CurrentTime => m_IsPlaying ? m_Director!.Time : 0;
    public int CurrentFrame =>
        m_IsPlaying ? (int)MathF.Round(m_Director!.Time / m_Director.Duration * m_FrameTotal) : 0;

    public void Play(Timeline asset, object? userData)
    {
        Setup(asset, userData);
        m_IsPlaying = true;
        m_Director!.Play();
    }

    public void Setup(Timeline asset, object? userData)
    {
        m_Director ??= Object.GetOrAdd<TimelineDirector>();
        m_Director.Timeline = asset;
        m_FrameTotal = (int)MathF.Round(asset.Duration * asset.FrameRate);
        foreach (var track in asset.AllTracks)
        {
            BindTrack(track, userData);
            foreach (var clip in track.Clips)
                BindClip(clip.Asset, userData);
        }
    }

    public void Pause() => m_Director?.Pause();

    public void Resume() => m_Director?.Resume();

    /// <summary>The last picture stays until something else is played, or the scene's end.</summary>
    public void Stop()
    {
        m_IsPlaying = false;
        m_Director?.Pause();
    }

    /// <summary>Takes back all that the last timeline still shows.</summary>
    internal void Clear()
    {
        m_IsPlaying = false;
        m_Director?.Stop();
    }

    public void SetKeyEventCallback(Action<string>? onFire) => m_OnFire = onFire;

    /// <summary>The scene's receiver of signals calls it.</summary>
    public void OnFireKey(string key) => m_OnFire?.Invoke(key);

    protected override void OnFrame()
    {
        if (m_IsPlaying && m_Director!.Time >= m_Director.Duration)
            Stop();
    }

    /// <summary>False for a name that binds nothing.</summary>
    public static bool CheckBindTarget(string name, out Binding binding)
    {
        var fields = name.Split(',');
        binding = fields[0] == BindingName ? CreateBinding(fields[1], fields[2], int.Parse(fields[3])) : default;
        return !string.IsNullOrEmpty(binding.prefix);
    }

    public static Binding CreateBinding(string prefix, string key, int index) =>
        new()
        {
            prefix = prefix,
            key = key,
            index = index,
        };

    void BindTrack(TimelineTrack track, object? userData)
    {
        if (CheckBindTarget(track.Name, out var binding))
            if (track is ISeqenceBindingTrack own)
                own.Bind(m_Director!, m_BindingResolver, binding);
            else
                m_Director!.Bind(
                    track,
                    track switch
                    {
                        ActivationTrack => m_BindingResolver.Resolve<SceneObject>(binding),
                        AnimationTrack => m_BindingResolver.Resolve<Animator>(binding),
                        SoundTrack => m_BindingResolver.Resolve<AudioSource>(binding),
                        SignalTrack => m_BindingResolver.Resolve<SignalReceiver>(binding),
                        _ => null,
                    }
                );
        (track as ISequenceRequireUserData)?.UserData = userData;
    }

    void BindClip(TimelineClipAsset clip, object? userData)
    {
        if (CheckBindTarget(clip.Name, out var binding))
            if (clip is ISeqenceBindingClip own)
                own.Bind(m_Director!, m_BindingResolver, binding);
            else if (clip is ControlClip control)
                m_Director!.SetReference(control.SourceObject, m_BindingResolver.Resolve<SceneObject>(binding));
        (clip as ISequenceRequireUserData)?.UserData = userData;
    }
}

/// <summary>A track that finds its own kind of object.</summary>
public interface ISeqenceBindingTrack
{
    void Bind(TimelineDirector director, BindingResolver resolver, Binding binding);
}

/// <summary>A clip that names an object besides that of its track.</summary>
public interface ISeqenceBindingClip
{
    object? Resolve(TimelineDirector director);
    void Bind(TimelineDirector director, BindingResolver resolver, Binding binding);
}

/// <summary>Gets what the player hands to its clips.</summary>
public interface ISequenceRequireUserData
{
    object? UserData { set; }
}
