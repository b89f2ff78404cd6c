using System.Collections.Generic;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;

namespace Generators.LiveData;

/// A record travels as an array of its id and a map from keys to values, the keys of its bases first.
static class RecordCode
{
    public static string Write(int id, string name, INamedTypeSymbol symbol, int baseId, List<KeyedField> fields)
    {
        var code = new StringBuilder();
        code.Append($$"""
            public static void Serialize_{{id}}(MsgPackWriter writer, {{name}} record)
            {
                if (record == null)
                {
                    writer.WriteNil();
                    return;
                }
                writer.WriteArraySize(2);
                writer.Write({{id}});
                writer.WriteMapSize({{fields.Count}});
                SerializeFields_{{id}}(writer, record);
            }

            public static void SerializeFields_{{id}}(MsgPackWriter writer, {{name}} record)
            {
            """);
        if (baseId != 0) code.Append($"\n    SerializeFields_{baseId}(writer, record);");
        foreach (var field in fields.Where(field => field.IsOwn))
            code.Append($"\n    writer.Write({field.Key});\n    {field.Shape.Write("record." + field.Name, 0).In(1)}");
        code.Append("\n}");
        if (!symbol.IsAbstract) code.Append("\n\n").Append(Reader(id, name, fields));
        return code.ToString();
    }

    static string Reader(int id, string name, List<KeyedField> fields) => $$"""
        public static {{name}} Deserialize_{{id}}(MsgPackReader reader)
        {
            var record = new {{name}}();
            for (var left = reader.NextMap(); left > 0; left--)
            {
                switch (reader.NextInt())
                {
                    {{string.Concat(fields.Select(Case)).In(3)}}default: reader.SkipNext(); break;
                }
            }
            return record;
        }
        """;

    static string Case(KeyedField field)
    {
        // Nil leaves in a record's field what the constructor set.
        var isRecord = field.Shape is Shape.Record;
        var read = field.Shape.Read($"record.{field.Name} = {{0}}{(isRecord ? $" ?? record.{field.Name}" : "")};", 0);
        return read.Contains('\n')
            ? $"case {field.Key}:\n{{\n    {read.In(1)}\n    break;\n}}\n"
            : $"case {field.Key}: {read} break;\n";
    }
}
