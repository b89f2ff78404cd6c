namespace Brevant.Audio;

/// <summary>One of the voices that sounds share. It is bound to the context of the sound that it plays.</summary>
public sealed class AudioObject(AudioSource source)
{
    /// <summary>Sample buffer that all voices share.</summary>
    static readonly float[] s_OutputSample = new float[256];

    /// <summary>True once playback has begun, also while it is paused.</summary>
    bool m_IsPlay;

    public bool IsPause { get; private set; }
    public AudioControlGroup? OwnerGroup { get; set; }
    public AudioData? Data { get; set; }
    public PlayAudioContext? Context { get; set; }

    public bool IsPlaying => Context is not null && IsPause || source.IsPlaying;
    public float Length => Data?.Clip?.Length ?? -1;
    public float PlayTime => source.Time;
    public float Volume
    {
        set => source.Volume = value * (Data?.VolumeScale ?? 1);
    }
    public float Pitch
    {
        set => source.Pitch = value * (Data?.PitchScale ?? 1);
    }
    public float Pan
    {
        set => source.Pan = value;
    }
    public bool Loop
    {
        set => source.Loops = value;
    }

    /// <summary>Plays what the context says. A sound that should be past its end already stays silent.</summary>
    public void Play(MixerGroup? mixerGroup)
    {
        if (Context is null || Context.SeekTime > Length)
        {
            Stop();
            return;
        }
        source.Clip = Data!.Clip;
        source.Group = mixerGroup;
        Volume = Context.Volume;
        Pitch = Context.Pitch;
        Pan = Context.Pan;
        Loop = Context.Loop;
        source.Time = Context.SeekTime;
        if (Context.Pause)
        {
            IsPause = true;
            return;
        }
        m_IsPlay = true;
        source.Play();
    }

    public void Stop()
    {
        m_IsPlay = false;
        IsPause = false;
        source.Stop();
    }

    public void Pause()
    {
        IsPause = true;
        if (m_IsPlay)
            source.Pause();
    }

    public void Resume()
    {
        IsPause = false;
        if (m_IsPlay)
        {
            source.Resume();
            return;
        }
        m_IsPlay = true;
        source.Play();
    }

    public void Seek(float time) => source.Time = time;

    /// <summary>Resets the voice for the pool, and ends its sound's context.</summary>
    public void Reset()
    {
        Stop();
        Data = null;
        source.Clip = null;
        source.Group = null;
        source.Loops = false;
        source.Volume = 1;
        source.Pitch = 1;
        source.Pan = 0;
        var context = Context;
        Context = null;
        context?.Dispose();
    }

    public void Update() => Context?.Update();

    /// <summary>The channel's current output level.</summary>
    public float GetOutPutSample(int channel)
    {
        source.ReadOutput(s_OutputSample, channel);
        var sum = 0f;
        foreach (var sample in s_OutputSample)
            sum += Math.Abs(sample);
        return sum / (s_OutputSample.Length - 1);
    }

    public override string ToString() =>
        Data is null ? "[AudioObject: not playing" : $"[AudioObject: PlayId={Data.Id}, Group={Data.Group}]";
}
