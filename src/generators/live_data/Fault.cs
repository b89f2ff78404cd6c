using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Generators.LiveData;

/// <summary>An error in the attributes of live data. It holds no symbol, so that it can be compared with that of the previous build.</summary>
readonly record struct Fault(string Text, string Path, TextSpan Span, LinePositionSpan Lines)
{
    static readonly DiagnosticDescriptor Descriptor = new(
        "LIVE001",
        "Wrong mark of live data",
        "{0}",
        "LiveData",
        DiagnosticSeverity.Error,
        true
    );

    public static Fault At(ISymbol symbol, string text)
    {
        var location = symbol.Locations[0];
        return new Fault(text, location.SourceTree?.FilePath ?? "", location.SourceSpan, location.GetLineSpan().Span);
    }

    public Diagnostic ToDiagnostic() => Diagnostic.Create(Descriptor, Location.Create(Path, Span, Lines), Text);
}
