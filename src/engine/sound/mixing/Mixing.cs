namespace Engine;

/// <summary>All that plays, summed up block by block on the sound thread.</summary>
internal static class Mixing
{
    public const int BlockLength = 256;

    /// <summary>Held while a block is mixed, and by the main thread while it changes what plays.</summary>
    public static readonly Lock Gate = new();

    static readonly List<Voice> Voices = [];
    static readonly float[] Played = new float[BlockLength * 2];
    static Limiter limiter = new();
    static IAudioNode[] listeners = [];
    static float volume = 1;

    public static int VoiceCount => Voices.Count;
    public static float Volume { get; set; } = 1;
    public static bool Paused { get; set; }

    public static void Start(Voice voice)
    {
        lock (Gate)
            Voices.Add(voice);
    }

    /// <summary>Stops a voice. A clip fades out within the next block, since a sound that breaks off clicks. Nodes and streams aren't called again once this returns.</summary>
    public static void Stop(Voice voice)
    {
        lock (Gate)
            if (voice.IsFromClipAlone && !voice.IsPaused)
                voice.IsStopping = true;
            else
                Voices.Remove(voice);
    }

    /// <summary>Gives the whole mix to these nodes, which may change it.</summary>
    public static void Listen(List<IAudioNode> nodes)
    {
        if (nodes.SequenceEqual(listeners))
            return;
        lock (Gate)
            listeners = [.. nodes];
    }

    public static void Clear()
    {
        lock (Gate)
        {
            Voices.Clear();
            Mixer.ForgetAll();
            listeners = [];
            limiter = new Limiter();
            Volume = 1;
            volume = 1;
            Paused = false;
        }
    }

    /// <summary>Interleaved stereo, in blocks of any length.</summary>
    public static void Fill(Span<float> into)
    {
        while (into.Length > 0)
        {
            var length = Math.Min(into.Length, BlockLength * 2);
            lock (Gate)
                Mix(into[..length]);
            into = into[length..];
        }
    }

    /// <summary>Leads from one loudness to the next without a step.</summary>
    public static void Ramp(Span<float> samples, float from, float to)
    {
        if (from == 1 && to == 1)
            return;
        var step = (to - from) / samples.Length;
        for (var i = 0; i < samples.Length; i++)
            samples[i] *= from += step;
    }

    static void Mix(Span<float> into)
    {
        into.Clear();
        if (Paused)
            return;
        for (var i = Voices.Count - 1; i >= 0; i--)
            Add(Voices[i], into);
        Mixer.MixAll(into);
        foreach (var node in listeners)
            if (node is not Component { Active: false })
                node.OnAudio(into, 2);
        Ramp(into, volume, Volume);
        volume = Volume;
        limiter.Run(into);
    }

    static void Add(Voice voice, Span<float> into)
    {
        if (voice.IsPaused)
            return;
        var played = Played.AsSpan(0, into.Length);
        try
        {
            voice.Fill(played);
        }
        catch (Exception error)
        {
            voice.HasEnded = true;
            EngineLog.Write(LogKind.Exception, $"the sound {voice.Clip?.AssetName} ended early", error);
        }
        if (voice.Group is { } group)
            group.Add(played);
        else
            for (var i = 0; i < into.Length; i++)
                into[i] += played[i];
        if (voice.HasEnded || voice.IsStopping)
            Voices.Remove(voice);
    }
}
