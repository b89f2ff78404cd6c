/*
 * Stores a version string as a four-byte little-endian byte count and then its UTF-8 text, so "2"
 * becomes the bytes 01 00 00 00 32.
 */
using System.Buffers.Binary;
using System.Text;

namespace Quorix.Pelloma.Streaming;

/// <summary>Reads the version string at the beginning of a live's files, which follows its length.</summary>
public static class ArchiveMetaData
{
    public const string Version = "2";

    public static void Write(Stream stream, string version)
    {
        var bytes = new byte[sizeof(int) + Encoding.UTF8.GetByteCount(version)];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, bytes.Length - sizeof(int));
        Encoding.UTF8.GetBytes(version, bytes.AsSpan(sizeof(int)));
        stream.Write(bytes);
    }

    public static string Read(Stream stream)
    {
        Span<byte> length = stackalloc byte[sizeof(int)];
        stream.ReadExactly(length);
        var count = BinaryPrimitives.ReadInt32LittleEndian(length);
        // A damaged count is caught before an array of that size is allocated. The check needs a
        // stream that supports Length and Position.
        if (count < 0 || count > stream.Length - stream.Position)
            throw new InvalidDataException($"a version of {count} bytes");
        var text = new byte[count];
        stream.ReadExactly(text);
        return Encoding.UTF8.GetString(text);
    }
}
