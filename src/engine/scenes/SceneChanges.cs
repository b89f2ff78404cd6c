/*
 * Keeps loads in a queue and unloads in a list until their moment in the frame, which `Join` hooks
 * up. `Open` ends each load by finishing its `Pending` with the scene or with the error.
 */
namespace Engine;

/// <summary>
/// Scenes that wait to be loaded or to be gone. A scene opens between the updates and the tasks of a frame: who waits for it goes on before the
/// new objects have a first frame.
/// </summary>
internal static class SceneChanges
{
    static readonly Queue<(
        EngineScene Scene,
        bool Additive,
        Pending<EngineScene> Pending,
        Pending<SceneObject> Template,
        int Since
    )> Loading = [];
    static readonly List<(EngineScene Scene, Pending Pending)> Unloading = [];

    public static void Join()
    {
        Loading.Clear();
        Unloading.Clear();
        Frame.Join(FrameMoment.Tasks, static _ => OpenAll());
        Frame.Join(FrameMoment.Destructions, static _ => CloseAll());
    }

    public static Pending<EngineScene> Add(EngineScene scene, bool additive)
    {
        var pending = new Pending<EngineScene>();
        Loading.Enqueue((scene, additive, pending, BuiltIn.LoadAnywhere<SceneObject>(scene.Name), Clock.FrameCount));
        return pending;
    }

    public static Pending AddUnloading(EngineScene scene)
    {
        var pending = new Pending();
        Unloading.Add((scene, pending));
        return pending;
    }

    static void OpenAll()
    {
        // Only the head is looked at, so scenes open in the order they were asked for, and a slow
        // template holds back those behind it. A load asked for in frame 10 opens in frame 11 at
        // the earliest, even if a hook asks during this loop.
        while (Loading.TryPeek(out var next) && next.Since < Clock.FrameCount && next.Template.IsDone)
        {
            Loading.Dequeue();
            Open(next.Scene, next.Additive, next.Template, next.Pending);
        }
    }

    static void Open(EngineScene scene, bool additive, Pending<SceneObject> loaded, Pending<EngineScene> pending)
    {
        try
        {
            var template = loaded.Result
                ?? throw loaded.Error ?? new FileNotFoundException($"there is no scene {scene.Name}");
            // Comes after the template is known, so a scene that can't be found leaves the others
            // standing.
            if (!additive)
                scene.CloseOthers();
            scene.Open(template, becomesActive: !additive);
            pending.Finish(scene);
        }
        catch (Exception error) when (!pending.IsDone)
        {
            // An error of the loading itself isn't logged here, only handed on through `pending`.
            if (error != loaded.Error)
                EngineLog.Write(LogKind.Exception, $"scene {scene.Name}", error);
            // Takes the scene off the lists; if it was already active, another loaded one or a new
            // "Main" takes over.
            scene.Close();
            pending.Finish(error);
        }
    }

    static void CloseAll()
    {
        foreach (var (scene, pending) in Unloading)
        {
            // `Unload` has already called for the destruction of the roots.
            scene.Close();
            pending.Finish();
        }
        Unloading.Clear();
    }
}
