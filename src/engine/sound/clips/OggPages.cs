/*
 * Takes Ogg files apart into packets and builds them from packets. A page lists the lengths of its
 * segments, and a segment shorter than 255 bytes ends a packet; both directions rest on this rule.
 * Read carries a packet that runs over the end of a page into the next one, while Write puts only
 * whole packets into a page. Each written page is finished in memory first, because its checksum
 * covers the whole page and stands in its header.
 */
using System.Buffers.Binary;
using System.Text;

namespace Engine;

/// <summary>Ogg files with one stream: packets in pages, each page with a checksum and its granule position, the sample at which it ends.</summary>
public static class OggPages
{
    const int HeaderSize = 27,
        MaximumSegments = 255,
        SegmentSize = 255;
    static readonly uint[] Table = [.. Enumerable.Range(0, 256).Select(EntryOf)];

    /// <summary>The packets in their order, as parts of the file, and the granule position of the last page.</summary>
    internal static (List<ReadOnlyMemory<byte>> Packets, long End) Read(ReadOnlyMemory<byte> file)
    {
        var packets = new List<ReadOnlyMemory<byte>>();
        long end = 0;
        var split = new MemoryStream();
        // Stops without an error at the first place where no page begins. A packet still
        // unfinished there is dropped.
        while (file.Length >= HeaderSize && file.Span.StartsWith("OggS"u8))
        {
            int segments = file.Span[26],
                at = HeaderSize + segments;
            // A page on which no packet ends carries -1 as its position; the maximum passes over
            // it.
            end = Math.Max(end, BinaryPrimitives.ReadInt64LittleEndian(file.Span[6..]));
            var start = at;
            for (var i = 0; i < segments; i++)
            {
                int length = file.Span[HeaderSize + i];
                at += length;
                if (at > file.Length)
                    throw new InvalidDataException("the file ends within a page");
                // A full segment means that the packet goes on: 600 bytes come as 255, 255 and 90,
                // and 510 as 255, 255 and 0.
                if (length == SegmentSize)
                    continue;
                packets.Add(Whole(split, file[start..at]));
                start = at;
            }
            // Keeps the beginning of a packet that continues on the next page; writes nothing if
            // the last one ended here.
            split.Write(file[start..at].Span);
            file = file[at..];
        }
        return (packets, end);
    }

    /// <summary>Each packet comes with the granule position at its end. The first two are headers and get pages of their own.</summary>
    public static byte[] Write(IReadOnlyList<(byte[] Packet, long Place)> packets)
    {
        var file = new MemoryStream();
        var page = 0;
        for (var first = 0; first < packets.Count; )
        {
            int last = first,
                segments = 0;
            // For packets 0 and 1 the middle condition lets in just one packet; later pages take
            // as many as fit into 255 segments.
            while (
                last < packets.Count
                && (last == first || first > 1)
                && segments + Segments(packets[last].Packet) <= MaximumSegments
            )
                segments += Segments(packets[last++].Packet);
            // Not even one packet fitted: it has 65,025 bytes or more, which would need 256
            // segments.
            if (last == first)
                throw new ArgumentException("a packet is too long for a page");
            WritePage(file, packets, first, last, page++);
            first = last;
        }
        return file.ToArray();
    }

    /// <summary>
    /// A packet within one page stays a view of the file; only one that was split is copied
    /// together. Emptying `split` makes it ready for the next.
    /// </summary>
    static ReadOnlyMemory<byte> Whole(MemoryStream split, ReadOnlyMemory<byte> end)
    {
        if (split.Length == 0)
            return end;
        split.Write(end.Span);
        var whole = split.ToArray();
        split.SetLength(0);
        return whole;
    }

    /// <summary>
    /// The extra one is the short segment that ends the packet, empty if the length is a multiple
    /// of 255.
    /// </summary>
    static int Segments(byte[] packet) => packet.Length / SegmentSize + 1;

    static void WritePage(
        MemoryStream file,
        IReadOnlyList<(byte[] Packet, long Place)> packets,
        int first,
        int last,
        int number
    )
    {
        var page = new MemoryStream();
        var writer = new BinaryWriter(page, Encoding.ASCII);
        writer.Write("OggS"u8);
        writer.Write((byte)0);
        // 2 marks the first page and 4 the last; a file with a single packet has both, 6.
        writer.Write((byte)((first == 0 ? 2 : 0) | (last == packets.Count ? 4 : 0)));
        writer.Write(packets[last - 1].Place);
        writer.Write(1);
        writer.Write(number);
        // Room for the checksum, at byte 22. It must be zero while the sum is taken, and is filled
        // in afterwards.
        writer.Write(0);
        writer.Write((byte)Enumerable.Range(first, last - first).Sum(i => Segments(packets[i].Packet)));
        for (var i = first; i < last; i++)
        {
            for (var length = packets[i].Packet.Length; length >= SegmentSize; length -= SegmentSize)
                writer.Write((byte)SegmentSize);
            writer.Write((byte)(packets[i].Packet.Length % SegmentSize));
        }
        for (var i = first; i < last; i++)
            writer.Write(packets[i].Packet);
        writer.Flush();
        var bytes = page.ToArray();
        BinaryPrimitives.WriteUInt32LittleEndian(bytes.AsSpan(22), Checksum(bytes));
        file.Write(bytes);
    }

    /// <summary>
    /// CRC-32 as Ogg has it: highest bit first, starting at 0 and not inverted at the end, so the
    /// usual CRC-32 of zip files gives other values.
    /// </summary>
    static uint Checksum(byte[] page)
    {
        uint sum = 0;
        foreach (var value in page)
            sum = sum << 8 ^ Table[sum >> 24 ^ value];
        return sum;
    }

    /// <summary>
    /// The remainder for one byte. For 1, seven shifts bring the bit to the top and the eighth
    /// pushes it out, which leaves 0x04C11DB7.
    /// </summary>
    static uint EntryOf(int index)
    {
        var entry = (uint)index << 24;
        for (var bit = 0; bit < 8; bit++)
            entry = (entry & 0x80000000) != 0 ? entry << 1 ^ 0x04C11DB7 : entry << 1;
        return entry;
    }
}
