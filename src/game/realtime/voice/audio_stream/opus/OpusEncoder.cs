/*
 * Wraps a Concentus encoder for a fixed rate, channel count and frame length. The constructor
 * checks the length and works out the samples of a frame; Encode then takes one frame per call.
 * Packets pass through one shared buffer, so calls on an instance must not overlap.
 */
using Concentus;
using Concentus.Enums;

namespace Quorix.AudioStream.Opus;

/// <summary>Encodes samples as Opus packets. After `Dispose` every call is an error.</summary>
public sealed class OpusEncoder : IDisposable
{
    /// <summary>
    /// Bytes; the encoder is given this as the upper limit of a packet.
    /// </summary>
    const int s_MaxPacket = 4000;

    readonly byte[] m_Buffer = new byte[s_MaxPacket];
    readonly int m_FrameSamplesPerChannel;
    IOpusEncoder? m_Encoder;

    public OpusEncoder(int samplingRate, int channel, ApplicationType application, int frameSize)
    {
        if (!Enum.IsDefined((FrameSize)frameSize))
            throw new ArgumentOutOfRangeException(
                nameof(frameSize),
                "FrameSizeの値がFrameSizeで定義された値ではありません"
            );
        SamplingRate = samplingRate;
        Channel = channel;
        CurrentFrameSize = frameSize;
        // The cast keeps the number, so ApplicationType must use the same values as
        // OpusApplication. The same goes for Bandwidth and Signal below.
        m_Encoder = OpusCodecFactory.CreateEncoder(samplingRate, channel, (OpusApplication)application);
        // Multiplied before dividing, since whole numbers would turn 20 / 1000 into 0: 20 ms at
        // 48000 gives 960.
        m_FrameSamplesPerChannel = frameSize * samplingRate / 1000;
    }

    /// <summary>
    /// Settings and Encode go through here and throw after Dispose; the rate, channel count and
    /// frame sizes can still be read.
    /// </summary>
    IOpusEncoder Encoder => m_Encoder ?? throw new ObjectDisposedException(nameof(OpusEncoder));

    public int SamplingRate { get; }
    public int Channel { get; }

    /// <summary>Milliseconds.</summary>
    public int CurrentFrameSize { get; }

    /// <summary>Samples of a frame, over all channels.</summary>
    public int BlockSize => m_FrameSamplesPerChannel * Channel;

    public int Bitrate
    {
        get => Encoder.Bitrate;
        set => Encoder.Bitrate = value;
    }
    public Bandwidth MaxBandwidth
    {
        get => (Bandwidth)Encoder.MaxBandwidth;
        set => Encoder.MaxBandwidth = (OpusBandwidth)value;
    }
    public int Complexity
    {
        get => Encoder.Complexity;
        set => Encoder.Complexity = value;
    }
    public int PacketLossPerc
    {
        get => Encoder.PacketLossPercent;
        set => Encoder.PacketLossPercent = value;
    }
    public Signal Signal
    {
        get => (Signal)Encoder.SignalType;
        set => Encoder.SignalType = (OpusSignal)value;
    }
    public bool InbandFec
    {
        get => Encoder.UseInbandFEC;
        set => Encoder.UseInbandFEC = value;
    }
    public bool DtxEnabled
    {
        get => Encoder.UseDTX;
        set => Encoder.UseDTX = value;
    }

    /// <summary>Gives the length of the packet. An array that is too short is replaced.</summary>
    public int Encode(float[] samples, ref byte[] packet)
    {
        // The count is per channel although the array holds all channels: 20 ms of stereo at 48000
        // passes 960 and needs 1920 samples.
        var length = Encoder.Encode(samples, m_FrameSamplesPerChannel, m_Buffer, m_Buffer.Length);
        // A longer array is kept and its tail not cleared, so callers must go by the returned
        // length.
        if (packet.Length < length)
            packet = new byte[length];
        m_Buffer.AsSpan(0, length).CopyTo(packet);
        return length;
    }

    public void Dispose()
    {
        m_Encoder?.Dispose();
        m_Encoder = null;
    }
}
