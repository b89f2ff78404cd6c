/*
 * Passes calls on to the one installed serializer, and adds overloads for byte arrays and a size
 * measurement. Those overloads use a new stream per call, while GetSerializedSize reuses one
 * static stream and writer under a lock.
 */
using Quorix.Net;

namespace Quorix.Pelloma;

/// <summary>The serializer of the live media library. Call `Install` first. Thread-safe.</summary>
public static class Serializer
{
    static readonly ByteStream s_Stream = new();
    static readonly MsgPackWriter s_Writer = new(s_Stream);
    static readonly Lock s_StreamLock = new();
    static ISerializer? s_Impl;

    /// <summary>
    /// Each call reads the field through here, so a missing Install fails with a clear message
    /// instead of a null reference.
    /// </summary>
    static ISerializer Impl =>
        s_Impl ?? throw new InvalidOperationException("no serializer: call Serializer.Install first");

    /// <summary>
    /// A later call replaces the serializer for all calls that follow.
    /// </summary>
    public static void Install<T>()
        where T : ISerializer, new() => s_Impl = new T();

    public static void Serialize(Stream stream, object obj) => Impl.Serialize(stream, obj);

    public static void Serialize(MsgPackWriter writer, object obj) => Impl.Serialize(writer, obj);

    public static byte[] Serialize(object obj, int capacity = 0)
    {
        using var stream = new ByteStream(capacity);
        Impl.Serialize(stream, obj);
        return stream.ToArray();
    }

    public static object? Deserialize(Stream stream) => Impl.Deserialize(stream);

    public static object? Deserialize(MsgPackReader reader) => Impl.Deserialize(reader);

    public static object? Deserialize(byte[] bytes)
    {
        using var stream = new ByteStream(bytes);
        return Impl.Deserialize(stream);
    }

    /// <summary>How many bytes the object takes.</summary>
    public static int GetSerializedSize(object obj)
    {
        lock (s_StreamLock)
        {
            // Rewinding makes the final position the size of this object alone: after one of 100
            // bytes, one of 30 ends at 30, and the old bytes behind it don't count.
            s_Stream.Position = 0;
            Impl.Serialize(s_Writer, obj);
            return (int)s_Stream.Position;
        }
    }
}
