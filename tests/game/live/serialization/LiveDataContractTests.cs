using Brevant.Live;
using Quorix.Net;

namespace Tests.Game.Live.Serialization;

/// `live_data.txt` has what other devices and stored lives rely on. It changes only together with them.
public class LiveDataContractTests
{
    static readonly Dictionary<Type, string> Words = new()
    {
        [typeof(int)] = "int", [typeof(long)] = "long", [typeof(sbyte)] = "sbyte", [typeof(byte)] = "byte", [typeof(ushort)] = "ushort", [typeof(uint)] = "uint",
        [typeof(bool)] = "bool", [typeof(float)] = "float", [typeof(string)] = "string", [typeof(byte[])] = "bytes",
    };

    [Fact]
    public void IdsKeysAndMembersAreWhatOthersRelyOn()
    {
        using var file = new StreamReader(typeof(LiveDataContractTests).Assembly.GetManifestResourceStream("live_data")!);
        var expected = file.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(expected, LiveDataTypes.ById.OrderBy(pair => pair.Key).Where(pair => pair.Key != 10).Select(pair => $"{pair.Key} {Describe(pair.Value)}"));
    }

    [Fact]
    public void WhatIsWrittenHasTheseIdsAndKeys()
    {
        foreach (var (id, type) in LiveDataTypes.ById.Where(pair => LiveDataTypes.Records.Contains(pair.Value)))
        {
            var reader = new MsgPackReader(new MemoryStream(StaticSerializer.Serialize(LiveDataTypes.Filled(type))));
            int Next() => reader.Read() ? reader.ReadI32() : throw new InvalidOperationException($"{type} ends early");

            Assert.True(reader.Read() && reader.IsArray && reader.ContainerLength == 2);
            Assert.Equal(id, Next());
            Assert.True(reader.Read() && reader.IsMap);
            var keys = new int[reader.ContainerLength];
            for (var i = 0; i < keys.Length; i++)
            {
                keys[i] = Next();
                reader.Read();
                reader.SkipValue();
            }
            Assert.Equal(LiveDataTypes.Fields(type).Select(keyed => keyed.Key), keys);
            Assert.False(reader.Read());
        }
    }

    static string Describe(Type type)
    {
        if (type.IsEnum) return $"{type.Name}: {string.Join(", ", Enum.GetValues(type).Cast<object>().Select(member => $"{member} {Convert.ToInt32(member)}"))}";
        var own = LiveDataTypes.OwnFields(type).Select(keyed => $"{keyed.Key} {keyed.Field.Name} {Word(keyed.Field.FieldType)}").ToArray();
        var parent = LiveDataTypes.ById.FirstOrDefault(pair => pair.Value == type.BaseType).Key;
        return $"{type.Name}{(parent > 0 ? $" < {parent}" : "")}, {LiveDataTypes.Fields(type).Count()} keys{(own.Length > 0 ? ": " : "")}{string.Join("; ", own)}";
    }

    static string Word(Type type)
    {
        if (Words.TryGetValue(type, out var word)) return word;
        if (type.IsArray) return "array of " + Word(type.GetElementType()!);
        return type.IsGenericType ? "list of " + Word(type.GenericTypeArguments[0]) : type.Name;
    }
}
