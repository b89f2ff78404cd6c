/*
 * Polls a story file's write time and plays the story again whenever that time changes. `Show`
 * creates the component and starts `Watch`, which waits for the game's resources, then calls
 * `Play` on a change and `HideScreens` while a cut-scene runs. Each replay gets a new
 * `EventManager`, but all share one dispatcher, so the start and end handlers bound once in `Show`
 * serve every run.
 */
using System.Collections;
using Brevant;
using Brevant.EventOperations;
using Engine;
using LocalServers;
using LocalServers.Assets.Recipes.Stories;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.VisualScripting;

namespace Desktop;

/// <summary>Plays a story's text over the title, and again from the changed scene when it is saved. The table of a cut-scene plays as it was packed.</summary>
sealed class StoryView : Component
{
    const float LookEvery = 0.2f;

    readonly StoryTrial trial = new(ServerSettings.FindContent());
    string file = "";
    /// <summary>
    /// Starts at the default date, which no file time equals, so the first look already plays the
    /// story.
    /// </summary>
    DateTime saved;
    EventManager? manager;
    readonly EventDispatcher<EventHandlerAttribute> dispatcher = new();
    readonly List<Canvas> hidden = [];
    bool isCutScene;

    public static void Show(string file)
    {
        var view = new SceneObject("StoryView").Add<StoryView>();
        view.dispatcher.Bind(view);
        view.Object.KeepAcrossScenes();
        view.file = file;
        view.Run(view.Watch());
    }

    /// <summary>While a cut-scene plays, no screen of the game lies over its picture, whenever it comes.</summary>
    void HideScreens()
    {
        foreach (var root in EngineScene.All.SelectMany(scene => scene.Roots))
        foreach (var canvas in root.GetAllInChildren<Canvas>())
            if (canvas.Object.Layer == (int)Layer.UI && canvas.Enabled)
            {
                // Only canvases found enabled are switched off and remembered, so the end of the
                // cut-scene doesn't turn on those the game had off itself.
                canvas.Enabled = false;
                hidden.Add(canvas);
            }
    }

    [EventHandler(SequenceStart.Event.Start)]
    void OnCutSceneStart() => isCutScene = true;

    [EventHandler(SequenceStart.Event.End)]
    void OnCutSceneEnd()
    {
        isCutScene = false;
        foreach (var canvas in hidden.Where(canvas => canvas.Exists()))
            canvas.Enabled = true;
        hidden.Clear();
    }

    IEnumerator Watch()
    {
        yield return WaitFor.Until(() =>
            ResourceManager.IsValid() && ResourceManager.I.Initialized && UIManager.I.Indicator.Exists()
        );
        while (true)
        {
            if (File.GetLastWriteTimeUtc(file) is var time && time != saved)
            {
                // Stored before playing, so a story that fails to parse is logged once, not at
                // every look.
                saved = time;
                Play();
            }
            if (isCutScene)
                HideScreens();
            yield return WaitFor.RealSeconds(LookEvery);
        }
    }

    void Play()
    {
        if (Path.GetExtension(file) == ".csv")
        {
            // Only the file's name counts here: "drafts/intro.csv" loads "Tutorial/Scripts/intro".
            Play(manager => manager.Load("Tutorial/Scripts/" + Path.GetFileNameWithoutExtension(file)));
            return;
        }
        EventScript script;
        try
        {
            script = DataAsset.Parse<EventScript>(file, trial.Write(File.ReadAllText(file)));
        }
        catch (Exception error) when (error is FormatException or IOException or InvalidDataException)
        {
            EngineLog.Write(LogKind.Warning, $"{file}: {error.Message}");
            // The previous manager is destroyed only in the other `Play`, so after a failed parse
            // the running story goes on.
            return;
        }
        Play(manager => manager.Load(EventScript.Create([new TriedStory(script)])));
    }

    void Play(Func<EventManager, IFuture<EventContext>> load)
    {
        if (manager.Exists())
            manager.Object.Destroy();
        // Keeps a time scale set during the previous run from carrying over into this one.
        TimeManager.I.TimeScale.Reset();
        manager = EventManager.CreateInstance(dispatcher);
        manager.Object.KeepAcrossScenes();
        load(manager)
            .ObserveSuccess(context =>
                manager.Run(context).ObserveSuccess(_ => EngineLog.Write(LogKind.Info, "the story is over"))
            );
    }

    /// <summary>Runs a script that lies nowhere yet, under the player's control.</summary>
    sealed class TriedStory(EventScript script) : SubEvent("", isControl: true)
    {
        /// <summary>
        /// Hands over the parsed script itself, so no path is needed to find it.
        /// </summary>
        protected override IFuture<EventContext> Load(EventManager manager, EventManager outer) =>
            manager.Load(script, outer.Loading);
    }
}
