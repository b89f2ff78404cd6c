using Microsoft.CodeAnalysis;

namespace Generators.LiveData;

/// <summary>Reads the attributes that say what is serialized.</summary>
static class Marks
{
    const string Key = "Quorix.Pelloma.KeyAttribute";

    public static int? IdOf(ISymbol symbol, LiveDataSet set) => NumberOf(symbol, set.Mark);

    /// <summary>All serialized fields, including those of the base classes.</summary>
    public static IEnumerable<(int Key, IFieldSymbol Field)> KeyedFields(INamedTypeSymbol? type)
    {
        for (var next = type; next is not null; next = next.BaseType)
        {
            foreach (var keyed in OwnKeyedFields(next))
                yield return keyed;
        }
    }

    /// <summary>By ascending keys.</summary>
    public static IEnumerable<(int Key, IFieldSymbol Field)> OwnKeyedFields(INamedTypeSymbol type) =>
        from field in type.GetMembers().OfType<IFieldSymbol>()
        let key = NumberOf(field, Key)
        where key is not null
        orderby key
        select (key.Value, field);

    static int? NumberOf(ISymbol symbol, string attribute)
    {
        foreach (var mark in symbol.GetAttributes())
        {
            // The name alone first: thousands of fields are asked at each build.
            if (mark.AttributeClass is { } type && attribute.EndsWith(type.Name) && type.ToDisplayString() == attribute)
                return mark.ConstructorArguments.FirstOrDefault().Value as int?;
        }
        return null;
    }
}
