/*
 * Feeds small marked classes to LiveDataGenerator and checks two things: which faults it reports,
 * and which outputs it writes again after a change. Compile turns a snippet into a compilation,
 * Driver makes a fresh generator driver, and Run returns a driver that holds the results. A driver
 * remembers its last run, so the second test hands the first run's driver on to the later ones.
 */
using Generators.LiveData;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Quorix.Pelloma;

namespace Tests.Generators;

public class LiveDataGeneratorTests
{
    /// <summary>
    /// List and Dictionary share an assembly with object, so Distinct keeps it from being
    /// referenced twice. System.Runtime is added by path because no type here leads to it.
    /// </summary>
    static readonly MetadataReference[] References =
    [
        .. new[] { typeof(object), typeof(LiveDataAttribute), typeof(List<>), typeof(Dictionary<,>) }
            .Select(type => type.Assembly.Location)
            .Append(Path.Combine(Path.GetDirectoryName(typeof(object).Assembly.Location)!, "System.Runtime.dll"))
            .Distinct()
            .Select(path => MetadataReference.CreateFromFile(path)),
    ];

    /// <summary>
    /// Keys must differ along the whole line of bases, as the third row shows, where B.Y clashes
    /// with the X of A. The last row has nested lists and a marked class and enum as members, and
    /// must give no fault.
    /// </summary>
    [Theory]
    [InlineData("[LiveData(1)] class A; [LiveData(1)] class B;", "B: the id 1 is that of another type too")]
    [InlineData(
        "[LiveData(1)] class A { [Key(5)] public int X; [Key(5)] public int Y; }",
        "A.Y: the key 5 is that of X too"
    )]
    [InlineData(
        "[LiveData(1)] class A { [Key(5)] public int X; } [LiveData(2)] class B : A { [Key(5)] public int Y; }",
        "B.Y: the key 5 is that of X too"
    )]
    [InlineData(
        "[LiveData(1)] class A { [Key(5)] public System.DateTime X; }",
        "A.X: System.DateTime can't be live data"
    )]
    [InlineData(
        "[LiveData(1)] class A { [Key(5)] public List<B> X; } [OldLiveData(2)] class B;",
        "A.X: System.Collections.Generic.List<B> can't be live data"
    )]
    [InlineData("class A; [LiveData(2)] class B : A;", "B: its base A has no mark of the same set")]
    [InlineData(
        "[LiveData(1)] class A { [Key(5)] public B X; } [LiveData(2)] class B { [Key(1)] public List<List<int>> X; [Key(2)] public E Y; } [LiveData(3)] enum E { A, B }",
        null
    )]
    public void A_wrong_mark_is_named(string code, string? error)
    {
        var faults = Run(Compile(code), Driver()).GetRunResult().Diagnostics;
        Assert.Equal(error is null ? [] : [error], faults.Select(fault => fault.GetMessage()));
        Assert.All(faults, fault =>
            Assert.Equal(("Marks.cs", DiagnosticSeverity.Error), (fault.Location.GetLineSpan().Path, fault.Severity))
        );
    }

    /// <summary>Everybody in the team builds all day, so a change elsewhere mustn't make the generator write all files anew.</summary>
    [Fact]
    public void Only_what_changed_is_written_anew()
    {
        const string marks =
            "[LiveData(1)] class A { [Key(1)] public int X; } [LiveData(2)] class B { [Key(1)] public int X; }";
        var before = Compile(marks);
        var driver = Run(before, Driver());

        // The added class has no mark, so no output may count as new or modified.
        var elsewhere = before.AddSyntaxTrees(CSharpSyntaxTree.ParseText("class C;"));
        Assert.DoesNotContain(Reasons(Run(elsewhere, driver)), reason =>
            reason is IncrementalStepRunReason.New or IncrementalStepRunReason.Modified
        );

        // Only the key of B changes, from 1 to 2. A is parsed anew with it but means the same, so
        // its output must come from the cache while that of B is modified. RunGenerators leaves
        // the given driver as it was, so this run too is compared with the first.
        var changed = before.ReplaceSyntaxTree(
            before.SyntaxTrees[0],
            Parse(marks.Replace("B { [Key(1)]", "B { [Key(2)]"))
        );
        var reasons = Reasons(Run(changed, driver)).ToArray();
        Assert.Contains(IncrementalStepRunReason.Modified, reasons);
        Assert.Contains(IncrementalStepRunReason.Cached, reasons);
    }

    static IEnumerable<IncrementalStepRunReason> Reasons(GeneratorDriver driver) =>
        driver
            .GetRunResult()
            .Results[0]
            .TrackedOutputSteps.SelectMany(steps => steps.Value)
            .SelectMany(step => step.Outputs)
            .Select(output => output.Reason);

    /// <summary>
    /// Without the tracking of steps, TrackedOutputSteps would be empty and Reasons would have
    /// nothing to give.
    /// </summary>
    static GeneratorDriver Driver() =>
        CSharpGeneratorDriver.Create(
            [new LiveDataGenerator().AsSourceGenerator()],
            driverOptions: new GeneratorDriverOptions(
                IncrementalGeneratorOutputKind.None,
                trackIncrementalGeneratorSteps: true
            )
        );

    static GeneratorDriver Run(Compilation compilation, GeneratorDriver driver) => driver.RunGenerators(compilation);

    static CSharpCompilation Compile(string code) =>
        CSharpCompilation.Create(
            "Marks",
            [Parse(code)],
            References,
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary)
        );

    /// <summary>
    /// The path is what the test of the faults looks for in their locations.
    /// </summary>
    static SyntaxTree Parse(string code) =>
        CSharpSyntaxTree.ParseText(
            "using System.Collections.Generic; using Quorix.Pelloma;\n" + code,
            path: "Marks.cs"
        );
}
