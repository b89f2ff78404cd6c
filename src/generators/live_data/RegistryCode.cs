/*
 * Builds the source that joins the types of one set: a table from class to id, switches from id to
 * the generated methods, and the public entry points. Writing looks up the object's class in the
 * table, and reading takes the id from the stream; both then go through a switch. For each id in a
 * `Nested` list, `Field` adds a pair of methods for fields that may hold a subclass.
 */
namespace Generators.LiveData;

/// <summary>What concerns all types of a set: the registry, the entry points, and the fields that may hold a record of several classes.</summary>
static class RegistryCode
{
    /// <summary>
    /// The generated `Serialize` looks up the exact runtime class, so an unmarked subclass throws
    /// instead of being written as its base. Abstract types are in the table but not in the reading
    /// switch, as they have no `Deserialize_`. `Deserialize` returns null where `NextRecord` finds
    /// no record. `WrongRecord` tells two cases apart: the id of a concrete type in the wrong place
    /// is an invalid cast, any other id counts as unknown. Each nested id must belong to a type in
    /// the list, or `First` throws while the source is being built.
    /// </summary>
    public static string Write(IReadOnlyList<MarkedType> types) =>
        $$"""
            /// The id under which each class is written.
            static readonly Dictionary<Type, int> TypeToSerializer = new({{types.Count}})
            {
                {{Lines(types.Select(type => $"[typeof({type.Name})] = {type.Id},")).In(1)}}
            };

            // Switches instead of delegates: making hundreds of these would be felt when a live begins.

            static void Serialize(MsgPackWriter writer, int id, object obj)
            {
                switch (id)
                {
                    {{Lines(
                    types.Select(type => $"case {type.Id}: Serialize_{type.Id}(writer, ({type.Name})obj); break;")
                ).In(2)}}
                }
            }

            static object NameToDeserializer(MsgPackReader reader, int id) => id switch
            {
                {{Lines(
                    types.Where(type => !type.IsAbstract).Select(type => $"{type.Id} => Deserialize_{type.Id}(reader),")
                ).In(1)}}
                _ => throw NoSuchRecord(id),
            };

            public static byte[] Serialize(object obj)
            {
                using var scratch = LiveDataScratch.Take();
                Serialize(scratch.Writer, obj);
                return scratch.Stream.ToArray();
            }

            public static void Serialize(Stream stream, object obj) => Serialize(new MsgPackWriter(stream), obj);

            public static void Serialize(MsgPackWriter writer, object obj)
            {
                ArgumentNullException.ThrowIfNull(obj);
                if (!TypeToSerializer.TryGetValue(obj.GetType(), out var id)) throw new KeyNotFoundException($"{obj.GetType()} is no live data");
                Serialize(writer, id, obj);
            }

            public static object Deserialize(byte[] bytes)
            {
                using var scratch = LiveDataScratch.Take(bytes);
                return Deserialize(scratch.Reader);
            }

            public static object Deserialize(Stream stream) => Deserialize(new MsgPackReader(stream));

            public static object Deserialize(MsgPackReader reader) => reader.NextRecord(out var id) ? NameToDeserializer(reader, id) : null;

            {{string.Join(
                "\n\n",
                types.SelectMany(type => type.Nested).Distinct().OrderBy(id => id).Select(id =>
                    Field(types.First(type => type.Id == id), types)
                )
            )}}

            static Exception NoSuchRecord(int id) => new KeyNotFoundException($"no live data has the id {id}");
            static Exception WrongRecord(int id, Type expected) =>
                TypeToSerializer.Any(type => type.Value == id && !type.Key.IsAbstract) ? new InvalidCastException($"live data with the id {id} where {expected} was expected") : NoSuchRecord(id);
            """;

    /// <summary>
    /// `Write_` calls the declared type's own method for null and for an exact match, which saves
    /// the lookup, and leaves a subclass to the general `Serialize`. `Read_` accepts only the
    /// declared type and those that have it among their bases, without the abstract ones. If type 1
    /// is abstract and types 2 and 3 derive from it, `Read_1` has cases for 2 and 3, and any other
    /// id throws. This relies on `Bases` holding the whole chain of marked bases, not just the
    /// nearest.
    /// </summary>
    static string Field(MarkedType declared, IReadOnlyList<MarkedType> types) =>
        $$"""
            static void Write_{{declared.Id}}(MsgPackWriter writer, {{declared.Name}} record)
            {
                if (record is null || record.GetType() == typeof({{declared.Name}})) Serialize_{{declared.Id}}(writer, record);
                else Serialize(writer, record);
            }

            static {{declared.Name}} Read_{{declared.Id}}(MsgPackReader reader)
            {
                if (!reader.NextRecord(out var id)) return null;
                return id switch
                {
                    {{Lines(
                    types.Where(type =>
                        !type.IsAbstract && (type.Id == declared.Id || type.Bases.Contains(declared.Id))
                    ).Select(type => $"{type.Id} => Deserialize_{type.Id}(reader),")
                ).In(2)}}
                    _ => throw WrongRecord(id, typeof({{declared.Name}})),
                };
            }
            """;

    /// <summary>
    /// An empty sequence gives an empty text, so a switch may be left with its default case only.
    /// </summary>
    static string Lines(IEnumerable<string> lines) => string.Join("\n", lines);
}
