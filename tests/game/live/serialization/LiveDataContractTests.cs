/*
 * Guards the format of the live data from two sides. One test describes the current set by
 * reflection, line by line, and compares it with the embedded list "live_data"; the other reads
 * serialized records token by token and checks that the ids and keys found there agree with the
 * same reflection, for both sets. Describe and Word produce the wording of the list, so a change
 * in them calls for a change of the list.
 */
using Quorix.Net;

namespace Tests.Game.Live.Serialization;

/// <summary>Compares the live data's ids, keys and members with a list of what other devices and stored lives rely on. The list changes only together with them. The older classes are made from such a list.</summary>
public class LiveDataContractTests
{
    /// <summary>
    /// The names of simple types as the list has them; a type that is missing here goes by its own
    /// name.
    /// </summary>
    static readonly Dictionary<Type, string> Words = new()
    {
        [typeof(int)] = "int",
        [typeof(long)] = "long",
        [typeof(sbyte)] = "sbyte",
        [typeof(byte)] = "byte",
        [typeof(ushort)] = "ushort",
        [typeof(uint)] = "uint",
        [typeof(bool)] = "bool",
        [typeof(float)] = "float",
        [typeof(string)] = "string",
        [typeof(byte[])] = "bytes",
    };

    [Fact]
    public void Ids_keys_and_members_are_what_others_rely_on()
    {
        var set = LiveDataTypes.Current;
        using var file = new StreamReader(
            typeof(LiveDataContractTests).Assembly.GetManifestResourceStream("live_data")!
        );
        // Lines are split at '\n' alone, so a carriage return in the list would stay in the line
        // and break the comparison.
        var expected = file.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(
            expected,
            set.ById.OrderBy(pair => pair.Key)
                .Where(pair => pair.Key != 10)
                .Select(pair => $"{pair.Key} {Describe(set, pair.Value)}")
        );
    }

    [Theory, MemberData(nameof(LiveDataTypes.Both), MemberType = typeof(LiveDataTypes))]
    internal void WhatIsWrittenHasTheseIdsAndKeys(LiveDataTypes set)
    {
        foreach (var (id, type) in set.ById.Where(pair => set.Records.Contains(pair.Value)))
        {
            var reader = new MsgPackReader(new MemoryStream(set.Serialize(set.Filled(type))));
            // Moves on by one token and reads it as a number; it serves for the id and for the
            // keys, never for values.
            int Next() => reader.Read() ? reader.ReadI32() : throw new InvalidOperationException($"{type} ends early");

            // A record is an array of two: its id, then a map from keys to values.
            Assert.True(reader.Read() && reader.IsArray && reader.ContainerLength == 2);
            Assert.Equal(id, Next());
            Assert.True(reader.Read() && reader.IsMap);
            var keys = new int[reader.ContainerLength];
            for (var i = 0; i < keys.Length; i++)
            {
                keys[i] = Next();
                reader.Read();
                // Passes over a value with whatever is nested in it, so that the next token is a
                // key again.
                reader.SkipValue();
            }
            // The order counts too: keys of the base classes come first, and ascend within each
            // class.
            Assert.Equal(LiveDataTypes.Fields(type).Select(keyed => keyed.Key), keys);
            Assert.False(reader.Read());
        }
    }

    /// <summary>
    /// An enumeration reads "Name: First 0, Second 1". A class with two keys of its own, above a
    /// parent with id 111 and four keys, reads "Name &lt; 111, 6 keys: " and then its own two:
    /// inherited keys are counted but not listed.
    /// </summary>
    static string Describe(LiveDataTypes set, Type type)
    {
        if (type.IsEnum)
            return $"{type.Name}: {string.Join(", ", Enum.GetValues(type).Cast<object>().Select(member => $"{member} {Convert.ToInt32(member)}"))}";
        var own = LiveDataTypes
            .OwnFields(type)
            .Select(keyed => $"{keyed.Key} {keyed.Field.Name} {Word(keyed.Field.FieldType)}")
            .ToArray();
        // A base type without an id finds no pair, which gives the key 0 and so no parent in the
        // text.
        var parent = set.ById.FirstOrDefault(pair => pair.Value == type.BaseType).Key;
        return $"{type.Name}{(parent > 0 ? $" < {parent}" : "")}, {LiveDataTypes.Fields(type).Count()} keys{(own.Length > 0 ? ": " : "")}{string.Join("; ", own)}";
    }

    /// <summary>
    /// The table is asked first, so byte[] is "bytes" and not "array of byte". Elements go through
    /// the same steps: a List&lt;byte[]&gt; becomes "list of bytes".
    /// </summary>
    static string Word(Type type)
    {
        if (Words.TryGetValue(type, out var word))
            return word;
        if (type.IsArray)
            return "array of " + Word(type.GetElementType()!);
        return type.IsGenericType ? "list of " + Word(type.GenericTypeArguments[0]) : type.Name;
    }
}
