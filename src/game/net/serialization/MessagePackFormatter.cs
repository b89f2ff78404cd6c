using Quorix;

namespace Tidewell.Serialization.MessagePack;

/// <summary>Turns records into MessagePack and back. Fields go by name; see `MapOptions`. What can't be read is an error, never a half-filled record.</summary>
public sealed class MessagePackFormatter(SerializationContext? context = null)
{
    const int LargestSpare = 1 << 20;

    [ThreadStatic]
    static ByteStream? spareStream;

    public SerializationContext Context { get; set; } = context ?? SerializationContext.Default;

    /// <summary>Writes a value of type T: of a derived record only T's fields.</summary>
    public byte[] Serialize<T>(T obj)
    {
        var stream = TakeStream();
        Context.TypeHandlers.Get<T>().Write(obj, new FormatWriter(stream));
        return Finish(stream);
    }

    public byte[] Serialize(Type type, object? obj)
    {
        var stream = TakeStream();
        Serialize(stream, type, obj);
        return Finish(stream);
    }

    /// <summary>Writes all fields of the record's real type, not only those of T.</summary>
    public void Serialize<T>(Stream stream, T obj) => Serialize(stream, obj?.GetType() ?? typeof(T), obj);

    public void Serialize(Stream stream, Type type, object? obj) =>
        Context.TypeHandlers.Get(type).Write(obj, new FormatWriter(stream));

    /// <summary>Returns the default value for no bytes. Ignores bytes after the first value.</summary>
    public T? Deserialize<T>(byte[]? bytes) =>
        bytes is { Length: > 0 } ? Deserialize<T>(new ByteStream(bytes)) : default;

    public object? Deserialize(Type type, byte[]? bytes) =>
        bytes is { Length: > 0 } ? Deserialize(type, new ByteStream(bytes)) : null;

    public T? Deserialize<T>(Stream stream)
    {
        var reader = new FormatReader(stream);
        try
        {
            return Context.TypeHandlers.Get<T>().Read(reader.ReadFormat(), reader);
        }
        catch (FormatException error)
        {
            Explain(error, stream);
            throw;
        }
    }

    public object? Deserialize(Type type, Stream stream)
    {
        var reader = new FormatReader(stream);
        try
        {
            return Context.TypeHandlers.Get(type).Read(reader.ReadFormat(), reader);
        }
        catch (FormatException error)
        {
            Explain(error, stream);
            throw;
        }
    }

    /// <summary>Returns readable text, or null for no bytes.</summary>
    public string? AsJson(byte[]? data) => data is { Length: > 0 } ? AsJson(new ByteStream(data)) : null;

    public string AsJson(Stream stream) => JsonConverter.Encode(stream, Context);

    // Each thread keeps one stream, unless it grew large. A record's callback that serializes meanwhile gets another.
    static ByteStream TakeStream()
    {
        var stream = spareStream ?? new ByteStream();
        spareStream = null;
        return stream;
    }

    static byte[] Finish(ByteStream stream)
    {
        var bytes = stream.ToArray();
        stream.SetLength(0);
        if (bytes.Length <= LargestSpare)
            spareStream = stream;
        return bytes;
    }

    // The message as text helps more than the marker that was wrong.
    static void Explain(FormatException error, Stream stream)
    {
        if (!stream.CanSeek)
            return;
        var failedAt = stream.Position;
        stream.Position = 0;
        try
        {
            error.Source = JsonConverter.Encode(stream, SerializationContext.Default);
        }
        catch (Exception unreadable)
        {
            error.Source = unreadable.Source;
        }
        stream.Position = failedAt;
    }
}
