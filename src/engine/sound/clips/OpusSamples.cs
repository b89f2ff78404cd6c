/*
 * Plays Opus packets from any place by keeping one decoded packet and the decoder's state. Read
 * turns a place in the clip into a packet and a place within it, and Decode brings that packet
 * into the buffer. Reading on in order costs one decoding per packet, a jump several. As the state
 * belongs to one reader, Open gives each its own instance over the same packets.
 */
using Concentus;
using Concentus.Structs;

namespace Engine;

/// <summary>Decoded packet by packet as they are read. After a jump it begins a few packets earlier, since a packet builds on those before it.</summary>
internal sealed class OpusSamples(ReadOnlyMemory<byte>[] packets, int channels, int skip) : ClipSamples
{
    const int WarmUpPackets = 10;

    /// <summary>
    /// Taken from the first packet and used for them all, so that a division finds the packet for a
    /// place.
    /// </summary>
    readonly int samplesInPacket = SamplesIn(packets);
    readonly float[] decoded = new float[SamplesIn(packets) * channels];
    IOpusDecoder? decoder;

    /// <summary>The packet that `decoded` holds.</summary>
    int present = -1;

    /// <summary>
    /// 1 for no packets keeps the division in Read from failing; Read then gives silence.
    /// </summary>
    static int SamplesIn(ReadOnlyMemory<byte>[] packets) =>
        packets.Length == 0 ? 1 : OpusPacketInfo.GetNumSamples(packets[0].Span, OpusFile.Rate);

    public override ClipSamples Open() => new OpusSamples(packets, channels, skip);

    public override void Read(int from, Span<float> into)
    {
        // The decoder's first `skip` samples aren't part of the clip. With a skip of 312 and
        // packets of 960, place 0 is sample 312 of packet 0, which supplies 648 samples before
        // packet 1 follows.
        from += skip;
        while (into.Length > 0)
        {
            int packet = from / samplesInPacket,
                at = from % samplesInPacket;
            if (packet >= packets.Length)
            {
                into.Clear();
                return;
            }
            Decode(packet);
            var length = Math.Min(into.Length, (samplesInPacket - at) * channels);
            decoded.AsSpan(at * channels, length).CopyTo(into);
            into = into[length..];
            from += length / channels;
        }
    }

    void Decode(int packet)
    {
        if (packet == present)
            return;
        decoder ??= OpusCodecFactory.CreateDecoder(OpusFile.Rate, channels);
        // Anything but the next packet is a jump. For packet 50 `present` becomes 39, so 40 to 49
        // only warm the decoder up; for packet 4 decoding begins at 0. Each packet overwrites the
        // one before, and the wanted one remains.
        if (packet != present + 1)
        {
            decoder.ResetState();
            present = Math.Max(packet - WarmUpPackets, 0) - 1;
        }
        while (present < packet)
            decoder.Decode(packets[++present].Span, decoded, samplesInPacket);
    }
}
