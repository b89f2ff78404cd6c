using System.Collections;
using Quorix.FutureEx;

namespace Brevant;

/// An engine scene in a bundle.
public class BundleEngineSceneRequestParam
{
    public required string Path;
    public required string Name;

    /// New objects go there once it is loaded.
    public bool SetActive;
}

/// A scene that needs one; it comes and goes with the scene.
public interface IRequireBundleEngineScene
{
    BundleEngineSceneRequestParam? GetRequiredBundleEngineSceneParam();
}

/// Loads such an engine scene, and unloads it when disposed.
public class BundleEngineSceneHolder(BundleEngineSceneRequestParam param) : IDisposable
{
    EngineScene? m_Scene;
    EngineScene? m_PrevActiveScene;

    public IEnumerator LoadScene()
    {
        m_PrevActiveScene = EngineScene.Active;
        yield return ResourceManager.I.LoadScene(param.Path, param.Name).ToFuture().WaitForCompletion();
        m_Scene = EngineScene.Find(param.Name);
        if (param.SetActive)
            yield return Utility.SetActiveScene(m_Scene);
    }

    public void Dispose()
    {
        if (m_Scene == null)
            return;
        m_Scene.Unload();
        m_Scene = null;
        Utility.SetActiveSceneImmediately(m_PrevActiveScene);
    }
}
