namespace Quorix.AudioStream;

/// Samples are interleaved; buffers that are too short are replaced by longer ones.
public interface IEncoder
{
    /// The length of the packet.
    int Encode(float[] samples, ref byte[] packet);

    /// Samples of a frame, over all channels.
    int BlockSize { get; }

    /// Milliseconds.
    int FrameSize { get; }
    bool ForwardErrorCorrection { get; set; }
    int BitRate { get; set; }
}

public interface IDecoder
{
    /// How many samples there are now; without a packet, what may have been in a lost one. A broken packet gives none.
    int Decode(byte[]? packet, ref float[] samples);
    bool ForwardErrorCorrection { get; }
}
