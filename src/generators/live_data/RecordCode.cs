/*
 * Builds the source of the methods that write and read one class. Each class deals with its own
 * fields only and calls its base's generated method by id, both for writing and for reading. A
 * base id of 0 ends that chain.
 */
using System.Text;
using Microsoft.CodeAnalysis;

namespace Generators.LiveData;

/// <summary>A record is serialized as an array of its id and a map from keys to values, the keys of its bases first.</summary>
static class RecordCode
{
    public static string Write(int id, string name, INamedTypeSymbol symbol, int baseId, List<KeyedField> fields)
    {
        var code = new StringBuilder();
        // The count covers the whole chain of bases, since `SerializeFields_` writes their fields
        // too: two own fields and three inherited ones give 5. It must match the pairs of key and
        // value that follow, or a reader would lose its place.
        code.Append(
            $$"""
            public static void Serialize_{{id}}(MsgPackWriter writer, {{name}} record)
            {
                if (writer.StartRecord(record, {{id}}, {{Marks.KeyedFields(
                symbol
            ).Count()}})) SerializeFields_{{id}}(writer, record);
            }

            public static void SerializeFields_{{id}}(MsgPackWriter writer, {{name}} record)
            {
            """
        );
        if (baseId != 0)
            code.Append($"\n    SerializeFields_{baseId}(writer, record);");
        foreach (var field in fields)
            code.Append($"\n    writer.Write({field.Key});\n    {field.Shape.Write("record." + field.Name, 0).In(1)}");
        code.Append("\n}\n\n").Append(FieldReader(id, name, baseId, fields));
        // An abstract class can't be created, so it gets no `Deserialize_`, and the registry
        // leaves it out of its reading switches. Its subclasses still call its field methods.
        if (!symbol.IsAbstract)
            code.Append("\n\n").Append(Reader(id, name));
        return code.ToString();
    }

    /// <summary>
    /// A key unknown to the class goes to its base and at last to `SkipNext`, which passes over the
    /// value so that the next key is read from the right place.
    /// </summary>
    static string FieldReader(int id, string name, int baseId, List<KeyedField> fields) =>
        $$"""
            static void ReadField_{{id}}(MsgPackReader reader, {{name}} record, int key)
            {
                switch (key)
                {
                    {{string.Concat(fields.Select(Case)).In(2)}}default: {{(
                baseId != 0 ? $"ReadField_{baseId}(reader, record, key)" : "reader.SkipNext()"
            )}}; break;
                }
            }
            """;

    /// <summary>
    /// The id has been read by the caller. Fields are matched by key, so their order doesn't
    /// matter, and one that is absent keeps what the constructor gave it.
    /// </summary>
    static string Reader(int id, string name) =>
        $$"""
            public static {{name}} Deserialize_{{id}}(MsgPackReader reader)
            {
                var record = new {{name}}();
                for (var left = reader.NextMap(); left > 0; left--) ReadField_{{id}}(reader, record, reader.NextInt());
                return record;
            }
            """;

    static string Case(KeyedField field)
    {
        // A nil value keeps the record that the constructor has put into the field.
        var isRecord = field.Shape is Shape.Record;
        // `{{0}}` leaves a `{0}` in the text, where the shape puts the expression that reads the
        // value. Code of several lines gets a block of its own, so that its locals don't clash
        // with those of other cases.
        var read = field.Shape.Read($"record.{field.Name} = {{0}}{(isRecord ? $" ?? record.{field.Name}" : "")};", 0);
        return read.Contains('\n')
            ? $"case {field.Key}:\n{{\n    {read.In(1)}\n    break;\n}}\n"
            : $"case {field.Key}: {read} break;\n";
    }
}
