using System.Collections.Generic;
using System.Linq;
using Microsoft.CodeAnalysis;

namespace Generators.LiveData;

/// Reads the attributes that say what travels.
static class Marks
{
    const string Key = "Quorix.Pelloma.KeyAttribute";

    public static int? IdOf(ISymbol symbol, LiveDataSet set) => NumberOf(symbol, set.Mark);
    public static int? KeyOf(IFieldSymbol field) => NumberOf(field, Key);

    public static IEnumerable<INamedTypeSymbol> WithBases(INamedTypeSymbol symbol)
    {
        for (INamedTypeSymbol? next = symbol; next != null; next = next.BaseType) yield return next;
    }

    static int? NumberOf(ISymbol symbol, string attribute)
    {
        var mark = symbol.GetAttributes().FirstOrDefault(mark => mark.AttributeClass?.ToDisplayString() == attribute);
        return mark?.ConstructorArguments.FirstOrDefault().Value as int?;
    }
}
