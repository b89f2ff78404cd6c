namespace Engine;

/// <summary>A sound. Its file is WAV or Ogg Opus; the latter is decoded as it plays.</summary>
public sealed class AudioClip : Asset
{
    internal AudioClip(int samples, int channels, int rate, ClipSamples content)
    {
        SampleCount = samples;
        Channels = channels;
        Rate = rate;
        Samples = content;
    }

    public int SampleCount { get; }
    public int Channels { get; }
    public int Rate { get; }

    /// <summary>Seconds.</summary>
    public float Length => (float)SampleCount / Rate;
    internal ClipSamples Samples { get; }

    /// <summary>Creates a clip that is silent until somebody writes into it.</summary>
    public static AudioClip Create(string name, int samples, int channels, int rate) =>
        new(samples, channels, rate, new FloatSamples(new float[samples * channels], channels)) { AssetName = name };

    /// <summary>Creates a clip that is filled while it plays: `read` gets a buffer to fill on the sound thread, `moved` hears of a new position.</summary>
    public static AudioClip Streamed(
        string name,
        int samples,
        int channels,
        int rate,
        AudioRead read,
        Action<int>? moved = null
    ) => new(samples, channels, rate, new StreamedSamples(read, moved, channels)) { AssetName = name };

    /// <summary>Reads samples, and goes on at the beginning when it passes the end. False for a clip that is filled while it plays.</summary>
    public bool Read(Span<float> into, int fromSample)
    {
        if (!Samples.CanBeRead || SampleCount == 0)
            return false;
        var samples = Samples.Open();
        while (into.Length > 0)
        {
            fromSample %= SampleCount;
            var length = Math.Min(into.Length, (SampleCount - fromSample) * Channels);
            samples.Read(fromSample, into[..length]);
            into = into[length..];
            fromSample = 0;
        }
        return true;
    }

    /// <summary>Writes samples, and also goes on at the beginning. False for a clip from a file, and for one that is filled while it plays.</summary>
    public bool Write(ReadOnlySpan<float> samples, int atSample)
    {
        while (samples.Length > 0 && SampleCount > 0)
        {
            atSample %= SampleCount;
            var length = Math.Min(samples.Length, (SampleCount - atSample) * Channels);
            if (!Samples.Write(samples[..length], atSample))
                return false;
            samples = samples[length..];
            atSample = 0;
        }
        return SampleCount > 0;
    }
}

public delegate void AudioRead(Span<float> interleaved);
