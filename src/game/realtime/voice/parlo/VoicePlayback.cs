/*
 * Mixes the voices of all talkers into the game's sound. `Add` decodes packets on the network's
 * thread into one `TalkerStream` per number, the main thread sets volume, mute and distance, and
 * `OnAudio` mixes on the sound's thread. The lock on `talkers` guards the dictionary and the
 * streams in it. `Energy` goes back to `VoiceCapture`, which judges echoes by it.
 */
using System.Buffers.Binary;

namespace Parlo;

/// <summary>Plays the voices of all talkers. Packets come from the network's thread, samples are asked for by the sound's.</summary>
public sealed class VoicePlayback : Component, IAudioNode
{
    const int Channels = 2;

    readonly Dictionary<ushort, TalkerStream> talkers = [];
    VoiceClient client;
    float[] mono = [];
    short[] samples = [];

    /// <summary>How loud the others were just now, 0 to 1.</summary>
    public float Energy { get; private set; }

    internal void Begin(VoiceClient client)
    {
        // Set before the source plays, because `OnAudio` reads it.
        this.client = client;
        var source = Object.GetOrAdd<AudioSource>();
        source.Group = client.Config.Output;
        source.Play();
    }

    /// <summary>Takes a message: the talker's number in 16 bits, then his Opus packet.</summary>
    internal void Add(ReadOnlySpan<byte> message)
    {
        // The low byte comes first: 5, 1 is number 261. A message shorter than two bytes throws,
        // which ends the login session's read loop.
        var number = BinaryPrimitives.ReadUInt16LittleEndian(message);
        lock (talkers)
            StreamOf(number).Add(message[sizeof(ushort)..]);
    }

    internal void Forget(ushort number)
    {
        lock (talkers)
            talkers.Remove(number);
    }

    internal int VolumeOf(ushort number)
    {
        lock (talkers)
            return StreamOf(number).Volume;
    }

    internal void SetVolume(ushort number, int volume)
    {
        lock (talkers)
            StreamOf(number).Volume = Math.Clamp(volume, -50, 50);
    }

    internal bool IsMuted(ushort number)
    {
        lock (talkers)
            return StreamOf(number).Muted;
    }

    internal void Mute(ushort number, bool muted)
    {
        lock (talkers)
            StreamOf(number).Muted = muted;
    }

    internal void SetDistance(ushort number, float distance)
    {
        lock (talkers)
            StreamOf(number).Distance = distance;
    }

    TalkerStream StreamOf(ushort number)
    {
        // The caller must hold the lock. Any mention of a number creates its stream, so a volume
        // or distance set before the first packet is kept.
        if (!talkers.TryGetValue(number, out var stream))
            talkers.Add(number, stream = new TalkerStream());
        return stream;
    }

    public void OnAudio(Span<float> interleaved, int channels)
    {
        var count = interleaved.Length / channels;
        // Both buffers grow together, so this one check covers them, and they are reused while
        // requests get no larger.
        if (mono.Length < count)
        {
            mono = new float[count];
            samples = new short[count * Channels];
        }
        var voice = mono.AsSpan(0, count);
        voice.Clear();
        var isHeard = false;
        // `|=` doesn't short-circuit, so each talker is mixed even after one was heard.
        lock (talkers)
            foreach (var talker in talkers.Values)
                isHeard |= talker.MixInto(voice);

        var gain = client.OutputDevices.Gain;
        var played = samples.AsSpan(0, count * Channels);
        for (var i = 0; i < count; i++)
            played[i * Channels] = played[i * Channels + 1] = (short)(
                Math.Clamp(voice[i] * gain, -1, 1) * short.MaxValue
            );
        client.Config.BeforeRendered?.Invoke(played, count, AudioOutput.Rate, Channels, !isHeard);
        // Measured after the output gain and the callback, so muted loudspeakers count as no echo
        // unless the callback adds sound.
        Energy = VoiceFormat.EnergyOf(played);
        // Adds to what is already there and spreads stereo over any channel count. With 6
        // channels, index 9 is frame 1, channel 3, and takes the right sample, `played[3]`.
        for (var i = 0; i < interleaved.Length; i++)
            interleaved[i] += played[i / channels * Channels + i % channels % Channels] / (float)short.MaxValue;
    }
}
