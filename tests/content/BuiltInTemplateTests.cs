using Brevant;
using LocalServers;

namespace Tests.Content;

/// Every template of the program against the classes that it names.
[Collection("engine")]
public sealed class BuiltInTemplateTests : IDisposable
{
    static readonly string Content = Path.Combine(ServerSettings.FindContent(), "built_in");

    readonly string dataFolder = Directory.CreateTempSubdirectory("templates").FullName;
    readonly EngineHost host;
    readonly List<string> errors = [];

    public BuiltInTemplateTests()
    {
        host = new EngineHost(GameProgram.Options(dataFolder, Content, EngineMode.Bare));
        EngineLog.Written += Hear;
    }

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

    [Fact]
    public void All_are_understood()
    {
        string root = Content;
        foreach (string file in Directory.EnumerateFiles(root, "*.xml", SearchOption.AllDirectories).Order())
        {
            string path = Path.ChangeExtension(Path.GetRelativePath(root, file), null).Replace('\\', '/');
            if (path == "Styles")
                continue;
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
        }
        Assert.True(errors.Count == 0, string.Join('\n', errors));
    }
}
