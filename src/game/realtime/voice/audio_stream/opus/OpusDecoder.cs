using Concentus;

namespace Quorix.AudioStream.Opus;

/// <summary>Decodes Opus packets. After `Dispose` every call is an error.</summary>
public sealed class OpusDecoder(int samplingRate, int channel, int frameSize) : IDisposable
{
    IOpusDecoder? m_Decoder = OpusCodecFactory.CreateDecoder(samplingRate, channel);

    /// <summary>Samples of a frame, over all channels: so many must fit into the output.</summary>
    public int BlockSize { get; } = channel * (frameSize * samplingRate / 1000);

    /// <summary>How many samples there are, over all channels: none in a broken packet. Without a packet it guesses what a lost one held.</summary>
    public int Decode(byte[]? packet, float[] samples)
    {
        var decoder = m_Decoder ?? throw new ObjectDisposedException(nameof(OpusDecoder));
        if (samples.Length < BlockSize)
            throw new ArgumentException($"a frame has {BlockSize} samples, there is room for {samples.Length}");
        try
        {
            return decoder.Decode(packet, samples, BlockSize / channel, decode_fec: false) * channel;
        }
        catch (OpusException)
        {
            return 0;
        }
    }

    public void Dispose()
    {
        m_Decoder?.Dispose();
        m_Decoder = null;
    }
}
