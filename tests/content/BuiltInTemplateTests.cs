/*
 * Loads the program's XML templates into a bare engine and compares them with the game's source
 * code. One test looks for template names in the code, one for controls that no pointer can reach,
 * and one tries to load each template. xUnit makes a new object for each test, so each has its own
 * engine, data folder and list of errors. The shared collection keeps these tests from running
 * beside others that use the engine.
 */
using System.Text.RegularExpressions;
using Brevant;
using LocalServers;

namespace Tests.Content;

/// <summary>Every template of the program against the classes that it names.</summary>
[Collection("engine")]
public sealed class BuiltInTemplateTests : IDisposable
{
    static readonly string Content = Path.Combine(ServerSettings.FindContent(), "built_in");

    /// <summary>
    /// The engine gets an empty folder of its own for data, so that a test leaves nothing behind
    /// for the next.
    /// </summary>
    readonly string dataFolder = Directory.CreateTempSubdirectory("templates").FullName;
    readonly EngineHost host;
    readonly List<string> errors = [];

    /// <summary>
    /// It listens only after the host has been made, so the list holds what is logged from then on,
    /// during the test itself.
    /// </summary>
    public BuiltInTemplateTests()
    {
        host = new EngineHost(GameProgram.Options(dataFolder, Content, EngineMode.Bare));
        EngineLog.Written += Hear;
    }

    /// <summary>
    /// The log's event is static and would keep this object alive and filling its list during later
    /// tests. The folder goes last, when the engine no longer uses it.
    /// </summary>
    public void Dispose()
    {
        EngineLog.Written -= Hear;
        host.Dispose();
        Directory.Delete(dataFolder, recursive: true);
    }

    void Hear(LogKind kind, string text, string details)
    {
        if (kind is LogKind.Error or LogKind.Exception)
            errors.Add(text);
    }

    /// <summary>
    /// Turns files into the names that code loads them by: built_in/UI/Shop.xml becomes UI/Shop,
    /// with forward slashes on Windows too. Styles isn't a template and is left out. The folder is
    /// read anew each time this is enumerated.
    /// </summary>
    static IEnumerable<string> Paths =>
        Directory
            .EnumerateFiles(Content, "*.xml", SearchOption.AllDirectories)
            .Order()
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(Content, file), null).Replace('\\', '/'))
            .Where(path => path != "Styles");

    /// <summary>A missing template never opens, mostly without an error. Where code completes a path, only its beginning is compared.</summary>
    [Fact]
    public void Screens_that_code_names_are_written()
    {
        // The expression takes what follows a quotation mark up to the first character that can't
        // be in a path, so "UI/Card{number}" is looked for as UI/Card. Hence a template has to
        // start with the name from the code, not equal it.
        var root = ServerSettings.FindContent();
        string[] bundles = Directory.GetFiles(Path.Combine(root, "bundles/UI")),
            there = [.. Paths, .. bundles.Select(file => $"UI/{Path.GetFileNameWithoutExtension(file)}")],
            missing =

            [
                .. Directory
                    .EnumerateFiles(Path.Combine(root, "../src/game"), "*.cs", SearchOption.AllDirectories)
                    .SelectMany(File.ReadLines)
                    // Operations of the story have names like paths.
                    .Where(line => !line.Contains("[EventScriptOperation"))
                    .SelectMany(line => Regex.Matches(line, @"(?<="")(UI|UI3D|Widgets)/[\w/]+"))
                    .Select(path => path.Value)
                    .Where(path => !Array.Exists(there, one => one.StartsWith(path, StringComparison.Ordinal))),
            ];
        Assert.True(missing.Length == 0, string.Join('\n', missing));
    }

    /// <summary>A finger reaches a control only through a graphic that takes pointers or that the control names.</summary>
    [Fact]
    public void Fingers_find_every_control()
    {
        // Controls with a Target are passed over. The others need at least one graphic that takes
        // pointers, on themselves or below, and inactive ones count because they may be shown
        // later.
        string[] dead =
        [
            .. from path in Paths
            where path.StartsWith("UI/") || path.StartsWith("Widgets/")
            from control in BuiltIn.Load<SceneObject>(path)!.GetAllInChildren<Control>(inactiveToo: true)
            where control.Target is null
            where !control.Object.GetAllInChildren<Graphic>(inactiveToo: true).Exists(graphic => graphic.TakesPointers)
            select $"{path}: {control.Object.Path}",
        ];
        Assert.True(dead.Length == 0, string.Join('\n', dead));
    }

    [Fact]
    public void All_are_understood()
    {
        // An exception is caught for each template, so that one bad file doesn't hide the rest.
        // Errors that are only logged reach the same list through Hear.
        foreach (var path in Paths)
            try
            {
                if (path.StartsWith("Motions/"))
                    BuiltIn.Load<AnimatorController>(path);
                else
                    BuiltIn.Load<SceneObject>(path);
            }
            catch (Exception error)
            {
                errors.Add(error.Message);
            }
        Assert.True(errors.Count == 0, string.Join('\n', errors));
    }
}
