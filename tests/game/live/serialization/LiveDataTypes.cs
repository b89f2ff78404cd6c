/*
 * Gathers by reflection the types that carry a live data mark, once for the current and once for
 * the old serializer, and makes and prints samples of them. The constructor finds the types by
 * their marks, and the two static sets differ only in the mark they look for and the serializer
 * they call. Filled builds a sample through Value, and Text turns any value into a string for
 * comparison. Both go through Fields, so they cover exactly the fields that have a key.
 */
using System.Collections;
using System.Reflection;
using Brevant.Live;
using Quorix.Pelloma;
using Quorix.Sync;

namespace Tests.Game.Live.Serialization;

/// <summary>All types of a set, seen by reflection, with samples of each.</summary>
sealed class LiveDataTypes
{
    public static readonly LiveDataTypes Current = new(
        "live_data",
        mark => (mark as LiveDataAttribute)?.Id,
        StaticSerializer.Serialize,
        StaticSerializer.Deserialize
    );
    public static readonly LiveDataTypes Old = new(
        "old_live_data",
        mark => (mark as OldLiveDataAttribute)?.Id,
        OldStaticSerializer.Serialize,
        OldStaticSerializer.Deserialize
    );

    LiveDataTypes(
        string name,
        Func<Attribute, int?> getId,
        Func<object, byte[]> serialize,
        Func<byte[], object?> deserialize
    )
    {
        Name = name;
        Serialize = serialize;
        Deserialize = deserialize;
        // Both sets search the same assembly; getId gives null for a foreign mark and so sorts it
        // out. Marks inherited from a base class don't count.
        var marked =
            from type in typeof(LiveDataAttribute).Assembly.GetTypes()
            from mark in type.GetCustomAttributes(false).OfType<Attribute>()
            where getId(mark) is not null
            select (getId(mark), type);
        // Two types with the same id make this throw, so ids are unique within a set.
        ById = marked.ToDictionary(pair => pair.Item1!.Value, pair => pair.type);
        // Enumerations and abstract classes have ids too, but no samples of their own.
        Records = [.. ById.Values.Where(type => type is { IsClass: true, IsAbstract: false })];
    }

    public static TheoryData<LiveDataTypes> Both => [Current, Old];

    public string Name { get; }
    public Func<object, byte[]> Serialize { get; }
    public Func<byte[], object?> Deserialize { get; }
    public Dictionary<int, Type> ById { get; }
    public Type[] Records { get; }

    public override string ToString() => Name;

    /// <summary>The fields that travel, the bases' first.</summary>
    public static IEnumerable<(int Key, FieldInfo Field)> Fields(Type type) =>
        type == typeof(object) ? [] : Fields(type.BaseType!).Concat(OwnFields(type));

    /// <summary>
    /// Fields without a key get -1 and are dropped. Only the class's own fields are taken, since
    /// Fields adds those of the bases and would otherwise list them twice.
    /// </summary>
    public static IEnumerable<(int Key, FieldInfo Field)> OwnFields(Type type) =>
        type.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
            .Select(field => (field.GetCustomAttribute<KeyAttribute>()?.Key ?? -1, field))
            .Where(keyed => keyed.Item1 >= 0)
            .OrderBy(keyed => keyed.Item1);

    /// <summary>Creates an object with a different value in every field, also in those of the records inside.</summary>
    public object Filled(Type type)
    {
        var seed = 0;
        return Value(type, ref seed);
    }

    /// <summary>
    /// The seed is shared by the whole sample and grows with each value, nested ones included: the
    /// record itself takes 1, so an int in its first field gets 2 + 27 = 29. Record types must not
    /// contain each other in a circle, or this never ends.
    /// </summary>
    object Value(Type type, ref int seed)
    {
        seed++;
        if (type.IsEnum)
            return Enum.GetValues(type).GetValue(seed % Enum.GetValues(type).Length)!;
        if (type == typeof(string))
            return $"文字{seed}";
        if (type == typeof(bool))
            return true;
        // Above 40 bits, so the value can't come back whole through a 32-bit number. It must stand
        // before the case for primitive types, which would catch long as well.
        if (type == typeof(long))
            return (1L << 40) + seed;
        if (type == typeof(Identifier))
            return new Identifier([.. Enumerable.Repeat((byte)seed, 16)]);
        // Gives 27 to 126, which fits even an sbyte.
        if (type.IsPrimitive)
            return Convert.ChangeType(seed % 100 + 27, type);
        if (type.IsArray || type.IsGenericType)
        {
            var element = type.GetElementType() ?? type.GenericTypeArguments[0];
            var items = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(element))!;
            for (var i = 0; i < 3; i++)
                items.Add(Value(element, ref seed));
            return type.IsArray ? items.GetType().GetMethod("ToArray")!.Invoke(items, null)! : items;
        }
        // For an abstract type the first concrete record that fits it is used; there must be one.
        var record = Activator.CreateInstance(type.IsAbstract ? Records.First(type.IsAssignableFrom) : type)!;
        foreach (var (_, field) in Fields(record.GetType()))
            field.SetValue(record, Value(field.FieldType, ref seed));
        return record;
    }

    /// <summary>All that there is in it, to compare.</summary>
    public static string Text(object? value) =>
        value switch
        {
            null => "null",
            string text => $"\"{text}\"",
            IEnumerable items => $"[{string.Join(", ", items.Cast<object?>().Select(Text))}]",
            _ when value.GetType().IsClass =>
                $"{value.GetType().Name}({string.Join(", ", Fields(value.GetType()).Select(keyed => $"{keyed.Key}: {Text(keyed.Field.GetValue(value))}"))})",
            _ => value.ToString()!,
        };
}
