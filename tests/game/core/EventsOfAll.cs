/*
 * Compiles the source of the game and its local servers into one Roslyn compilation in memory and
 * finds events whose sending and handling don't match. The constructor does the heavy work: it
 * parses the files, binds them, and gathers two sets of event ends, one for the dispatchers and
 * one for what goes to the scenes. Misfits only passes on what the first set found. Loose goes
 * over both sets, each time with the other as a counterpart, and runs lazily, so its searches
 * through the source begin when the result is enumerated.
 */
using System.Text.RegularExpressions;
using Generators.Events;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Tests.Game.Core;

/// <summary>The events of the game and of those who play with it, read from their source as one. The build looks at each of the two by itself.</summary>
sealed class EventsOfAll
{
    /// <summary>
    /// The files are parsed outside their projects, so the usings that a project would supply come
    /// in as one more syntax tree. Without them many names wouldn't bind, their symbols would be
    /// null, and the events behind them would be missed.
    /// </summary>
    const string GlobalUsings = """
        global using System; global using System.Collections.Generic; global using System.IO; global using System.Linq;
        global using System.Net.Http; global using System.Threading; global using System.Threading.Tasks;
        global using System.Numerics; global using Engine;
        """;

    /// <summary>
    /// Cuts the test's own output folder at the first "/tests/", so the tests must run from
    /// somewhere below that folder of the repository. Every path to source or content starts here.
    /// </summary>
    public static readonly string Root = AppContext.BaseDirectory.Split("/tests/")[0];
    readonly CSharpCompilation code;
    /// <summary>
    /// An event field counts as heard or sent only within its own set: a scene handler doesn't
    /// answer an event that goes to a dispatcher.
    /// </summary>
    readonly EventEnds ends,
        endsOfScenes;

