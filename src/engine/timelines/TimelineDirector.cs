/*
 * Runs the clips of a timeline against the clock and calls each one's behaviour when its time
 * begins and ends. `Bind` and `SetReference` fill the tables that `Play` reads while it prepares
 * the tracks, so later changes don't reach a play that has begun. `Play` builds the list of clips
 * and shows time 0, `OnFrame` moves `Time` on, and `Progress` compares it with the bounds of each
 * clip. Clips that last to the timeline's end stay on until `Stop`, which also runs before a new
 * play and on destruction.
 */
namespace Engine;

/// <summary>Plays a timeline once. At its end the last picture stays until `Stop`.</summary>
public sealed class TimelineDirector : Component
{
    readonly Dictionary<TimelineTrack, object?> bindings = [];
    readonly Dictionary<string, object?> references = [];
    PlayedClip[] clips = [];
    bool isPaused;

    public Timeline? Timeline { get; set; }

    /// <summary>Seconds.</summary>
    public float Time { get; private set; }
    public float Duration => Timeline?.Duration ?? 0;

    /// <summary>Also while it is paused.</summary>
    public bool IsPlaying { get; private set; }

    public void Bind(TimelineTrack track, object? target) => bindings[track] = target;

    public void SetReference(SceneReference reference, object? target) => references[reference.Name] = target;

    /// <summary>
    /// A default `SceneReference` has a null name, which a dictionary refuses as a key, hence the
    /// empty string. An unknown name and an object of another type both give null.
    /// </summary>
    public T? Find<T>(SceneReference reference)
        where T : class => references.GetValueOrDefault(reference.Name ?? "") as T;

    /// <summary>Begins anew, and shows its first picture at once. All must be bound before.</summary>
    public void Play()
    {
        Stop();
        if (Timeline is not { } timeline)
            return;
        // The spread runs `Prepare` for all tracks right here, so each behaviour exists and has
        // had its `OnStart` before the first `Play`.
        clips = [.. timeline.AllTracks.SelectMany(Prepare)];
        (Time, IsPlaying, isPaused) = (0, true, false);
        Progress();
    }

    public void Pause() => SetPaused(true);

    public void Resume() => SetPaused(false);

    public void Stop()
    {
        IsPlaying = false;
        foreach (var clip in clips)
            clip.End();
        clips = [];
    }

    protected override void OnFrame()
    {
        // At the end only the time stands still: `IsPlaying` stays true until `Stop`.
        if (!IsPlaying || isPaused || Time >= Duration)
            return;
        Time = Math.Min(Time + Clock.Delta, Duration);
        Progress();
    }

    protected override void OnDestroyed() => Stop();

    IEnumerable<PlayedClip> Prepare(TimelineTrack track)
    {
        PlayedClip[] made =
        [
            .. track.Clips.Select(clip => new PlayedClip(clip.Start, clip.End, clip.Asset.CreateBehaviour(this))),
        ];
        var behaviours = Array.ConvertAll(made, clip => clip.Behaviour);
        // The mixer goes first, so that the clips already hold their object in their own
        // `OnStart`. A track without a mixer, such as `ControlTrack`, gives null here.
        track.CreateMixer(bindings.GetValueOrDefault(track), behaviours)?.OnStart();
        foreach (var behaviour in behaviours)
            behaviour.OnStart();
        return made;
    }

    void SetPaused(bool pauses)
    {
        if (!IsPlaying || isPaused == pauses)
            return;
        isPaused = pauses;
        foreach (var clip in clips.Where(clip => clip.IsOn))
            clip.Behaviour.SetPaused(pauses);
    }

    /// <summary>What ends makes way for what begins. A clip may be shorter than a frame.</summary>
    void Progress()
    {
        // Ending comes first because neighbours may share an object: if one activation clip ends
        // at 2 and the next begins at 2, the other order would show the object and then hide it.
        foreach (var clip in clips)
            if (IsPast(clip))
                clip.End();
        foreach (var clip in clips)
            if (!clip.HasBegun && clip.From <= Time)
            {
                clip.Begin();
                // A signal clip has no length of its own, so its `From` can equal its `Until`; it
                // begins and ends in this one pass.
                if (IsPast(clip))
                    clip.End();
            }
    }

    /// <summary>What lasts until the timeline's end belongs to its last picture.</summary>
    bool IsPast(PlayedClip clip) => clip.Until <= Time && clip.Until < Duration;

    sealed class PlayedClip(float from, float until, TimelineBehaviour behaviour)
    {
        public float From => from;
        public float Until => until;
        public TimelineBehaviour Behaviour => behaviour;
        public bool HasBegun { get; private set; }
        public bool IsOn { get; private set; }

        public void Begin()
        {
            HasBegun = IsOn = true;
            behaviour.Play();
        }

        public void End()
        {
            // The director's `Stop` calls this for clips that never began or have already ended;
            // the flag gives each `Play` only one `Stop`.
            if (!IsOn)
                return;
            IsOn = false;
            behaviour.Stop();
        }
    }
}
