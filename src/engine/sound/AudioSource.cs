using System.Numerics;

namespace Engine;

/// <summary>
/// Plays a clip, or what a node gives it, into a group of the mixer. It plays to its end in every mode, with or without a device.
/// Without clip and node it plays silence through the `IAudioNode`s on its object until `Stop`.
/// A sample counts once for all channels, here and everywhere.
/// </summary>
public sealed class AudioSource : Component
{
    static readonly List<IAudioNode> Found = Scratch.List<IAudioNode>();

    Voice? voice;
    History? history;
    double start;
    bool isPaused;

    public AudioClip? Clip
    {
        get;
        set
        {
            if (field == value)
                return;
            Stop();
            field = value;
        }
    }
    public MixerGroup? Group { get; set; }
    public float Volume { get; set; } = 1;

    /// <summary>Changes the speed too; a negative pitch plays backwards.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>-1 left, 1 right.</summary>
    public float Pan { get; set; }
    public bool Loops { get; set; }
    public bool Muted { get; set; }
    public bool PlaysAtOnce { get; set; }

    /// <summary>The spatial blend: at 0 it sounds the same everywhere, at 1 from where it stands, between the two distances.</summary>
    public float WorldShare { get; set; }
    public float NearDistance { get; set; } = 1;
    public float FarDistance { get; set; } = 500;
    public IAudioNode? Node { get; set; }

    /// <summary>True from the call to `Play` on; false while paused.</summary>
    public bool IsPlaying => voice is { HasEnded: false } && !isPaused;

    /// <summary>May be set before `Play`, which starts there. A new clip, `Stop` and the end set it to 0.</summary>
    public float Time
    {
        get => Clip is null ? 0 : (float)(Position / Clip.Rate);
        set => Position = Clip is null ? 0 : (double)value * Clip.Rate;
    }
    public int Sample
    {
        get => (int)Position;
        set => Position = value;
    }

    double Position
    {
        get =>
            voice is null ? start
            : voice.HasEnded ? 0
            : voice.Position;
        set
        {
            start = Clip is null ? 0 : Math.Clamp(value, 0, Clip.SampleCount);
            if (voice is not { HasEnded: false })
                return;
            lock (Mixing.Gate)
                voice.Position = start;
        }
    }

    /// <summary>Plays from the beginning, or from a place that was set before. It does so only while it is switched on.</summary>
    public void Play()
    {
        if (!IsRunning)
            return;
        if (voice is not null)
            Mixing.Stop(voice);
        var from = voice is null ? start : 0;
        if (Pitch < 0 && from == 0 && Clip is not null)
            from = Clip.SampleCount - 1;
        isPaused = false;
        start = 0;
        voice = new Voice(Node is null ? Clip : null, Node)
        {
            Position = from,
            Nodes = NodesOf(Object),
            Heard = history,
        };
        Begin(voice);
    }

    public void Pause() => SetPaused(true);

    /// <summary>Goes on only if it is paused.</summary>
    public void Resume() => SetPaused(false);

    /// <summary>When this returns, no `IAudioNode` of it is running; the same goes for switching it off.</summary>
    public void Stop()
    {
        if (voice is not null)
            Mixing.Stop(voice);
        voice = null;
        start = 0;
        isPaused = false;
    }

    /// <summary>The last samples that it played, for meters and lip sync; the newest stand last.</summary>
    public void ReadOutput(Span<float> into, int channel)
    {
        into.Clear();
        if (history is null)
            Listen();
        else
            lock (Mixing.Gate)
                history.Read(into, channel);
    }

    internal static void UpdateAll()
    {
        Vector3 ears = default,
            right = Vector3.UnitX;
        foreach (var listener in Running<AudioListener>.All)
        {
            ears = listener.Transform.Position;
            right = Vector3.Transform(Vector3.UnitX, listener.Transform.Rotation);
            Mixing.Listen(listener.Object.GetAll(Found));
        }
        foreach (var source in Running<AudioSource>.All)
            source.Update(ears, right);
    }

    internal override void WakeUp()
    {
        if (PlaysAtOnce)
            Play();
    }

    internal override void FallAsleep() => Stop();

    Voice Begin(Voice begun)
    {
        // Sets loudness and direction now, since a short sound may be over before the next frame.
        (var ears, var right) = (Transform.Position, Vector3.UnitX);
        if (WorldShare > 0)
            foreach (var listener in Running<AudioListener>.All)
            {
                ears = listener.Transform.Position;
                right = Vector3.Transform(Vector3.UnitX, listener.Transform.Rotation);
            }
        Tell(begun, ears, right);
        Mixing.Start(begun);
        return begun;
    }

    void SetPaused(bool paused)
    {
        if (voice is null || paused == isPaused)
            return;
        isPaused = paused;
        voice.IsPaused = paused;
    }

    void Update(Vector3 ears, Vector3 right)
    {
        if (voice is null)
            return;
        if (voice.HasEnded)
        {
            voice = null;
            start = 0;
            return;
        }
        Tell(voice, ears, right);
        if (HasNewNodes(voice.Nodes))
            lock (Mixing.Gate)
                voice.Nodes = [.. Found];
    }

    void Tell(Voice told, Vector3 ears, Vector3 right)
    {
        float gain = Muted ? 0 : Volume,
            pan = Pan;
        if (WorldShare > 0)
        {
            var way = Transform.Position - ears;
            var distance = way.Length();
            gain *= 1 + (Nearness(distance) - 1) * WorldShare;
            if (distance > 0.01f)
                pan += Vector3.Dot(way / distance, right) * MathF.Min(distance / NearDistance, 1) * 0.7f * WorldShare;
        }
        pan = Math.Clamp(pan, -1, 1);
        told.Left = gain * MathF.Min(1, 1 - pan);
        told.Right = gain * MathF.Min(1, 1 + pan);
        told.Speed = Pitch;
        told.Loops = Loops;
        told.Group = Group;
    }

    /// <summary>1 up to the near distance, then less and less, and nothing from the far one on.</summary>
    float Nearness(float distance)
    {
        if (distance <= NearDistance)
            return 1;
        if (distance >= FarDistance)
            return 0;
        var least = NearDistance / FarDistance;
        return (NearDistance / distance - least) / (1 - least);
    }

    void Listen()
    {
        history = new History();
        if (voice is not null)
            lock (Mixing.Gate)
                voice.Heard = history;
    }

    static IAudioNode[] NodesOf(SceneObject sceneObject) => [.. sceneObject.GetAll(Found)];

    bool HasNewNodes(IAudioNode[] known)
    {
        Object.GetAll(Found);
        return !Found.SequenceEqual(known);
    }
}
