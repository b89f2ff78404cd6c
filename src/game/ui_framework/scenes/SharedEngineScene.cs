using System.Collections;

namespace Quorix;

/// <summary>
/// Keeps the engine scenes that the game's scenes need, each once for all of them. They come and go in the middle of a transition, when the screen is covered:
/// what the old and the new scene share stays.
/// </summary>
public class SharedEngineScene : GameSceneManagerComponent
{
    readonly ResourceCounter<string> m_EngineScenes = new();
    readonly HashSet<string> m_DirtyScenes = [];
    readonly HashSet<string> m_ScenesToLoad = [];
    readonly HashSet<string> m_ScenesToUnload = [];

    /// <summary>Reloads the engine scene in the next transition, if it is still needed then.</summary>
    public void SetDirty(string name) => m_DirtyScenes.Add(name);

    public override void OnPrepareScene(GameScene scene) => Hold(scene);

    public override IEnumerator OnStartChangeTransition(GameScene nextScene, GameScene[] lastScenes)
    {
        foreach (var scene in lastScenes)
            Release(scene);
        yield break;
    }

    public override IEnumerator OnStartExitTransition(GameScene? nextScene, GameScene[] lastScenes)
    {
        foreach (var scene in lastScenes)
            Release(scene);
        yield break;
    }

    public override IEnumerator OnMiddleOfTransition(GameScene? nextScene)
    {
        // Transitions may overlap: each takes what was asked for so far.
        var (unload, dirty, load) = (Take(m_ScenesToUnload), Take(m_DirtyScenes), Take(m_ScenesToLoad));
        foreach (var name in unload)
            yield return UnloadScene(name);
        foreach (var name in dirty)
        {
            if (load.Contains(name) || !m_EngineScenes.Contains(name))
                continue;
            yield return UnloadScene(name);
            yield return LoadScene(name);
        }
        // The scene that requested it may have ended meanwhile.
        foreach (var name in load.Where(m_EngineScenes.Contains))
            yield return LoadScene(name);
    }

    protected void Hold(GameScene scene)
    {
        var name = GetSceneName(scene);
        if (m_EngineScenes.Hold(name))
            m_ScenesToLoad.Add(name);
    }

    protected void Release(GameScene scene)
    {
        var name = GetSceneName(scene);
        if (m_EngineScenes.Release(name))
            m_ScenesToUnload.Add(name);
    }

    protected virtual IEnumerator LoadScene(string name)
    {
        yield return EngineScene.Load(name, additive: true);
        yield return null;
    }

    protected virtual IEnumerator UnloadScene(string name)
    {
        if (EngineScene.Find(name) is { } scene)
            yield return scene.Unload();
    }

    static string GetSceneName(GameScene scene) => (scene as IRequireEngineScene)?.GetRequiredEngineSceneName() ?? "";

    static string[] Take(HashSet<string> names)
    {
        var taken = names.Where(name => name != "").ToArray();
        names.Clear();
        return taken;
    }
}
