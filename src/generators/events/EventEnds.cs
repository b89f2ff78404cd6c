/*
 * Splits the ends into two lookups by event and looks for parameter types that disagree. `Misfits`
 * goes through the events that have handlers, compares each call with each handler by `Fits`, then
 * the handlers with one another. An event that is only sent yields no fault. The compilation must
 * be the one the ends came from, because it classifies the conversions between their types.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Generators.Events;

/// <summary>Who sends and who hears each event.</summary>
public sealed class EventEnds
{
    static readonly SymbolDisplayFormat ShortName = new(
        typeQualificationStyle: SymbolDisplayTypeQualificationStyle.NameAndContainingTypes,
        memberOptions: SymbolDisplayMemberOptions.IncludeContainingType
    );

    readonly Compilation code;
    public readonly ILookup<ISymbol, EventEnd> Heard,
        Sent;

    public EventEnds(Compilation code, IEnumerable<EventEnd> ends)
    {
        this.code = code;
        var inOrder = ends.OrderBy(end => PlaceOf(end), StringComparer.Ordinal).ToArray();
        Heard = inOrder.Where(end => end.Hears).ToLookup(end => end.Event, SymbolEqualityComparer.Default);
        Sent = inOrder.Where(end => !end.Hears).ToLookup(end => end.Event, SymbolEqualityComparer.Default);
    }

    /// <summary>What comes along with an event and isn't what its handlers take.</summary>
    public IEnumerable<(Location Place, string Fault)> Misfits()
    {
        foreach (var ears in Heard)
        {
            foreach (var call in Sent[ears.Key])
            foreach (var ear in ears.Where(ear => !Fits(call, ear)))
                yield return (
                    call.Place,
                    $"{NameOf(ears.Key)} is sent with {TypeOf(call)}, and {PlaceOf(ear)} wants {TypeOf(ear)}"
                );
            // It is null if no handler takes a parameter, but then the filter below lets none
            // through and `first!` isn't read.
            var first = ears.FirstOrDefault(ear => ear.Type is not null);
            foreach (var ear in ears.Where(ear => ear.Type is not null && TypeOf(ear) != TypeOf(first!)))
                yield return (
                    ear.Place,
                    $"{NameOf(ears.Key)} is heard with {TypeOf(ear)}, and {PlaceOf(first!)} wants {TypeOf(first!)}"
                );
        }
    }

    public static string NameOf(ISymbol happening) => happening.ToDisplayString(ShortName);

    public static string PlaceOf(EventEnd end)
    {
        var line = end.Place.GetLineSpan();
        return $"{line.Path}:{line.StartLinePosition.Line + 1}";
    }

    /// <summary>As the dispatcher casts it. Who is given a base class may know better.</summary>
    bool Fits(EventEnd call, EventEnd ear)
    {
        if (ear.Type is null)
            return true;
        if (call.Type is null)
            return ear.MayLackIt;
        // A plain number conversion such as int to long is refused although C# allows it, because
        // a boxed int can't be unboxed as a long. Int to `int?` passes by the last test.
        var cast = code.ClassifyConversion(call.Type, ear.Type);
        return cast.IsIdentity
            || cast.IsReference
            || cast.IsBoxing
            || cast.IsUnboxing
            || cast is { IsNullable: true, IsImplicit: true };
    }

    static string TypeOf(EventEnd end) =>
        end.Type?.ToDisplayString(SymbolDisplayFormat.MinimallyQualifiedFormat) ?? "nothing";
}
