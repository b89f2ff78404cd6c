namespace Quorix.AudioStream;

/// Samples are interleaved; buffers that are too short are replaced by longer ones.
public interface IEncoder
{
    /// Gives the length of the packet.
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
    /// Gives how many samples there are now. Without a packet it guesses what a lost one held; a broken packet gives none.
    int Decode(byte[]? packet, ref float[] samples);
    bool ForwardErrorCorrection { get; }
}
