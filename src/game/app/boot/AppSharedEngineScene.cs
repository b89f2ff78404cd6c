using System.Collections;
using Quorix;

namespace Brevant;

/// Keeps the engine scenes that the game's scenes need, each once for all of them. They come and go in the middle of a transition, while the screen is covered.
public class AppSharedEngineScene : GameSceneManagerComponent
{
    readonly ResourceCounter<string> m_EngineScenes = new();
    readonly HashSet<string> m_DirtyScenes = [];
    readonly HashSet<string> m_ScenesToLoad = [];
    readonly HashSet<string> m_ScenesToUnload = [];
    int m_TransitionLock;

    /// It is loaded afresh in the next transition, if it is still needed then.
    public void SetDirty(string name) => m_DirtyScenes.Add(name);

    public override IEnumerator OnStartPushTransition(GameScene nextScene, GameScene? lastScene)
    {
        yield return AcquireTransitionLock();
        Hold(nextScene);
    }

    public override IEnumerator OnStartChangeTransition(GameScene nextScene, GameScene[] lastScenes)
    {
        yield return AcquireTransitionLock();
        // Held before the old ones let go: what both need stays.
        Hold(nextScene);
        foreach (var scene in lastScenes) Release(scene);
    }

    public override IEnumerator OnStartExitTransition(GameScene? nextScene, GameScene[] lastScenes)
    {
        yield return AcquireTransitionLock();
        foreach (var scene in lastScenes) Release(scene);
    }

    public override IEnumerator OnMiddleOfTransition(GameScene? nextScene)
    {
        foreach (var name in m_ScenesToUnload) yield return UnloadScene(name);
        foreach (var name in m_DirtyScenes)
        {
            if (m_ScenesToLoad.Contains(name) || !m_EngineScenes.Contains(name)) continue;
            yield return UnloadScene(name);
            yield return LoadScene(name);
        }
        foreach (var name in m_ScenesToLoad) yield return LoadScene(name);
        m_ScenesToUnload.Clear();
        m_DirtyScenes.Clear();
        m_ScenesToLoad.Clear();
        m_TransitionLock--;
    }

    IEnumerator AcquireTransitionLock()
    {
        while (m_TransitionLock > 0) yield return null;
        m_TransitionLock++;
    }

    static string GetSceneName(GameScene scene) => (scene as IRequireEngineScene)?.GetRequiredEngineSceneName() ?? "";

    void Hold(GameScene scene)
    {
        var name = GetSceneName(scene);
        if (m_EngineScenes.Hold(name)) m_ScenesToLoad.Add(name);
    }

    void Release(GameScene scene)
    {
        var name = GetSceneName(scene);
        if (m_EngineScenes.Release(name)) m_ScenesToUnload.Add(name);
    }

    static IEnumerator LoadScene(string name)
    {
        if (name != "") yield return EngineScene.Load(name, additive: true);
    }

    static IEnumerator UnloadScene(string name)
    {
        if (name == "" || EngineScene.Find(name) is not { IsLoaded: true } scene) yield break;
        yield return scene.Unload();
        yield return BuiltIn.FreeUnused();
    }
}
