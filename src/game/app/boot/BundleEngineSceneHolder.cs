using System.Collections;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>An engine scene in a bundle.</summary>
public class BundleEngineSceneRequestParam
{
    public required string Path;
    public required string Name;

    /// <summary>Makes the scene the active one, in which new objects are created, once it is loaded.</summary>
    public bool SetActive;
}

/// <summary>A game scene that needs an engine scene from a bundle. Both are loaded and unloaded together.</summary>
public interface IRequireBundleEngineScene
{
    BundleEngineSceneRequestParam? GetRequiredBundleEngineSceneParam();
}

/// <summary>Loads an engine scene from a bundle, and unloads it when disposed.</summary>
public class BundleEngineSceneHolder(BundleEngineSceneRequestParam param) : IDisposable
{
    EngineScene? m_Scene;
    EngineScene? m_PrevActiveScene;

    /// <summary>The bundle's handle, held as long as the scene, which is built from it over several frames.</summary>
    IDisposable? m_Bundle;

    public IEnumerator LoadScene()
    {
        m_PrevActiveScene = EngineScene.Active;
        var loading = ResourceManager.I.LoadScene(param.Path, param.Name);
        m_Bundle = loading.UnloadHandle();
        yield return loading.ToFuture().WaitForCompletion();
        m_Scene = EngineScene.Find(param.Name);
        if (param.SetActive)
            yield return Utility.SetActiveScene(m_Scene);
    }

    public void Dispose()
    {
        if (m_Scene is not null)
        {
            m_Scene.Unload();
            m_Scene = null;
            Utility.SetActiveSceneImmediately(m_PrevActiveScene);
        }
        m_Bundle?.Dispose();
        m_Bundle = null;
    }
}
