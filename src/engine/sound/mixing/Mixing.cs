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
    static long time;

    /// <summary>Samples that were asked for since the start.</summary>
    public static long Time => Volatile.Read(ref time);
    public static int VoiceCount => Voices.Count;
    public static float Volume { get; set; } = 1;
    public static bool Paused { get; set; }

    public static void Start(Voice voice)
    {
        lock (Gate)
            Voices.Add(voice);
    }

    /// <summary>It fades out within the next block, since a sound that breaks off clicks. What others give or hear isn't asked again once this returns.</summary>
    public static void Stop(Voice voice)
    {
        lock (Gate)
            if (voice.IsFromClipAlone && !voice.IsPaused && voice.StartsAt <= time)
                voice.IsStopping = true;
            else
                Voices.Remove(voice);
    }

    /// <summary>The nodes hear the whole mix.</summary>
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
            time = 0;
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
        var frames = into.Length / 2;
        for (var i = Voices.Count - 1; i >= 0; i--)
            Add(Voices[i], into, frames);
        Mixer.MixAll(into);
        foreach (var node in listeners)
            if (node is not Component { Active: false })
                node.OnAudio(into, 2);
        Ramp(into, volume, Volume);
        volume = Volume;
        limiter.Run(into);
        Volatile.Write(ref time, time + frames);
    }

    static void Add(Voice voice, Span<float> into, int frames)
    {
        var wait = voice.StartsAt - time;
        if (voice.IsPaused || wait >= frames)
            return;
        var first = (int)Math.Max(wait, 0) * 2;
        var played = Played.AsSpan(0, into.Length);
        played[..first].Clear();
        try
        {
            voice.Fill(played[first..]);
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
