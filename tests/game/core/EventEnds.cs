/*
 * Compiles the sources of the game and its local servers in memory with Roslyn and collects each
 * EventHandler attribute and each Dispatch call as an End. The constructor does all of this once
 * and sorts the ends by event into heard and sent. Loose and Misfits then only compare the two:
 * Loose finds events with one side missing, Misfits finds parameters that the handlers can't take.
 * Both return readable text with file and line, and an empty result means that all fits.
 */
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Tests.Game.Core;

/// <summary>Who sends and who hears each event, read from the source of the game and of those who play with it.</summary>
sealed class EventEnds
{
    /// <summary>A handler or a call that sends. `Type` is what comes along, null if nothing does.</summary>
    sealed record End(bool Hears, ISymbol Event, ITypeSymbol? Type, bool MayLackIt, string Place);

    /// <summary>
    /// Parsed as a further file of the compilation. Without these names many types in the sources
    /// would stay unresolved, and with them their events.
    /// </summary>
    const string GlobalUsings = """
        global using System; global using System.Collections.Generic; global using System.IO; global using System.Linq;
        global using System.Net.Http; global using System.Threading; global using System.Threading.Tasks;
        global using System.Numerics; global using Engine;
        """;

    /// <summary>
    /// Gives the enum and its member without the namespace, as in "Event.Plain".
    /// </summary>
    static readonly SymbolDisplayFormat ShortName = new(
        typeQualificationStyle: SymbolDisplayTypeQualificationStyle.NameAndContainingTypes,
        memberOptions: SymbolDisplayMemberOptions.IncludeContainingType
    );

    /// <summary>
    /// The part of the path before the first "/tests/": "/work/tests/bin/" gives "/work".
    /// </summary>
    public static readonly string Root = AppContext.BaseDirectory.Split("/tests/")[0];
    readonly CSharpCompilation code;
    readonly INamedTypeSymbol dispatcher;
    /// <summary>
    /// Keyed by the enum member, or in sent by the enum itself where a variable brings the event.
    /// Asking for a missing key gives an empty sequence, so callers needn't check first.
    /// </summary>
    readonly ILookup<ISymbol, End> heard,
        sent;

