/*
 * Checks loading, replacing and unloading of scenes with a real content folder in a temporary
 * directory. The constructor writes a small Town scene there before it starts the engine on that
 * folder, and Dispose removes both. Actor components record their life cycle in the static Told
 * list, while Loader runs a load as a coroutine. Load and Unload return pending operations that
 * finish during a later engine step, so the tests look at the state both before and after
 * stepping.
 */
using System.Collections;

namespace Tests.Engine.Scenes;

[Collection("engine")]
public sealed class SceneTests : IDisposable
{
    static readonly List<string> Told = [];

    readonly string content = Directory.CreateTempSubdirectory("scenes").FullName;
    readonly BareEngine engine;

    public SceneTests()
    {
        Told.Clear();
        Directory.CreateDirectory(Path.Combine(content, "App/Scenes"));
        File.WriteAllText(
            Path.Combine(content, "App/Scenes/Town.xml"),
            """
            <Scene>
              <Actor object="First" Other="#Second"/>
              <Actor object="Second"/>
            </Scene>
            """
        );
        engine = new BareEngine(content);
    }

    public void Dispose()
    {
        // The engine is ended before the folder it was given as content is deleted.
        engine.Dispose();
        Directory.Delete(content, recursive: true);
    }

    /// <summary>
    /// Scene files name this component by its class name and set Other through an attribute.
    /// </summary>
    public class Actor : Component
    {
        public Actor? Other { get; set; }

        protected override void OnCreated() => Told.Add($"{Object.Name} created in {Object.Scene.Name}");

        protected override void OnFirstFrame() => Told.Add($"{Object.Name} first");

        protected override void OnDestroyed() => Told.Add($"{Object.Name} destroyed");
    }

    public class Loader : Component
    {
        public IEnumerator Load(string name)
        {
            var pending = EngineScene.Load(name);
            // Yielding the pending load suspends the coroutine until the load ends. Result may
            // then still be null, which is recorded as "nothing".
            yield return pending;
            Told.Add($"{pending.Result?.Name ?? "nothing"} loaded");
        }
    }

    [Fact]
    public void A_new_scene_comes_when_the_old_ones_are_gone_and_is_known_before_it_runs()
    {
        new SceneObject("old").Add<Actor>();
        var kept = new SceneObject("kept");
        kept.KeepAcrossScenes();
        var loader = kept.Add<Loader>();
        // Lets the first object pass its first frame, so that clearing the list leaves just the
        // messages caused by the load.
        engine.Step();
        Told.Clear();

        loader.Run(loader.Load("App/Scenes/Town"));
        // Run has already carried the coroutine to its first yield, so the scene can be found by
        // its short name although its content is not loaded.
        Assert.False(EngineScene.Find("Town")!.IsLoaded);
        engine.Step();
        // The order within one step is the point: old objects go, the new ones are created,
        // whoever waits for the load continues, and then first frames run. Code after a yield can
        // thus still prepare the new objects before their first frame.
        Assert.Equal(
            [
                "old destroyed",
                "First created in App/Scenes/Town",
                "Second created in App/Scenes/Town",
                "App/Scenes/Town loaded",
                "First first",
                "Second first",
            ],
            Told
        );
        var first = SceneObject.FindByName("First")!.Get<Actor>()!;
        Assert.Same(SceneObject.FindByName("Second")!.Get<Actor>(), first.Other);
        // The scene that holds the kept object is not listed, and new objects now go to the loaded
        // scene.
        Assert.Equal(["App/Scenes/Town"], EngineScene.All.Select(scene => scene.Name));
        Assert.Same(kept, SceneObject.FindByName("kept"));
        Assert.Same(EngineScene.Find("Town"), new SceneObject("new").Scene);
    }

    /// <summary>A scene's air depends neither on the scene before it nor on the order of its attributes.</summary>
    [Fact]
    public void A_scene_has_its_own_hour_and_air_or_a_clear_day()
    {
        (Color Sunlight, Color Haze, bool Fog) Air() =>
            (global::Engine.Drawing.Sunlight, global::Engine.Drawing.FogColor, global::Engine.Drawing.Fog);
        // The load is asked for first and carried out while stepping, so Air must be read after
        // the steps.
        void Enter(string scene)
        {
            EngineScene.Load("App/Scenes/" + scene);
            engine.Step(2);
        }
        File.WriteAllText(
            Path.Combine(content, "App/Scenes/Beach.xml"),
            """<Scene Fog="true" FogColor="#FF0000" Daytime="Sunset"/>"""
        );
        Enter("Town");
        var day = Air();
        Enter("Beach");
        Assert.Equal((new Color(1, 0, 0), true), (Air().Haze, Air().Fog));
        Assert.NotEqual(day.Sunlight, Air().Sunlight);
        // Town names no air at all, so returning to it must bring back the defaults and leave
        // nothing of Beach.
        Enter("Town");
        Assert.Equal(day, Air());
    }

    [Fact]
    public void Unloading_is_done_after_the_last_hooks()
    {
        var room = EngineScene.Create("Room");
        var before = EngineScene.Active;
        // New objects join the active scene, so Room is made active just long enough to receive
        // the chair.
        EngineScene.Active = room;
        new SceneObject("chair").Add<Actor>();
        EngineScene.Active = before;
        var gone = room.Unload();
        // After Unload the scene and its objects can no longer be found, but OnDestroyed runs in
        // the next step, and IsDone is expected to be true after that.
        Assert.Null(SceneObject.FindByName("chair"));
        Assert.Null(EngineScene.Find("Room"));
        Assert.DoesNotContain("chair destroyed", Told);
        engine.Step();
        Assert.Contains("chair destroyed", Told);
        Assert.True(gone.IsDone);
        Assert.False(room.IsLoaded);
    }

    [Fact]
    public void A_scene_that_is_missing_is_told_and_leaves_the_others_alone()
    {
        var old = new SceneObject("old");
        var pending = EngineScene.Load("App/Scenes/Nowhere");
        engine.Step(2);
        // The failure is handed over in the pending operation instead of being thrown from Step.
        // The old scene's objects stay, and no entry for the missing scene remains.
        Assert.IsType<FileNotFoundException>(pending.Error);
        Assert.True(old.Exists());
        Assert.Null(EngineScene.Find("Nowhere"));
    }
}
