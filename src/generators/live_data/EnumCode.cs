/*
 * Generates the source of the two methods that write and read one enum. The distinct values decide
 * which test of membership the reader gets.
 */
using Microsoft.CodeAnalysis;

namespace Generators.LiveData;

/// <summary>An enumeration is serialized as its number. Unknown numbers are read as 0.</summary>
static class EnumCode
{
    public static string Write(int id, string name, INamedTypeSymbol symbol)
    {
        var members = symbol
            .GetMembers()
            .OfType<IFieldSymbol>()
            .Where(field => field.HasConstantValue)
            .Select(field => System.Convert.ToInt64(field.ConstantValue))
            .Distinct()
            .OrderBy(value => value)
            .ToArray();
        // Distinct sorted values from 0 to count minus 1 have no gaps. So 0, 1, 2 give
        // `(uint)value < 3`, where the cast turns negatives into large numbers that fail, and 1,
        // 2, 4 give `value is 1 or 2 or 4`.
        var isDense = members.Length > 0 && members[0] == 0 && members[members.Length - 1] == members.Length - 1;
        var isMember = isDense ? $"(uint)value < {members.Length}" : $"value is {string.Join(" or ", members)}";
        return $$"""
            public static void Serialize_{{id}}(MsgPackWriter writer, {{name}} value) => writer.Write((int)value);

            public static {{name}} Deserialize_{{id}}(MsgPackReader reader)
            {
                var value = reader.NextInt();
                return {{isMember}} ? ({{name}})value : 0;
            }
            """;
    }
}
