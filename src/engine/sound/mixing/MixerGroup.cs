/*
 * Collects the sound of voices and child groups in a buffer, and once per block runs effects and
 * volume over it. Add may be called many times before Finish, which passes the result to the
 * parent, or to the mix when there is none, and empties the buffer. Filters, effects and gain
 * carry over between blocks, so that the sound continues smoothly.
 */
namespace Engine;

/// <summary>What sources play into: its effects run over the sum, which goes on to the group above.</summary>
public sealed class MixerGroup : Asset
{
    const float Silence = -79.9f,
        Open = 20000,
        Closed = 20;

    /// <summary>
    /// In the order of MixerValue, whose members serve as indices; a new member needs its default
    /// here. These defaults leave the sound unchanged.
    /// </summary>
    internal static readonly float[] Defaults = [0, 1, 22000, 10, 0, 1, 1024];

    readonly MixerGroup? parent;
    readonly float[] buffer = new float[Mixing.BlockLength * 2];
    readonly Filter[] low = [new(), new()],
        high = [new(), new()];
    Reverb? reverb;
    PitchShifter? shifter;
    /// <summary>
    /// Loudness at the end of the last block. Negative means there was none, so the first block
    /// starts at its volume instead of ramping.
    /// </summary>
    float gain = -1;

    internal MixerGroup(Mixer mixer, string path, ReadOnlySpan<MixerGroup> before)
    {
        Mixer = mixer;
        Path = path;
        AssetName = path[(path.LastIndexOf('/') + 1)..];
        // The longest matching path wins: "Master/BGM/Intro" goes under "Master/BGM", not
        // "Master". The slash keeps "Master/BGM2" out of "Master/BGM".
        foreach (var group in before)
            if (path.StartsWith(group.Path + "/") && !(parent?.Path.Length > group.Path.Length))
                parent = group;
    }

    public Mixer Mixer { get; }
    internal string Path { get; }

    /// <summary>Written by the main thread, read by the sound thread.</summary>
    internal float[] Values { get; } = [.. Defaults];

    /// <summary>The pitch with that of all groups above.</summary>
    internal float TotalPitch => this[MixerValue.Pitch] * (parent?.TotalPitch ?? 1);

    float this[MixerValue value] => Volatile.Read(ref Values[(int)value]);

    internal void Add(ReadOnlySpan<float> samples)
    {
        for (var i = 0; i < samples.Length; i++)
            buffer[i] += samples[i];
    }

    /// <summary>Runs the effects over what was added for this block, and hands it on.</summary>
    internal void Finish(Span<float> mix)
    {
        var samples = buffer.AsSpan(0, mix.Length);
        RunEffects(samples);
        // Decibels become a factor: 0 gives 1 and -20 gives 0.1. At Silence or below it is exactly
        // 0.
        float next = this[MixerValue.Volume] <= Silence ? 0 : MathF.Pow(10, this[MixerValue.Volume] / 20),
            before = gain < 0 ? next : gain;
        Mixing.Ramp(samples, before, next);
        gain = next;
        if (parent is not null)
            parent.Add(samples);
        else
            for (var i = 0; i < samples.Length; i++)
                mix[i] += samples[i];
        samples.Clear();
    }

    void RunEffects(Span<float> samples)
    {
        var shift = this[MixerValue.PitchShift];
        if (MathF.Abs(shift - 1) > 0.001f)
            (shifter ??= new PitchShifter()).Run(samples, shift, this[MixerValue.ShiftWindow]);
        if (this[MixerValue.LowPass] < Open)
            Run(low, samples, this[MixerValue.LowPass], true);
        if (this[MixerValue.HighPass] > Closed)
            Run(high, samples, this[MixerValue.HighPass], false);
        if (this[MixerValue.Reverb] > 0.001f)
            (reverb ??= new Reverb()).Run(samples, this[MixerValue.Reverb]);
    }

    static void Run(Filter[] filters, Span<float> samples, float cutoff, bool keepsLow)
    {
        for (var channel = 0; channel < filters.Length; channel++)
        {
            // Left and right have a filter each, which steps over the other channel's samples.
            filters[channel].Set(cutoff, AudioOutput.Rate);
            filters[channel].Run(samples[channel..], 2, keepsLow);
        }
    }
}