    public EventEnds()
    {
        // Nothing is emitted, the compilation only answers questions about symbols. The references
        // are the assemblies this process runs with, except those built from the project itself,
        // whose types are to come from the sources.
        code = CSharpCompilation.Create(
            "Game",
            Files("src/game", "*.cs")
                .Concat(Files("src/local_servers", "*.cs"))
                .AsParallel()
                .Select(file => CSharpSyntaxTree.ParseText(File.ReadAllText(file), path: file))
                .Append(CSharpSyntaxTree.ParseText(GlobalUsings)),
            from file in ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            where Path.GetFileName(file) is not ("Game.dll" or "LocalServers.dll" or "Desktop.dll" or "Tests.dll")
            select MetadataReference.CreateFromFile(file),
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary)
        );
        dispatcher = code.GetTypeByMetadataName("Quorix.SimpleEvent.IDispatcher")!;
        // Files are examined in parallel, but AsOrdered keeps their order, so the first place
        // named for an event doesn't depend on which thread was faster.
        var ends = code.SyntaxTrees.AsParallel().AsOrdered().SelectMany(Ends).ToArray();
        heard = ends.Where(end => end.Hears).ToLookup(end => end.Event, SymbolEqualityComparer.Default);
        sent = ends.Where(end => !end.Hears).ToLookup(end => end.Event, SymbolEqualityComparer.Default);
    }

    /// <summary>Events with one end only, each with its place.</summary>
    public IEnumerable<(string Event, string Fault)> Loose()
    {
        // A variable may bring an event that no call names, also out of a template or a motion, where it stands as text.
        var unsent = heard.Where(ears => !sent.Contains(ears.Key)).ToArray();
        // Names are compared as text first, so the semantic model is asked only about the few
        // identifiers that could matter.
        var names = unsent.Select(ears => ears.Key.Name).ToHashSet();
        var mentioned = code
            .SyntaxTrees.AsParallel()
            .SelectMany(file => Mentions(file, names))
            .ToHashSet(SymbolEqualityComparer.Default);
        // Takes single words that stand directly between quotes or brackets: both "Open" in quotes
        // and (Open) give Open. The marks themselves are only looked at, not taken.
        var texts = Files("src", "*.cs")
            .Concat(Files("content", "*.xml"))
            .AsParallel()
            .SelectMany(file => Regex.Matches(File.ReadAllText(file), @"(?<=[""(])\w+(?=["")])"))
            .Select(text => text.Value)
            .ToHashSet();
        // An unsent event is excused in two cases: code mentions it outside comparisons and
        // attributes, or its enum is sent through a variable and its name stands somewhere as
        // text.
        foreach (var ears in unsent)
            if (
                !mentioned.Contains(ears.Key)
                && !(sent.Contains(ears.Key.ContainingType) && texts.Contains(ears.Key.Name))
            )
                yield return (NameOf(ears.Key), $"heard at {ears.First().Place}, and nobody sends it");
        // A key that is an enum type stands for any of its values, so only single members can be
        // reported as unheard.
        foreach (var calls in sent)
            if (calls.Key is IFieldSymbol && !heard.Contains(calls.Key))
                yield return (NameOf(calls.Key), $"sent at {calls.First().Place}, and nobody hears it");
    }

    /// <summary>What comes along with an event and isn't what its handlers take.</summary>
    public IEnumerable<string> Misfits()
    {
        foreach (var ears in heard)
        {
            // Each call is held against each handler of its event, so one bad call is reported
            // once for each handler it doesn't fit.
            foreach (var call in sent[ears.Key])
            foreach (var ear in ears.Where(ear => !Fits(call, ear)))
                yield return $"{NameOf(ears.Key)} is sent with {Named(call)} at {call.Place}, and {ear.Place} wants {Named(ear)}";
            // Handlers of one event should agree among themselves, even if nobody sends it. The
            // first type sets the measure: int, int, string reports only the string. Handlers
            // without a parameter don't count.
            foreach (var ear in ears.Where(ear => ear.Type is not null).DistinctBy(Named).Skip(1))
                yield return $"{NameOf(ears.Key)}: {ear.Place} wants {Named(ear)}, and others another type";
        }
    }

    /// <summary>As the dispatcher casts it. Who is given a base class may know better.</summary>
    bool Fits(End call, End ear)
    {
        // A handler without a parameter fits any call.
        if (ear.Type is null)
            return true;
        // When nothing is sent, only a parameter written with a question mark accepts it.
        if (call.Type is null)
            return ear.MayLackIt;
        // Allows what a cast from object can do: the same type, up or down a class hierarchy,
        // boxing and unboxing, and int to int?. A number that would have to be converted, such as
        // int to long, is refused, because a boxed int can't be unboxed as a long.
        var cast = code.ClassifyConversion(call.Type, ear.Type);
        return cast.IsIdentity
            || cast.IsReference
            || cast.IsBoxing
            || cast.IsUnboxing
            || cast is { IsNullable: true, IsImplicit: true };
    }

    IEnumerable<End> Ends(SyntaxTree file)
    {
        var model = code.GetSemanticModel(file);
        foreach (var node in file.GetRoot().DescendantNodes())
            if (
                node
                    is AttributeSyntax
                    {
                        // Matches an attribute with exactly one argument. Its parent is the
                        // attribute list, and the parent of that is the method.
                        ArgumentList.Arguments: [var happening],
                        Parent.Parent: MethodDeclarationSyntax method
                    } mark
                && $"{mark.Name}" == "EventHandler"
                // The dispatcher binds an object's own methods only.
                && !method.Modifiers.Any(SyntaxKind.StaticKeyword)
            )
            {
                // The first parameter decides. Without one the type stays null, which Fits reads
                // as taking anything.
                var taken = method.ParameterList.Parameters.FirstOrDefault()?.Type;
                yield return new End(
                    true,
                    model.GetSymbolInfo(happening.Expression).Symbol!,
                    taken is null ? null : model.GetTypeInfo(taken).Type,
                    taken is NullableTypeSyntax,
                    PlaceOf(mark)
                );
            }
            else if (
                node is InvocationExpressionSyntax { ArgumentList.Arguments: [var name, ..] arguments } call
                && IsDispatch(model, call)
            )
            {
                // With only the event given, this stays empty and its type null, meaning that
                // nothing comes along.
                var given = arguments.Count < 2 ? default : model.GetTypeInfo(arguments[1].Expression);
                // A call that may send one of several events gives an End for each. A literal null
                // has no type of its own, so the type it is converted to is used.
                foreach (var member in Members(model, name.Expression))
                    yield return new End(false, member, given.Type ?? given.ConvertedType, false, PlaceOf(call));
            }
    }

    /// <summary>
    /// The name is checked first, since that needs only the syntax and spares most calls the
    /// costlier question to the model. The two patterns cover x.Dispatch and x?.Dispatch. Then the
    /// method's type must be the dispatcher interface or implement it.
    /// </summary>
    bool IsDispatch(SemanticModel model, InvocationExpressionSyntax call) =>
        call.Expression
            is MemberAccessExpressionSyntax { Name.Identifier.Text: "Dispatch" }
                or MemberBindingExpressionSyntax { Name.Identifier.Text: "Dispatch" }
        && model.GetSymbolInfo(call).Symbol?.ContainingType is { } type
        && type.AllInterfaces.Prepend(type).Contains(dispatcher, SymbolEqualityComparer.Default);

    /// <summary>The values that may be sent: several where the call chooses one, the enum itself where a variable brings any.</summary>
    static IEnumerable<ISymbol> Members(SemanticModel model, ExpressionSyntax sent)
    {
        // For "ready ? Event.A : Event.B" this finds A and B. If the whole expression has an enum
        // type, members of other enums are left out, as they only belong to a condition. Grouping
        // is needed because Event.A and the A within it are two nodes with one symbol.
        var type = model.GetTypeInfo(sent).Type;
        var members =
            from part in sent.DescendantNodesAndSelf().OfType<ExpressionSyntax>()
            let member = model.GetSymbolInfo(part).Symbol as IFieldSymbol
            where member is { ContainingType.TypeKind: TypeKind.Enum }
            where type?.TypeKind != TypeKind.Enum || SymbolEqualityComparer.Default.Equals(type, member.ContainingType)
            group member by member.Name into same
            select same.First();
        // A plain variable names no member, so its type stands in for it. If that is unknown too,
        // OfType drops the null and nothing is returned.
        return members.DefaultIfEmpty<ISymbol?>(type).OfType<ISymbol>();
    }

    IEnumerable<ISymbol> Mentions(SyntaxTree file, HashSet<string> names)
    {
        // Attributes are left out because each handler names its own event there, which would make
        // every heard event look mentioned.
        var model = code.GetSemanticModel(file);
        return from name in file.GetRoot().DescendantNodes().OfType<IdentifierNameSyntax>()
            where
                names.Contains(name.Identifier.Text)
                && !IsCompared(name)
                && !name.Ancestors().Any(node => node is AttributeSyntax)
            let member = model.GetSymbolInfo(name).Symbol
            where member is IFieldSymbol
            select member;
    }

    /// <summary>Who asks which event it was doesn't send it.</summary>
    static bool IsCompared(IdentifierNameSyntax name) =>
        name.Parent?.Parent
            is PatternSyntax
                or CaseSwitchLabelSyntax
                or BinaryExpressionSyntax
                {
                    // In "e == Event.Plain" the parent of Plain is the member access and the
                    // parent of that is the comparison, hence the two steps up. Patterns and case
                    // labels are found in the same way.
                    RawKind: (int)SyntaxKind.EqualsExpression or (int)SyntaxKind.NotEqualsExpression
                };

    static string NameOf(ISymbol happening) => happening.ToDisplayString(ShortName);

    /// <summary>
    /// Also the key by which Misfits tells handler types apart, besides being the text in its
    /// messages.
    /// </summary>
    static string Named(End end) =>
        end.Type?.ToDisplayString(SymbolDisplayFormat.MinimallyQualifiedFormat) ?? "nothing";

    /// <summary>
    /// Roslyn counts lines from 0 and editors from 1.
    /// </summary>
    string PlaceOf(SyntaxNode node) =>
        $"{Path.GetRelativePath(Root, node.SyntaxTree.FilePath)}:{node.GetLocation().GetLineSpan().StartLinePosition.Line + 1}";

    /// <summary>
    /// Files below an obj folder come from the build and aren't read as sources.
    /// </summary>
    IEnumerable<string> Files(string folder, string pattern) =>
        from file in Directory.EnumerateFiles(Path.Combine(Root, folder), pattern, SearchOption.AllDirectories)
        where !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}")
        select file;
}
