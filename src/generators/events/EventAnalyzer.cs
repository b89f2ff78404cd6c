/*
 * Gathers the sending and hearing ends of events from the files of a compilation and compares them
 * once all files have been seen. `EventEnd.In` finds the ends, `EventEnds` pairs them, and each
 * misfit becomes an error at its place. The bag is made anew for each compilation, so no symbols
 * carry over to the next.
 */
using System.Collections.Concurrent;
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Generators.Events;

/// <summary>An event whose parameter its handlers can't take is an error of the build. Handlers in other assemblies are unknown to it.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class EventAnalyzer : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor Misfit = new(
        "EVENT001",
        "Wrong parameter of an event",
        "{0}",
        "Events",
        DiagnosticSeverity.Error,
        true,
        customTags: WellKnownDiagnosticTags.CompilationEnd
    );

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = [Misfit];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        // Ends in generated code aren't collected, so they are neither compared nor reported.
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(start =>
        {
            // Files may be analysed at the same time, hence a concurrent bag. Its order is
            // arbitrary, and `EventEnds` sorts it.
            var ends = new ConcurrentBag<EventEnd>();
            start.RegisterSemanticModelAction(file =>
            {
                foreach (var end in EventEnd.In(file.SemanticModel))
                    ends.Add(end);
            });
            start.RegisterCompilationEndAction(whole =>
            {
                foreach (var (place, fault) in new EventEnds(whole.Compilation, ends).Misfits())
                    whole.ReportDiagnostic(Diagnostic.Create(Misfit, place, fault));
            });
        });
    }
}
