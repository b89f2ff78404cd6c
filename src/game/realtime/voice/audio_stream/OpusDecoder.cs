/*
 * Fits the Opus decoder to IDecoder and lets Setup replace it when the form of the sound changes.
 * After Dispose, Decode gives 0 instead of throwing, and Setup makes the object usable again.
 */
namespace Quorix.AudioStream;

public sealed class OpusDecoder : IDecoder, IDisposable
{
    Opus.OpusDecoder? m_Decoder;

    public OpusDecoder(SamplingRate samplingRate, Channel channel, int frameSize, bool useFEC) =>
        Setup(samplingRate, channel, frameSize, useFEC);

    public SamplingRate SamplingRate { get; private set; }
    public Channel Channel { get; private set; }
    public bool ForwardErrorCorrection { get; private set; }

    /// <summary>Begins anew, with sound of another form.</summary>
    public void Setup(SamplingRate samplingRate, Channel channel, int frameSize, bool useFEC)
    {
        m_Decoder?.Dispose();
        SamplingRate = samplingRate;
        Channel = channel;
        ForwardErrorCorrection = useFEC;
        m_Decoder = new Opus.OpusDecoder((int)samplingRate, (int)channel, frameSize);
    }

    /// <summary>
    /// A null packet is passed on, so that the inner decoder can guess the lost frame.
    /// </summary>
    public int Decode(byte[]? packet, ref float[] samples) => m_Decoder?.Decode(packet, samples) ?? 0;

    public void Dispose()
    {
        m_Decoder?.Dispose();
        m_Decoder = null;
    }
}
