/*
 * Runs one pipeline for each `LiveDataSet`: it finds the types with the set's attribute, turns
 * each into a `MarkedType` and writes their sources. `WriteType` sees one type at a time, and
 * `WriteRegistry` sees them together, so only there can ids be compared. The registry's source
 * calls the methods of the other sources by id.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;

namespace Generators.LiveData;

/// <summary>Writes the serializers of live data from the marks on its classes: one file for each type, so that a change costs little, and one for what concerns all.</summary>
[Generator]
public sealed class LiveDataGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        context.RegisterPostInitializationOutput(OldLiveDataTypes.Write);
        foreach (var set in LiveDataSet.All)
        {
            var types = context.SyntaxProvider.ForAttributeWithMetadataName(
                set.Mark,
                (_, _) => true,
                (marked, _) => MarkedType.From((INamedTypeSymbol)marked.TargetSymbol, set)
            );
            context.RegisterSourceOutput(types, (output, type) => WriteType(output, set, type));
            context.RegisterSourceOutput(types.Collect(), (output, all) => WriteRegistry(output, set, all));
        }
    }

    static void WriteType(SourceProductionContext output, LiveDataSet set, MarkedType type)
    {
        foreach (var fault in type.Faults)
            output.ReportDiagnostic(fault.ToDiagnostic());
        // A hint name may not contain the colons of `global::`. The serializer's name in front
        // keeps the sets apart.
        output.AddSource($"{set.Serializer}.{type.Name.Replace("global::", "")}.cs", Code.File(set, type.Code));
    }

    static void WriteRegistry(SourceProductionContext output, LiveDataSet set, ImmutableArray<MarkedType> types)
    {
        if (types.IsEmpty)
            return;
        // The first type with an id goes unreported: three types with the same id give two errors.
        foreach (var twin in types.GroupBy(type => type.Id).SelectMany(same => same.Skip(1)))
            output.ReportDiagnostic(twin.SameId.ToDiagnostic());
        // Sorting by id keeps the text independent of the order in which the types were found.
        output.AddSource(
            $"{set.Serializer}.cs",
            Code.File(set, RegistryCode.Write(types.OrderBy(type => type.Id).ToArray()))
        );
    }
}
