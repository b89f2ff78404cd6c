using System.Numerics;
using Engine;
using LocalServers;

namespace Benchmarks;

/// How long frames get while things are loaded and shown for the first time: one after another of each kind, as a window loads them.
static class Loads
{
    const double Limit = 8;
    static readonly string[] Endings = [".glb", ".atlas", ".xml", ".svg", ".png", ".jpg", ".opus"];

    static SceneObject screen = null!;

    public static void Run()
    {
        string content = ServerSettings.FindContent();
        using var stage = new Stage(EngineMode.OffScreen, Path.Combine(content, "built_in"), loadsBeside: true);
        Camera camera = new SceneObject("camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 1.2f, -3.5f);
        screen = new SceneObject("screen", null, withBox: true);
        screen.Add<Canvas>();
        Measure<SceneObject>(stage, "models", Paths(content, "figures"), made => made.Copy());
        Measure<SceneObject>(stage, "templates", [.. Paths(content, "built_in", "UI").Where(path => !path.Contains("/Samples/"))], made => made.Copy(screen));
        Measure<Texture>(stage, "pictures", Paths(content, "built_in", "Pictures"), Show);
        Measure<Sprite>(stage, "drawings", Paths(content, "built_in", "Icons"), Show);
        Measure<AudioClip>(stage, "sounds", Paths(content, ".packed/built_in", "Audio/BGM"), sound => new SceneObject("sound").Add<AudioSource>().Clip = sound);
    }

    static string[] Paths(string content, string folder, string below = "")
    {
        string root = Path.Combine(content, folder);
        return [.. Directory.EnumerateFiles(Path.Combine(root, below), "*", SearchOption.AllDirectories).Where(file => Endings.Contains(Path.GetExtension(file)))
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(root, file), null)).Order(StringComparer.Ordinal)];
    }

    static SceneObject Show(Texture texture)
    {
        Picture picture = new SceneObject("picture", screen).Add<Picture>();
        picture.Texture = texture;
        return picture.Object;
    }

    static SceneObject Show(Sprite sprite)
    {
        Image image = new SceneObject("image", screen).Add<Image>();
        image.Sprite = sprite;
        return image.Object;
    }

    /// The middle of all that are loaded says what a load costs, since other programs take turns on the machine's cores.
    static void Measure<T>(Stage stage, string kind, string[] paths, Func<T, object> show) where T : class
    {
        List<(double Milliseconds, string Path)> longest = [];
        foreach (string path in paths)
        {
            Pending<T> loading = BuiltIn.LoadLater<T>(path);
            double most = 0;
            object? shown = null;
            for (int frames = 0; frames < 5; frames += loading.IsDone ? 1 : 0)
            {
                double start = ThreadClock.Milliseconds;
                stage.Host.Step();
                if (loading.Result is { } loaded)
                    shown ??= show(loaded);
                most = Math.Max(most, ThreadClock.Milliseconds - start);
                Thread.Sleep(1);
            }
            longest.Add((most, path));
            if (shown is SceneObject made)
                made.Destroy();
            stage.Host.Step();
        }
        longest.Sort();
        var (worst, who) = longest[^1];
        Console.WriteLine($"{kind,-12}{longest.Count,5}   longest frame {longest[longest.Count / 2].Milliseconds,6:0.0} ms in the middle, {worst,6:0.0} ms for {who} (limit {Limit} ms)");
    }
}
