namespace Quorix.AudioStream;

/// <summary>Samples are interleaved; buffers that are too short are replaced by longer ones.</summary>
public interface IEncoder
{
    /// <summary>Gives the length of the packet.</summary>
    int Encode(float[] samples, ref byte[] packet);

    /// <summary>Samples of a frame, over all channels.</summary>
    int BlockSize { get; }

    /// <summary>Milliseconds.</summary>
    int FrameSize { get; }
    bool ForwardErrorCorrection { get; set; }
    int BitRate { get; set; }
}

public interface IDecoder
{
    /// <summary>Gives how many samples there are now. Without a packet it guesses what a lost one held; a broken packet gives none.</summary>
    int Decode(byte[]? packet, ref float[] samples);
    bool ForwardErrorCorrection { get; }
}
