/*
 * Builds a tiny program around a handler and a dispatch, runs EventAnalyzer over it and compares
 * the messages with the one that a row of test data expects. The rows pair what is sent with what
 * the handler takes, and null stands for no complaint at all.
 */
using Generators.Events;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Quorix.SimpleEvent;

namespace Tests.Generators;

public class EventAnalyzerTests
{
    [Theory]
    [InlineData("A, 1", "int a", null)]
    [InlineData("A, \"x\"", "object a", null)]
    [InlineData("A", "string? a", null)]
    [InlineData("A, 1", "", null)]
    [InlineData("A, 1", "long a", "E.A is sent with int, and Events.cs:2 wants long")]
    [InlineData("A", "int a", "E.A is sent with nothing, and Events.cs:2 wants int")]
    [InlineData("s ? E.A : E.B, 1", "string a", "E.A is sent with int, and Events.cs:2 wants string")]
    public async Task A_parameter_that_handlers_cannot_take_fails_the_build(string sent, string taken, string? error)
    {
        var code = CSharpCompilation.Create(
            "Events",
            [
                CSharpSyntaxTree.ParseText(
                    $$"""
                    using Quorix.SimpleEvent; enum E { A, B } class Ears {
                        [EventHandler(E.A)] void Hear({{taken}}) { }
                        static void Send(IDispatcher ears, bool s) => ears.Dispatch({{(
                        sent[0] == 'A' ? "E." : ""
                    )}}{{sent}});
                    }
                    """,
                    path: "Events.cs"
                ),
            ],
            new[] { typeof(object).Assembly.Location, typeof(IDispatcher).Assembly.Location }
                .Append(Path.Combine(Path.GetDirectoryName(typeof(object).Assembly.Location)!, "System.Runtime.dll"))
                .Select(path => MetadataReference.CreateFromFile(path)),
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary)
        );
        var faults = await code.WithAnalyzers([new EventAnalyzer()]).GetAnalyzerDiagnosticsAsync();
        Assert.Equal(error is null ? [] : [error], faults.Select(fault => fault.GetMessage()));
    }
}
