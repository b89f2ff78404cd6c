/*
 * Carries samples unpacked by copying the memory of the floats to bytes and back, so both ends
 * must have the same byte order. Neither class keeps state, and the encoder's setters ignore what
 * they are given.
 */
using System.Runtime.InteropServices;

namespace Quorix.AudioStream;

/// <summary>Samples as they are, four bytes each.</summary>
public sealed class EngineRawClipEncoder : IEncoder
{
    public int BlockSize => 1024;
    public int FrameSize => 60;
    public bool ForwardErrorCorrection
    {
        get => false;
        set { }
    }
    public int BitRate
    {
        get => 70000;
        set { }
    }

    public int Encode(float[] samples, ref byte[] packet)
    {
        var bytes = MemoryMarshal.AsBytes(samples.AsSpan());
        // Two samples need 8 bytes. A longer array is kept, so only the returned length tells
        // where the packet ends.
        if (packet.Length < bytes.Length)
            packet = new byte[bytes.Length];
        bytes.CopyTo(packet);
        return bytes.Length;
    }
}

public sealed class EngineRawClipDecoder : IDecoder
{
    public bool ForwardErrorCorrection => false;

    public int Decode(byte[]? packet, ref float[] samples)
    {
        // A null packet gives 0 samples, and leftover bytes are dropped: 10 bytes give 2 samples.
        var decoded = MemoryMarshal.Cast<byte, float>(packet);
        if (samples.Length < decoded.Length)
            samples = new float[decoded.Length];
        decoded.CopyTo(samples);
        return decoded.Length;
    }
}
