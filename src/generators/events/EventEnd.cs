/*
 * Finds the event handlers and `Dispatch` calls of one file and yields an `EventEnd` for each
 * handler's mark and for each event that a call may send. It goes from cheap to costly: first the
 * text, then the shape of the syntax, and the semantic model only for nodes that passed. The
 * symbols in the result belong to the file's compilation, so they must be compared within that
 * one.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Generators.Events;

/// <summary>A handler of an event, or a call that sends it. `Type` is that of its parameter, null if it has none.</summary>
public sealed record EventEnd(bool Hears, ISymbol Event, ITypeSymbol? Type, bool MayLackIt, Location Place)
{
    public static IEnumerable<EventEnd> In(SemanticModel file)
    {
        // Most files have none, and reading a text is far quicker than walking through its nodes.
        var text = file.SyntaxTree.GetText().ToString();
        // The walk below runs only if one of these spellings occurs, so a new form accepted there
        // needs its spelling here too.
        if (!text.Contains("[EventHandler(") && !text.Contains("Dispatch(") && !text.Contains("Dispatch<"))
            yield break;
        foreach (var node in file.SyntaxTree.GetRoot().DescendantNodes())
            if (node is AttributeSyntax { ArgumentList.Arguments: { Count: 1 } names } mark)
            {
                // The dispatcher binds an object's own methods only.
                if (
                    $"{mark.Name}" == "EventHandler"
                    && mark.Parent?.Parent is MethodDeclarationSyntax method
                    && !method.Modifiers.Any(SyntaxKind.StaticKeyword)
                    && file.GetSymbolInfo(names[0].Expression).Symbol is { } heard
                )
                {
                    // Only the first parameter counts. `int? x` sets `MayLackIt`, `int x` doesn't,
                    // and without parameters the type is null, which suits any call.
                    var taken = method.ParameterList.Parameters.FirstOrDefault()?.Type;
                    var type = taken is null ? null : file.GetTypeInfo(taken).Type;
                    yield return new EventEnd(true, heard, type, taken is NullableTypeSyntax, mark.GetLocation());
                }
            }
            else if (
                node is InvocationExpressionSyntax { ArgumentList.Arguments: { Count: > 0 } arguments } call
                && IsDispatch(file, call)
            )
            {
                // The second argument is what is sent along. With one argument both types are
                // null, which means nothing is sent. A bare `null` has no type of its own, so the
                // type it is converted to stands in.
                var given = arguments.Count < 2 ? default : file.GetTypeInfo(arguments[1].Expression);
                foreach (var sent in Sent(file, arguments[0].Expression))
                    yield return new EventEnd(
                        false,
                        sent,
                        given.Type ?? given.ConvertedType,
                        false,
                        call.GetLocation()
                    );
            }
    }

    /// <summary>
    /// Takes `x.Dispatch` and `x?.Dispatch`. The name is compared first, so that symbols are
    /// resolved only for likely calls.
    /// </summary>
    static bool IsDispatch(SemanticModel file, InvocationExpressionSyntax call) =>
        call.Expression
            is MemberAccessExpressionSyntax { Name.Identifier.Text: "Dispatch" }
                or MemberBindingExpressionSyntax { Name.Identifier.Text: "Dispatch" }
        && file.GetSymbolInfo(call).Symbol?.ContainingType is { } type
        && (IsDispatcher(type) || type.AllInterfaces.Any(IsDispatcher));

    static bool IsDispatcher(INamedTypeSymbol type) =>
        type
            is {
                Name: "IDispatcher",
                ContainingNamespace: { Name: "SimpleEvent", ContainingNamespace.Name: "Quorix" }
            };

    /// <summary>The values that may be sent: several where the call chooses one, the enum itself where a variable brings any.</summary>
    static IEnumerable<ISymbol> Sent(SemanticModel file, ExpressionSyntax name)
    {
        var type = file.GetTypeInfo(name).Type;
        // `ok ? E.A : E.B` gives both A and B. If the argument's type is an enum, members of other
        // enums, such as one in the condition, are left out. `E.A` is met twice, as the whole
        // expression and as the name in it, so grouping keeps one.
        var members =
            from part in name.DescendantNodesAndSelf().OfType<ExpressionSyntax>()
            let member = file.GetSymbolInfo(part).Symbol as IFieldSymbol
            where member is { ContainingType.TypeKind: TypeKind.Enum }
            where type?.TypeKind != TypeKind.Enum || SymbolEqualityComparer.Default.Equals(type, member.ContainingType)
            group member by member.Name into same
            select same.First();
        // A variable gives the enum type itself, which equals no member, so such a call isn't
        // compared with handlers of members. An expression without a type gives nothing.
        return members.DefaultIfEmpty<ISymbol?>(type).OfType<ISymbol>();
    }
}
