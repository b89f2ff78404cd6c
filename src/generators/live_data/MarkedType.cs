/*
 * Reduces a marked symbol to numbers, texts, lists and faults, so that no symbol is held by the
 * generator's later steps. `From` reads the id, the bases and the keyed fields, then has the code
 * written that suits an enum, a struct or a class. `BasesOf` and `FieldsOf` add to one list of
 * faults and go on, so code is produced for a faulty type too.
 */
using Microsoft.CodeAnalysis;

namespace Generators.LiveData;

/// <summary>A marked type as the serializer needs it: its place among the others, and the code that writes and reads it.</summary>
sealed record MarkedType(
    int Id,
    string Name,
    bool IsAbstract,
    ValueList<int> Bases,
    ValueList<int> Nested,
    string Code,
    ValueList<Fault> Faults,
    Fault SameId
)
{
    public static MarkedType From(INamedTypeSymbol symbol, LiveDataSet set)
    {
        // The mark must have an int as its first constructor argument, for `IdOf` gives null
        // otherwise.
        var id = Marks.IdOf(symbol, set)!.Value;
        var name = symbol.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);
        var faults = new List<Fault>();
        var bases = BasesOf(symbol, set, faults);
        var fields = FieldsOf(symbol, set, faults);
        // Without a marked base `FirstOrDefault` gives 0, which `RecordCode` takes as having no
        // base. So 0 can't be the id of a base class.
        var code = symbol.TypeKind switch
        {
            TypeKind.Enum => EnumCode.Write(id, name, symbol),
            TypeKind.Struct => TextValueCode.Write(id, name),
            _ => RecordCode.Write(id, name, symbol, bases.FirstOrDefault(), fields),
        };
        // `SameId` is prepared for each type in advance, because twins are found only in the
        // registry step, where there is no symbol left to take a location from.
        return new MarkedType(
            id,
            name,
            symbol.IsAbstract,
            new(bases),
            new(fields.SelectMany(field => field.Shape.Records).Distinct()),
            code,
            new(faults),
            Fault.At(symbol, $"{symbol.Name}: the id {id} is that of another type too")
        );
    }

    /// <summary>The ids of its bases, the nearest first.</summary>
    static List<int> BasesOf(INamedTypeSymbol symbol, LiveDataSet set, List<Fault> faults)
    {
        var ids = new List<int>();
        if (symbol.TypeKind != TypeKind.Class)
            return ids;
        // The walk goes on past an unmarked base. If C derives from B and B from A, and only B has
        // no mark, the list holds A's id and there is one fault.
        for (
            var next = symbol.BaseType;
            next is not null && next.SpecialType != SpecialType.System_Object;
            next = next.BaseType
        )
        {
            if (Marks.IdOf(next, set) is { } id)
                ids.Add(id);
            else
                faults.Add(Fault.At(symbol, $"{symbol.Name}: its base {next.Name} has no mark of the same set"));
        }
        return ids;
    }

    /// <summary>Its own serialized fields, in the order in which they are written.</summary>
    static List<KeyedField> FieldsOf(INamedTypeSymbol symbol, LiveDataSet set, List<Fault> faults)
    {
        var fields = new List<KeyedField>();
        // The keys taken by base classes. `ToLookup` comes first because `ToDictionary` alone
        // would throw if two bases shared a key.
        var names = Marks
            .KeyedFields(symbol.BaseType)
            .ToLookup(keyed => keyed.Key, keyed => keyed.Field.Name)
            .ToDictionary(same => same.Key, same => same.First());
        foreach (var (key, field) in Marks.OwnKeyedFields(symbol))
        {
            if (names.TryGetValue(key, out var other))
                faults.Add(Fault.At(field, $"{symbol.Name}.{field.Name}: the key {key} is that of {other} too"));
            // Own fields join the taken keys, so a clash within the class is found as well.
            names[key] = field.Name;
            if (Shape.Of(field.Type, set) is { } shape)
                fields.Add(new KeyedField(key, field.Name, shape));
            else
                faults.Add(
                    Fault.At(field, $"{symbol.Name}.{field.Name}: {field.Type.ToDisplayString()} can't be live data")
                );
        }
        return fields;
    }
}

sealed record KeyedField(int Key, string Name, Shape Shape);
