/*
 * Fits the Opus encoder to IEncoder. The properties read from the inner encoder, which Setup
 * replaces; only Setup's arguments carry over, so error correction must be switched on again
 * afterwards.
 */
namespace Quorix.AudioStream;

public sealed class OpusEncoder : IEncoder, IDisposable
{
    const int ExpectedLoss = 40;

    Opus.OpusEncoder m_Encoder;

    public OpusEncoder(SamplingRate samplingRate, Channel channel, int frameSize, int bitRate) =>
        Setup(samplingRate, channel, frameSize, bitRate);

    public int BlockSize => m_Encoder.BlockSize;
    public int FrameSize => m_Encoder.CurrentFrameSize;
    public SamplingRate SamplingRate => (SamplingRate)m_Encoder.SamplingRate;
    public Channel Channel => (Channel)m_Encoder.Channel;
    public int BitRate
    {
        get => m_Encoder.Bitrate;
        set => m_Encoder.Bitrate = value;
    }

    /// <summary>Lets a decoder restore many lost packets, at the cost of high frequencies.</summary>
    public bool ForwardErrorCorrection
    {
        get => m_Encoder.InbandFec;
        set
        {
            m_Encoder.InbandFec = value;
            // Opus adds recovery data only when it expects loss, so the flag alone would do
            // nothing; the figure is a percentage.
            m_Encoder.PacketLossPerc = value ? ExpectedLoss : 0;
            m_Encoder.MaxBandwidth = value ? Opus.Bandwidth.Wideband : Opus.Bandwidth.Fullband;
        }
    }

    /// <summary>Begins anew, with sound of another form.</summary>
    public void Setup(SamplingRate samplingRate, Channel channel, int frameSize, int bitRate)
    {
        // Null only when the constructor calls, before there is an encoder.
        m_Encoder?.Dispose();
        m_Encoder = new Opus.OpusEncoder((int)samplingRate, (int)channel, Opus.ApplicationType.Audio, frameSize)
        {
            Bitrate = bitRate,
        };
    }

    public int Encode(float[] samples, ref byte[] packet) => m_Encoder.Encode(samples, ref packet);

    public void Dispose() => m_Encoder.Dispose();
}
