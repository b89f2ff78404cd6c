/*
 * Turns samples into an Ogg Opus file and such a file into a clip. Write encodes frames of 20 ms
 * and has OggPages pack them behind two header packets. Read checks the first header and hands the
 * sound packets, still encoded, to OpusSamples, which decodes them during playback. The encoder's
 * delay is written into the header as a number of samples to skip, and Read takes it off the
 * length again.
 */
using System.Buffers.Binary;
using System.Text;
using Concentus;
using Concentus.Enums;

namespace Engine;

/// <summary>Ogg Opus: long sounds in little room. Always 48,000 samples a second.</summary>
public static class OpusFile
{
    internal const int Rate = 48000;
    /// <summary>
    /// 960 samples for each channel.
    /// </summary>
    const int FrameSize = Rate / 50,
        MostBytes = 4000;

    /// <summary>Interleaved samples at 48,000 a second.</summary>
    public static byte[] Write(ReadOnlySpan<float> samples, int channels, int bitsPerSecond)
    {
        using var encoder = OpusCodecFactory.CreateEncoder(Rate, channels, OpusApplication.OPUS_APPLICATION_AUDIO);
        encoder.Bitrate = bitsPerSecond;
        int skip = encoder.Lookahead,
            count = samples.Length / channels;
        var packets = new List<(byte[], long)> { (Head(channels, skip), 0), (Tags(), 0) };
        var frame = new float[FrameSize * channels];
        var packet = new byte[MostBytes];
        // Runs `skip` samples past the end, with silence, because the encoder gives its sound back
        // that much later and the tail would be lost.
        for (var at = 0; at < count + skip; at += FrameSize)
        {
            var rest = samples[Math.Min(at * channels, samples.Length)..];
            // The frame is used again, so the last, partly filled one would otherwise end with old
            // sound.
            Array.Clear(frame);
            rest[..Math.Min(rest.Length, frame.Length)].CopyTo(frame);
            var length = encoder.Encode(frame, FrameSize, packet, packet.Length);
            // The range copies the bytes out of the shared buffer. The last place is cut to the
            // true end: with 1,000 samples and a skip of 312 the places are 960 and 1,312, from
            // which Read gets 1,000 again.
            packets.Add((packet[..length], Math.Min(at + FrameSize, count + skip)));
        }
        return OggPages.Write(packets);
    }

    /// <summary>The packets as they are, 20 ms each, for whoever sends them on.</summary>
    public static IReadOnlyList<ReadOnlyMemory<byte>> Packets(ReadOnlyMemory<byte> file) =>
        OggPages.Read(file).Packets[2..];

    /// <summary>The path names the file in errors.</summary>
    public static AudioClip Read(string path, ReadOnlyMemory<byte> file)
    {
        var (packets, end) = OggPages.Read(file);
        // 19 bytes is the size of the header that Head writes, and the fields read below lie
        // within it. The second packet, the tags, only has to be there.
        if (packets.Count < 2 || !packets[0].Span.StartsWith("OpusHead"u8) || packets[0].Length < 19)
            throw new InvalidDataException($"{path}.opus is no Ogg Opus file");
        int channels = packets[0].Span[9],
            skip = BinaryPrimitives.ReadUInt16LittleEndian(packets[0].Span[10..]);
        if (channels is not (1 or 2))
            throw new InvalidDataException($"{path}.opus has {channels} channels: one or two can be read");
        return new AudioClip((int)(end - skip), channels, Rate, new OpusSamples([.. packets.Skip(2)], channels, skip));
    }

    /// <summary>
    /// Fields in the order that Read expects: channels at byte 9, the skip at 10. The last two say
    /// no change of volume, and the plain layout for one or two channels.
    /// </summary>
    static byte[] Head(int channels, int skip)
    {
        var head = new MemoryStream();
        var writer = new BinaryWriter(head);
        writer.Write("OpusHead"u8);
        writer.Write((byte)1);
        writer.Write((byte)channels);
        writer.Write((ushort)skip);
        writer.Write(Rate);
        writer.Write((short)0);
        writer.Write((byte)0);
        return head.ToArray();
    }

    /// <summary>
    /// No maker's name and no entries. The packet is needed all the same, since readers take the
    /// sound to begin with the third.
    /// </summary>
    static byte[] Tags()
    {
        var tags = new MemoryStream();
        var writer = new BinaryWriter(tags, Encoding.UTF8);
        writer.Write("OpusTags"u8);
        writer.Write(0);
        writer.Write(0);
        return tags.ToArray();
    }
}
