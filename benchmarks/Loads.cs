/*
 * Loads assets one at a time while frames go on, and prints how long the longest frame took for
 * each kind. Run sets up a camera and a canvas, packs some content into a bundle in memory and
 * calls Measure once per kind with a way to load and a way to show. Paths supplies the names of
 * what lies on the disk, and the Show methods hang pictures below the shared screen object, which
 * Run has to create first.
 */
using System.Numerics;
using System.Text;
using Engine;
using LocalServers;

namespace Benchmarks;

/// <summary>How long frames get while things are loaded and shown for the first time: one after another of each kind, as a window loads them.</summary>
static class Loads
{
    const double Limit = 8;
    static readonly string[] Endings = [".glb", ".atlas", ".xml", ".svg", ".png", ".jpg", ".opus"];

    static SceneObject screen = null!;

    public static void Run()
    {
        var content = ServerSettings.FindContent();
        using var stage = new Stage(EngineMode.OffScreen, Path.Combine(content, "built_in"), loadsBeside: true);
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 1.2f, -3.5f);
        screen = new SceneObject("screen", null, withBox: true);
        screen.Add<Canvas>();
        // These frames pass before anything is measured, so what the camera and canvas cost at
        // first isn't counted for a model.
        for (var i = 0; i < 10; i++)
            stage.Host.Step();
        var icons = Paths(content, "built_in", "Icons");
        // The first 40 icons are left out of the bundle and measured singly as drawings below, so
        // no icon is loaded in both ways.
        var bundle = Pack(icons[40..], Paths(content, "figures", "Map"));
        Measure(stage, "models", Paths(content, "figures", "Character"), BuiltIn.LoadLater<SceneObject>, made =>
            made.Copy()
        );
        Measure(stage, "scenes", bundle.SceneNames, path => EngineScene.Load(path, additive: true), scene => scene);
        Measure(stage, "drawings", icons[..40], BuiltIn.LoadLater<Sprite>, Show);
        // Pack names the drawings of an atlas by their position, so "0" is there in each.
        Measure(stage, "atlases", bundle.AssetNames, bundle.LoadLater<SpriteAtlas>, atlas => Show(atlas.Find("0")!));
        // those of the camera want a running game
        Measure(
            stage,
            "templates",
            [.. Paths(content, "built_in", "UI").Where(path => !path.Contains("/Samples/") && !path.Contains("/UIAR"))],
            BuiltIn.LoadLater<SceneObject>,
            made => made.Copy(screen)
        );
        Measure(stage, "pictures", Paths(content, "built_in", "Pictures"), BuiltIn.LoadLater<Texture>, Show);
        Measure(stage, "sounds", Paths(content, ".packed/built_in", "Audio/BGM"), BuiltIn.LoadLater<AudioClip>, sound =>
            new SceneObject("sound").Add<AudioSource>().Clip = sound
        );
    }

    /// <summary>Atlases of eight drawings and scenes with two models each.</summary>
    static Bundle Pack(string[] icons, string[] models)
    {
        // The last group may be smaller: 20 icons give atlases 0 and 1 with eight drawings and
        // atlas 2 with four.
        var writer = new BundleWriter("loads");
        foreach (var (index, names) in icons.Chunk(8).Index())
            writer.Add(
                $"Atlas/{index}.atlas",
                Encoding.UTF8.GetBytes(
                    $$"""{ "Tag": "{{index}}", "Sprites": { {{string.Join(", ", names.Select((name, at) => $"\"{at}\": \"{name}\""))}} } }"""
                )
            );
        foreach (var (index, names) in models.Chunk(2).Index())
            writer.Add(
                $"Scenes/{index}.xml",
                Encoding.UTF8.GetBytes(
                    $"<Scene>{string.Concat(names.Select(name => $"<Copy of=\"{name}\"/>"))}</Scene>"
                )
            );
        var file = new MemoryStream();
        writer.Save(file);
        return Bundle.FromMemory(file.ToArray())!;
    }

    /// <summary>
    /// Gives names relative to the root folder and without their ending: Icons/a.png below built_in
    /// becomes Icons/a. Ordinal order keeps the sequence the same on each machine, which matters
    /// because Measure treats the first one apart.
    /// </summary>
    static string[] Paths(string content, string folder, string below = "")
    {
        var root = Path.Combine(content, folder);
        return
        [
            .. Directory
                .EnumerateFiles(Path.Combine(root, below), "*", SearchOption.AllDirectories)
                .Where(file => Endings.Contains(Path.GetExtension(file)))
                .Select(file => Path.ChangeExtension(Path.GetRelativePath(root, file), null))
                .Order(StringComparer.Ordinal),
        ];
    }

    static SceneObject Show(Texture texture)
    {
        var picture = new SceneObject("picture", screen).Add<Picture>();
        picture.Texture = texture;
        return picture.Object;
    }

    static SceneObject Show(Sprite sprite)
    {
        var image = new SceneObject("image", screen).Add<Image>();
        image.Sprite = sprite;
        return image.Object;
    }

    /// <summary>The middle of all that are loaded says what a load costs, since other programs take turns on the machine's cores.</summary>
    static void Measure<T>(
        Stage stage,
        string kind,
        IReadOnlyList<string> paths,
        Func<string, Pending<T>> load,
        Func<T, object> show
    )
        where T : class
    {
        List<(double Milliseconds, string Path)> longest = [];
        foreach (var path in paths)
        {
            var loading = load(path);
            double most = 0;
            object? shown = null;
            // Counts the frames after which the load is done, so the one that finishes it is the
            // first of five. The others catch what showing it costs later.
            for (var frames = 0; frames < 5; frames += loading.IsDone ? 1 : 0)
            {
                var start = ThreadClock.Milliseconds;
                stage.Host.Step();
                // The right side of ??= runs only while shown is null, so a result is shown once,
                // within the measured time of that frame.
                if (loading.Result is { } loaded)
                    shown ??= show(loaded);
                most = Math.Max(most, ThreadClock.Milliseconds - start);
                Thread.Sleep(1);
            }
            longest.Add((most, path));
            (shown as SceneObject)?.Destroy();
            (shown as EngineScene)?.Unload();
            // One frame outside the measurement, so the removal isn't charged to the next path.
            stage.Host.Step();
        }
        // code and shaders are compiled for the first of a kind: the title does that, or the cover between scenes hides it
        var first = longest[0].Milliseconds;
        // The first entry has to be taken out before sorting, while it still is the first one
        // loaded. A kind needs at least two paths, or nothing is left to report.
        longest.RemoveAt(0);
        // Tuples sort by milliseconds, then by path, so the last is the worst. With 40 drawings 39
        // remain, and index 19 is the middle.
        longest.Sort();
        var (worst, who) = longest[^1];
        Console.WriteLine(
            $"{kind, -12}{longest.Count, 5}   longest frame {longest[longest.Count / 2].Milliseconds, 6:0.0} ms in the middle, {worst, 6:0.0} ms for {who} (limit {Limit} ms); the first one {first:0.0} ms"
        );
    }
}
