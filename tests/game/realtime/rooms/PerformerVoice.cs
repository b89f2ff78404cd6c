/*
 * Cuts queued samples into frames of 960, encodes them with Opus and sends them at the pace of
 * speech. Add and Take lock the queue, so samples may be added on another thread than the one that
 * calls Send.
 */
using Brevant.Vantu;
using Concentus;
using Concentus.Enums;

namespace Tests.Game.Realtime.Rooms;

/// <summary>What the performer says, in frames of 20 ms, as fast as it is spoken.</summary>
sealed class PerformerVoice
{
    const int Rate = 48000,
        FrameSize = Rate / 50,
        FrameTime = 20;

    readonly IOpusEncoder encoder = OpusCodecFactory.CreateEncoder(Rate, 1, OpusApplication.OPUS_APPLICATION_VOIP);
    readonly Queue<float> said = [];
    readonly float[] frame = new float[FrameSize];
    readonly byte[] packet = new byte[1275];
    long nextFrame;
    int number;

    public void Add(ReadOnlySpan<float> samples)
    {
        lock (said)
            foreach (var sample in samples)
                said.Enqueue(sample);
    }

    public void Send(MultiPathService service)
    {
        var now = System.Environment.TickCount64;
        // After a pause at most 100 ms are made up: starting at now - 100, the loop sends up to 6
        // frames, the last one due now. Take comes second in the condition, so a frame that isn't
        // due stays queued.
        nextFrame = Math.Max(nextFrame, now - 5 * FrameTime);
        for (; nextFrame <= now && Take(); nextFrame += FrameTime)
            service.SendVoice(
                Rate,
                1,
                packet.AsSpan(0, encoder.Encode(frame, FrameSize, packet, packet.Length)).ToArray(),
                number++,
                false,
                (int)VoiceDataType.AfterFilter
            );
    }

    bool Take()
    {
        lock (said)
        {
            if (said.Count < FrameSize)
                return false;
            for (var i = 0; i < FrameSize; i++)
                frame[i] = said.Dequeue();
            return true;
        }
    }
}
