/*
 * Turns microphone sound into Opus packets. `OnFrame` copies new samples out of a looping clip,
 * and `Take` cuts them, or samples fed from elsewhere, into frames of 960. A bounded queue hands
 * the frames to `Encode`, which runs as a task of its own, applies gain and echo damping, and
 * sends them through the client. `Begin` must come before the first `OnFrame`, since both sides
 * use `client`.
 */
using System.Threading.Channels;
using Concentus;
using Concentus.Enums;

namespace Parlo;

/// <summary>Listens to the microphone while somebody could hear it, and sends its sound in frames. They are encoded beside the main thread.</summary>
public sealed class VoiceCapture : Component
{
    const int MostWaiting = 10,
        Bitrate = 32000;

    /// <summary>Sound below `Silence` counts as silence. Sound below `EchoShare` of the playback counts as its echo.</summary>
    const float Silence = 0.003f,
        EchoShare = 0.7f,
        EchoGain = 0.1f;

    /// <summary>The longest delay of an echo, in frames of 20 ms.</summary>
    const int LongestEcho = 15;

    /// <summary>
    /// Ten frames are 200 ms. If encoding falls behind, the oldest sound is lost, so the delay
    /// can't grow beyond that.
    /// </summary>
    readonly Channel<short[]> frames = System.Threading.Channels.Channel.CreateBounded<short[]>(
        new BoundedChannelOptions(MostWaiting) { FullMode = BoundedChannelFullMode.DropOldest }
    );
    VoiceClient client;
    AudioClip? clip;
    string? device;
    int position,
        filled;
    short[] frame = new short[VoiceFormat.FrameSize];
    float[] heard = [];

    /// <summary>How loud the others were at each of the last frames.</summary>
    readonly float[] others = new float[LongestEcho];
    int frameCount;

    internal void Begin(VoiceClient client)
    {
        this.client = client;
        Task.Run(Encode);
    }

    protected override void OnFrame()
    {
        if (!client.IsTalking)
        {
            Stop();
            return;
        }
        if (clip is null || device != client.InputDevices.ActiveName)
        {
            // Comes before `device` changes, because `Stop` ends the recording by the old name.
            Stop();
            device = client.InputDevices.ActiveName;
            clip = Microphone.Start(device, loops: true, seconds: 1, VoiceFormat.Rate);
            position = 0;
        }
        if (clip is null)
            return;
        // The clip is a ring, so the difference may be negative. In a clip of 48000 samples, from
        // 47000 to a microphone at 1000 gives (1000 - 47000 + 48000) % 48000 = 2000 new samples.
        var count = (Microphone.Position(device) - position + clip.SampleCount) % clip.SampleCount;
        if (heard.Length < count)
            heard = new float[count];
        // After a failed read `position` stays, so the next frame tries those samples again.
        if (count == 0 || !clip.Read(heard.AsSpan(0, count), position))
            return;
        position = (position + count) % clip.SampleCount;
        Take(heard.AsSpan(0, count));
    }

    protected override void OnDestroyed()
    {
        Stop();
        // Lets `Encode` finish the frames still queued and then end.
        frames.Writer.TryComplete();
    }

    void Stop()
    {
        if (clip is not null)
            Microphone.Stop(device);
        clip = null;
    }

    /// <summary>Takes samples in place of a microphone's: whoever has none may speak this way.</summary>
    public void Take(ReadOnlySpan<float> samples)
    {
        foreach (var sample in samples)
        {
            // Clamped first, since a louder sample would not fit into 16 bits; 0.5 becomes 16383.
            frame[filled++] = (short)(Math.Clamp(sample, -1, 1) * short.MaxValue);
            if (filled < frame.Length)
                continue;
            frames.Writer.TryWrite(frame);
            // The queue now owns the old array. Filling it again would overwrite sound that
            // `Encode` has yet to read.
            frame = new short[VoiceFormat.FrameSize];
            filled = 0;
        }
    }

    async Task Encode()
    {
        var encoder = OpusCodecFactory.CreateEncoder(VoiceFormat.Rate, 1, OpusApplication.OPUS_APPLICATION_VOIP);
        encoder.Bitrate = Bitrate;
        encoder.UseDTX = client.Config.EnableDtx;
        var packet = new byte[VoiceFormat.MaxPacketSize];
        await foreach (var samples in frames.Reader.ReadAllAsync())
            try
            {
                client.Config.AfterCaptureRead?.Invoke(samples, samples.Length, VoiceFormat.Rate, 1, false);
                Process(samples);
                client.Config.BeforeCaptureSent?.Invoke(
                    samples,
                    samples.Length,
                    VoiceFormat.Rate,
                    1,
                    VoiceFormat.EnergyOf(samples) < Silence
                );
                // `packet` can serve each frame, because the login session copies the bytes before
                // it queues them.
                client.Send(packet.AsSpan(0, encoder.Encode(samples, samples.Length, packet, packet.Length)));
            }
            catch (Exception error)
            {
                // One frame is lost; the voice goes on.
                EngineLog.Write(LogKind.Exception, "a callback of the microphone", error);
            }
    }

    void Process(short[] samples)
    {
        var gain = client.InputDevices.Gain;
        // An echo arrives late, so the loudest of the last 15 frames, 300 ms, is compared. With
        // others at 0.2, a microphone at 0.1 is below 0.14 and is cut to a tenth; one at 0.15
        // passes. With cancellation off, zeros push out the old values.
        others[frameCount++ % LongestEcho] = client.EchoCancellation ? client.Playback.Energy : 0;
        var loudest = others.Max();
        if (loudest > Silence && VoiceFormat.EnergyOf(samples) < loudest * EchoShare)
            gain *= EchoGain;
        if (gain == 1)
            return;
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (short)Math.Clamp(samples[i] * gain, short.MinValue, short.MaxValue);
    }
}
