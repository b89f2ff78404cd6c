/*
 * Turns the type of a field into C# source text that writes and reads its value. `Of` picks a
 * shape from the compiler's type symbol, recursing through arrays and lists, and the shape's
 * `Write` and `Read` return statements for a generated method that has a `writer` or a `reader` in
 * scope. The two must stay in step, since what one emits the other has to parse.
 */
using Microsoft.CodeAnalysis;

namespace Generators.LiveData;

/// <summary>How a field's type is serialized: by a pair of helpers, under an id of its own, or element by element.</summary>
abstract record Shape(string TypeName)
{
    /// <summary>The ids of the record types that the field is declared to hold.</summary>
    public virtual IEnumerable<int> Records => [];

    /// <summary>Returns a statement that writes the value of an expression. `depth` keeps the variables of nested statements apart.</summary>
    public abstract string Write(string value, int depth);

    /// <summary>Returns a statement that reads the next value: `use` is its format, with `{0}` for the value.</summary>
    public abstract string Read(string use, int depth);

    /// <summary>Null for a type that can't be serialized.</summary>
    public static Shape? Of(ITypeSymbol type, LiveDataSet set)
    {
        // Fully qualified, the name resolves in generated code whatever its usings are.
        var name = type.WithNullableAnnotation(NullableAnnotation.None)
            .ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);
        // This goes before the array case: `byte[]` also has rank 1 and would otherwise be written
        // byte by byte.
        if (PlainReader(type) is { } reader)
            return new Plain(name, reader);
        // An element that can't be serialized rules out the whole array. `int[][]` becomes
        // `Elements` of `Elements` of `Plain`, while `int[,]` falls through to null below.
        if (type is IArrayTypeSymbol { Rank: 1 } array)
            return Of(array.ElementType, set) is { } element ? new Elements(name, element, true) : null;
        if (type is not INamedTypeSymbol named)
            return null;
        if (
            named is { Name: "List", Arity: 1 }
            && named.ConstructedFrom.ToDisplayString() == "System.Collections.Generic.List<T>"
        )
            return Of(named.TypeArguments[0], set) is { } item ? new Elements(name, item, false) : null;
        if (Marks.IdOf(named, set) is not { } id)
            return null;
        // Enumerations and structs become `Bare`, so their ids don't show up in `Records`.
        return named.TypeKind == TypeKind.Class ? new Record(name, id) : new Bare(name, id);
    }

    static string? PlainReader(ITypeSymbol type) =>
        type switch
        {
            IArrayTypeSymbol { Rank: 1, ElementType.SpecialType: SpecialType.System_Byte } => "NextBytes",
            { SpecialType: SpecialType.System_Int32 } => "NextInt",
            { SpecialType: SpecialType.System_Int64 } => "NextLong",
            { SpecialType: SpecialType.System_SByte } => "NextSByte",
            { SpecialType: SpecialType.System_Byte } => "NextByte",
            { SpecialType: SpecialType.System_UInt16 } => "NextUShort",
            { SpecialType: SpecialType.System_UInt32 } => "NextUInt",
            { SpecialType: SpecialType.System_Boolean } => "NextBool",
            { SpecialType: SpecialType.System_Single } => "NextFloat",
            { SpecialType: SpecialType.System_String } => "NextString",
            _ => null,
        };

    sealed record Plain(string TypeName, string Reader) : Shape(TypeName)
    {
        /// <summary>
        /// Only these two readers yield reference types; the others return numbers or a bool.
        /// </summary>
        bool CanBeNull => Reader is "NextString" or "NextBytes";

        public override string Write(string value, int depth) =>
            CanBeNull ? $"writer.WriteOrNil({value});" : $"writer.Write({value});";

        public override string Read(string use, int depth) => string.Format(use, $"reader.{Reader}()");
    }

    /// <summary>An enumeration or an identifier, which is written without its type's id.</summary>
    sealed record Bare(string TypeName, int Id) : Shape(TypeName)
    {
        public override string Write(string value, int depth) => $"Serialize_{Id}(writer, {value});";

        public override string Read(string use, int depth) => string.Format(use, $"Deserialize_{Id}(reader)");
    }

    public sealed record Record(string TypeName, int Id) : Shape(TypeName)
    {
        public override IEnumerable<int> Records => [Id];

        public override string Write(string value, int depth) => $"Write_{Id}(writer, {value});";

        public override string Read(string use, int depth) => string.Format(use, $"Read_{Id}(reader)");
    }

    sealed record Elements(string TypeName, Shape Element, bool IsArray) : Shape(TypeName)
    {
        /// <summary>
        /// Passes through any nesting: a list of arrays of record 7 gives 7.
        /// </summary>
        public override IEnumerable<int> Records => Element.Records;

        public override string Write(string value, int depth)
        {
            // Nested loops need different names to compile: `item0` outside, `item1` within it.
            var item = "item" + depth;
            // The expression is pasted in several times, so it must be cheap and give the same
            // collection each time.
            return $$"""
                if ({{value}} is null) writer.WriteNil();
                else
                {
                    writer.WriteArraySize({{value}}.{{(IsArray ? "Length" : "Count")}});
                    foreach (var {{item}} in {{value}})
                    {
                        {{Element.Write(item, depth + 1).In(2)}}
                    }
                }
                """;
        }

        /// <summary>
        /// `use` comes last, because the collection is handed on only once it is filled. `items0`
        /// is declared outside any block, so two such statements of equal depth can't share a
        /// scope.
        /// </summary>
        public override string Read(string use, int depth)
        {
            var (items, i, count) = ("items" + depth, "i" + depth, "count" + depth);
            var start = IsArray ? "StartArray" : "StartList";
            // The doubled braces leave `{0}` for the element's own `Read` to fill: a list of ints
            // at depth 0 gets `items0.Add(reader.NextInt());`.
            var add = IsArray ? $"LiveDataReading.Put(ref {items}, {i}, {count}, {{0}});" : $"{items}.Add({{0}});";
            return $$"""
                var {{items}} = reader.{{start}}<{{Element.TypeName}}>(out var {{count}});
                for (var {{i}} = 0; {{i}} < {{count}}; {{i}}++)
                {
                    {{Element.Read(add, depth + 1).In(1)}}
                }
                {{string.Format(use, items)}}
                """;
        }
    }
}
