/*
 * Writes a record as a map of its fields and fills a new record from such a map. MapDefinition
 * supplies the fields and the callbacks that run before and after either direction. Writing
 * announces the number of fields and then writes keys and values in the definition's order.
 * Reading looks up a field for each key with `FindField`, and either lets that field read the
 * value or skips it.
 */
using System.Reflection;

namespace Tidewell.Serialization.MessagePack;

/// <summary>Records as maps from the names of their fields to the values. A field whose key doesn't come keeps what the constructor gave it.</summary>
public sealed class DynamicMapHandler<T>(SerializationContext context) : TypeHandler<T?>
{
    // Made on first use, since records may hold records of their own kind.
    readonly Lazy<MapDefinition<T>> lazyDefinition = new(() => new MapDefinition<T>(context));

    public override void Write(T? value, FormatWriter writer)
    {
        if (value is null)
        {
            writer.WriteNil();
            return;
        }
        var definition = lazyDefinition.Value;
        var ignoreNull = context.MapOptions.IgnoreNullOnPack;
        InvokeCallbacks(definition.OnSerializing, ref value);
        // Counted after the callbacks, since they may set fields to null or fill them.
        writer.WriteMapHeader(DetermineSize(ref value, definition, ignoreNull));
        foreach (var field in definition.Fields)
        {
            // Must be the same test as in `DetermineSize`. If they differed, the header would
            // announce more or fewer entries than follow, and the reader would lose its place.
            if (ignoreNull && field.CanBeNull && field.IsNull(ref value))
                continue;
            writer.WriteRaw(field.PackedKey);
            field.Write(ref value, writer);
        }
        InvokeCallbacks(definition.OnSerialized, ref value);
    }

    public override T? Read(Format format, FormatReader reader)
    {
        if (format.IsNil)
            return default;
        // The deserializing callbacks don't run for such a record.
        if (format.IsEmptyArray && context.MapOptions.AllowEmptyArrayOnUnpack)
            return Activator.CreateInstance<T>();
        if (!format.IsMapFamily)
            throw Undefined(format, reader);

        var definition = lazyDefinition.Value;
        var value = Activator.CreateInstance<T>();
        InvokeCallbacks(definition.OnDeserializing, ref value);
        var next = 0;
        var count = reader.ReadMapLength(format);
        reader.Enter();
        for (var i = 0; i < count; i++)
        {
            // An unknown key still has a value behind it. Without `Skip` the next round would take
            // that value for a key.
            if (FindField(definition, reader, ref next) is { } field)
                field.Read(ref value, reader);
            else
                reader.Skip();
        }
        reader.Leave();
        InvokeCallbacks(definition.OnDeserialized, ref value);
        return value;
    }

    static int DetermineSize(ref T value, MapDefinition<T> definition, bool ignoreNull)
    {
        var size = definition.Fields.Length;
        if (!ignoreNull)
            return size;
        foreach (var field in definition.Fields)
            if (field.CanBeNull && field.IsNull(ref value))
                size--;
        return size;
    }

    // Writers keep the order of the fields, so the key is nearly always that of one of the next fields. Others are found by their name, which takes longer.
    MapField<T>? FindField(MapDefinition<T> definition, FormatReader reader, ref int next)
    {
        var format = reader.ReadFormat();
        if (!format.IsStringFamily)
            throw Undefined(format, reader);
        var key = reader.ReadTextBytes(format);
        var fields = definition.Fields;
        // With fields A, B, C and keys A, C, B: A sets `next` to 1, C is found at 2 and sets it to
        // 3. B then finds nothing here, is looked up by name, and leaves `next` at 3.
        for (var i = next; i < fields.Length; i++)
        {
            // Fields whose `KeyComesBack` is false are left to the lookup by name, even if their
            // key is equal.
            if (!fields[i].KeyComesBack || !key.SequenceEqual(fields[i].Key))
                continue;
            next = i + 1;
            return fields[i];
        }

        var name = context.MapOptions.NamingStrategy.OnUnpack(System.Text.Encoding.UTF8.GetString(key));
        // If the name isn't found, `field` is null, which tells `Read` to skip the value.
        if (definition.FieldsByName.TryGetValue(name, out var field) || context.MapOptions.IgnoreUnknownFieldOnUnpack)
            return field;
        throw new MissingFieldException($"{name} does not exist for type: {typeof(T).FullName}");
    }

    static void InvokeCallbacks(MethodInfo[] methods, ref T value)
    {
        if (methods.Length == 0)
            return;
        // For a struct, the methods change this one box, so it must be copied back afterwards or
        // their changes would be lost. When writing, they reach the written data but not the
        // caller's own struct. For a class the box is just the reference. An exception from a
        // callback arrives as itself, not wrapped in a TargetInvocationException.
        object boxed = value!;
        foreach (var method in methods)
            method.Invoke(boxed, BindingFlags.DoNotWrapExceptions, null, null, null);
        value = (T)boxed;
    }
}
