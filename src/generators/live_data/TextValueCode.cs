/*
 * Generates the two helpers that statements from `Shape.Bare` call, so their names must match
 * there, id included.
 */
namespace Generators.LiveData;

/// <summary>An identifier is serialized as its text.</summary>
static class TextValueCode
{
    public static string Write(int id, string name) =>
        $$"""
            public static void Serialize_{{id}}(MsgPackWriter writer, {{name}} value) => writer.WriteText(value);
            public static {{name}} Deserialize_{{id}}(MsgPackReader reader) => reader.NextIdentifier();
            """;
}