    public EventsOfAll()
    {
        // The assemblies left out of the references hold the program's own types. Referenced as
        // well, a type could exist once from source and once from metadata, and the two would be
        // different symbols.
        code = CSharpCompilation.Create(
            "Game",
            Files("src/game", "*.cs")
                .Concat(Files("src/local_servers", "*.cs"))
                .AsParallel()
                .Select(file =>
                    CSharpSyntaxTree.ParseText(File.ReadAllText(file), path: Path.GetRelativePath(Root, file))
                )
                .Append(CSharpSyntaxTree.ParseText(GlobalUsings)),
            from file in ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            where Path.GetFileName(file) is not ("Game.dll" or "LocalServers.dll" or "Desktop.dll" or "Tests.dll")
            select MetadataReference.CreateFromFile(file),
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary)
        );
        ends = new EventEnds(
            code,
            code.SyntaxTrees.AsParallel().SelectMany(file => EventEnd.In(code.GetSemanticModel(file)))
        );
        endsOfScenes = new EventEnds(code, code.SyntaxTrees.AsParallel().SelectMany(EndsOfScenes));
    }

    public IEnumerable<string> Misfits() => ends.Misfits().Select(misfit => misfit.Fault);

    /// <summary>Events that are only sent or only handled, each with its place. What is sent to the scenes themselves reaches no dispatcher, and the other way round.</summary>
    public IEnumerable<(string Event, string Fault)> Loose() =>
        Loose(ends, endsOfScenes).Concat(Loose(endsOfScenes, ends));

    IEnumerable<(string Event, string Fault)> Loose(EventEnds ends, EventEnds others)
    {
        // An event may also be sent through a variable, or by its name from a template or a motion.
        var unsent = ends.Heard.Where(ears => !ends.Sent.Contains(ears.Key)).ToArray();
        // The names serve as a cheap filter on the text of the syntax trees, so that the semantic
        // model is asked only about identifiers that could be one of these events.
        var names = unsent.Select(ears => ears.Key.Name).ToHashSet();
        var mentioned = code
            .SyntaxTrees.AsParallel()
            .SelectMany(file => Mentions(file, names, others))
            .ToHashSet(SymbolEqualityComparer.Default);
        // Collects single words that fill a pair of quotes or parentheses: "Close" in quotes and
        // Close in "Send(Close)" both yield Close, while in "Close(1)" only the 1 is taken.
        var texts = Files("src", "*.cs")
            .Concat(Files("content", "*.xml"))
            .AsParallel()
            .SelectMany(file => Regex.Matches(File.ReadAllText(file), @"(?<=[""(])\w+(?=["")])"))
            .Select(text => text.Value)
            .ToHashSet();
        // A handler without a direct sender is excused in two cases: its field is mentioned
        // somewhere other than in a comparison, an attribute or a call of the other set, or its
        // type is a key of what is sent and its name stands in one of the texts.
        foreach (var ears in unsent)
            if (
                !mentioned.Contains(ears.Key)
                && !(ends.Sent.Contains(ears.Key.ContainingType) && texts.Contains(ears.Key.Name))
            )
                yield return (
                    EventEnds.NameOf(ears.Key),
                    $"heard at {EventEnds.PlaceOf(ears.First())}, and nobody sends it"
                );
        // Keys that aren't fields are passed over here. They don't name a single event, so no
        // single handler can be missing for them.
        foreach (var calls in ends.Sent)
            if (calls.Key is IFieldSymbol && !ends.Heard.Contains(calls.Key))
                yield return (
                    EventEnds.NameOf(calls.Key),
                    $"sent at {EventEnds.PlaceOf(calls.First())}, and nobody hears it"
                );
    }

    /// <summary>
    /// Yields an end for each scene handler attribute and for each Dispatch call on a type whose
    /// name ends with GameSceneManager. The event is the first argument in both, and only one that
    /// binds to a field counts.
    /// </summary>
    IEnumerable<EventEnd> EndsOfScenes(SyntaxTree file)
    {
        var model = code.GetSemanticModel(file);
        foreach (var node in file.GetRoot().DescendantNodes())
        {
            var name = node switch
            {
                AttributeSyntax { Name: IdentifierNameSyntax { Identifier.Text: "SceneEventHandler" } } mark =>
                    mark.ArgumentList?.Arguments[0].Expression,
                InvocationExpressionSyntax
                {
                    Expression: MemberAccessExpressionSyntax { Name.Identifier.Text: "Dispatch" }
                } call
                    when model.GetSymbolInfo(call).Symbol?.ContainingType.Name.EndsWith("GameSceneManager") == true =>
                    call.ArgumentList.Arguments[0].Expression,
                _ => null,
            };
            if (name is not null && model.GetSymbolInfo(name).Symbol is IFieldSymbol happening)
                yield return new EventEnd(node is AttributeSyntax, happening, null, false, node.GetLocation());
        }
    }

    /// <summary>Where these names stand, unless it is a call that sends them to others.</summary>
    IEnumerable<ISymbol> Mentions(SyntaxTree file, HashSet<string> names, EventEnds others)
    {
        var model = code.GetSemanticModel(file);
        // The tests on plain syntax come before GetSymbolInfo because binding is the costly step.
        // The last condition drops a name that lies inside a call of the other set, compared by
        // file and text span.
        return from name in file.GetRoot().DescendantNodes().OfType<IdentifierNameSyntax>()
            where
                names.Contains(name.Identifier.Text)
                && !IsCompared(name)
                && !name.Ancestors().Any(node => node is AttributeSyntax)
            let member = model.GetSymbolInfo(name).Symbol
            where member is IFieldSymbol
            where
                !others
                    .Sent[member]
                    .Any(call => call.Place.SourceTree == file && call.Place.SourceSpan.Contains(name.Span))
            select member;
    }

    /// <summary>True when the name is only compared with an event, which doesn't send it.</summary>
    static bool IsCompared(IdentifierNameSyntax name) =>
        name.Parent?.Parent
            is PatternSyntax
                or CaseSwitchLabelSyntax
                or BinaryExpressionSyntax
                {
                    // In "Events.Open" the name's parent is the member access, and the grandparent
                    // is what uses it. So "kind == Events.Open" is a comparison, while in
                    // "Send(Events.Open)" the grandparent is an argument and the name counts as a
                    // mention.
                    RawKind: (int)SyntaxKind.EqualsExpression or (int)SyntaxKind.NotEqualsExpression
                };

    /// <summary>
    /// Searches all folders below the given one, but skips build output under obj, whose generated
    /// source isn't to be read as the program's own.
    /// </summary>
    static IEnumerable<string> Files(string folder, string pattern) =>
        from file in Directory.EnumerateFiles(Path.Combine(Root, folder), pattern, SearchOption.AllDirectories)
        where !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}")
        select file;
}
