/*
 * Handles nullable values, arrays, lists and dictionaries by passing each element to the handler
 * of its own type. Writing puts the count first and then the elements; reading takes the count,
 * then a marker and a value for each element. The element handlers are fetched in the
 * constructors, so nested collections have their whole chain built at once, and a handler set
 * later for an element type doesn't reach them.
 */
using System.Collections;

namespace Tidewell.Serialization.MessagePack;

public sealed class DynamicNullableHandler<T>(SerializationContext context) : TypeHandler<T?>
    where T : struct
{
    readonly TypeHandler<T> values = context.TypeHandlers.Get<T>();

    /// <summary>
    /// Nil must be caught here: IntegerHandler, for one, would turn it into 0, and a missing int?
    /// could no longer be told from a zero.
    /// </summary>
    public override T? Read(Format format, FormatReader reader) => format.IsNil ? null : values.Read(format, reader);

    public override void Write(T? value, FormatWriter writer)
    {
        if (value is { } present)
            values.Write(present, writer);
        else
            writer.WriteNil();
    }
}

public sealed class DynamicArrayHandler<T>(SerializationContext context) : TypeHandler<T[]?>
{
    readonly TypeHandler<T> elements = context.TypeHandlers.Get<T>();

    public override void Write(T[]? value, FormatWriter writer)
    {
        if (value is null)
        {
            writer.WriteNil();
            return;
        }
        writer.WriteArrayHeader(value.Length);
        foreach (var element in value)
            elements.Write(element, writer);
    }

    public override T[]? Read(Format format, FormatReader reader)
    {
        if (format.IsNil)
            return context.ArrayOptions.NullAsEmptyOnUnpack ? [] : null;
        if (!format.IsArrayFamily)
            throw Undefined(format, reader);
        var value = new T[reader.ReadArrayLength(format)];
        // `Leave` is skipped when an element throws. MessagePackFormatter makes a new reader for
        // each call, so the unbalanced one isn't used for the next value.
        reader.Enter();
        for (var i = 0; i < value.Length; i++)
            value[i] = elements.Read(reader.ReadFormat(), reader);
        reader.Leave();
        return value;
    }
}

/// <summary>Always read as a plain `List`.</summary>
public sealed class DynamicListHandler<TList, T>(SerializationContext context) : TypeHandler<TList?>
    where TList : IList
{
    readonly TypeHandler<T> elements = context.TypeHandlers.Get<T>();

    public override void Write(TList? value, FormatWriter writer)
    {
        if (value is null)
        {
            writer.WriteNil();
            return;
        }
        writer.WriteArrayHeader(value.Count);
        // Enumerating as IEnumerable<T> gives typed elements; through IList each one would come as
        // an object and need a cast.
        foreach (var element in (IEnumerable<T>)value)
            elements.Write(element, writer);
    }

    public override TList? Read(Format format, FormatReader reader)
    {
        if (format.IsNil && !context.ArrayOptions.NullAsEmptyOnUnpack)
            return default;
        if (!format.IsNil && !format.IsArrayFamily)
            throw Undefined(format, reader);
        // Nil gets this far only if it is to be read as empty, so this relies on `ReadArrayLength`
        // giving 0 for it.
        var count = reader.ReadArrayLength(format);
        var value = new List<T>(count);
        reader.Enter();
        for (var i = 0; i < count; i++)
            value.Add(elements.Read(reader.ReadFormat(), reader));
        reader.Leave();
        // The way through object is needed because the compiler knows no conversion from List<T>
        // to TList. At run time it holds only where a List<T> can be assigned to TList.
        return (TList)(object)value;
    }
}

/// <summary>Nil is read as an empty one. A key that comes twice is an error.</summary>
public sealed class DynamicDictionaryHandler<TDictionary, TKey, TValue>(SerializationContext context)
    : TypeHandler<TDictionary?>
    where TDictionary : class, IDictionary, new()
    where TKey : notnull
{
    readonly TypeHandler<TKey> keys = context.TypeHandlers.Get<TKey>();
    readonly TypeHandler<TValue> values = context.TypeHandlers.Get<TValue>();

    public override void Write(TDictionary? value, FormatWriter writer)
    {
        if (value is null)
        {
            writer.WriteNil();
            return;
        }
        writer.WriteMapHeader(value.Count);
        foreach (var (key, entry) in (IEnumerable<KeyValuePair<TKey, TValue>>)value)
        {
            keys.Write(key, writer);
            values.Write(entry, writer);
        }
    }

    public override TDictionary Read(Format format, FormatReader reader)
    {
        var value = new TDictionary();
        // Unlike arrays and lists, this doesn't depend on `NullAsEmptyOnUnpack`.
        if (format.IsNil)
            return value;
        var count = reader.ReadMapLength(format);
        reader.Enter();
        for (var i = 0; i < count; i++)
        {
            // Key and value alternate in the stream, so the key must be read completely before the
            // marker of its value.
            var key = keys.Read(reader.ReadFormat(), reader);
            value.Add(key, values.Read(reader.ReadFormat(), reader));
        }
        reader.Leave();
        return value;
    }
}
