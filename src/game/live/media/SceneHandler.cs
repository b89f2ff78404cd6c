using System.Collections;
using Brevant;
using Quorix.FutureEx;

namespace Quorix.Pelloma.Media;

/// <summary>Loads the scenes of a live's stage, one list after another. A singleton that outlasts changes of the game's scenes.</summary>
public class SceneHandler : Component
{
    readonly List<string> m_CurrentSceneList = [];
    readonly Queue<List<string>> m_ScheduledRequest = [];

    /// <summary>What a scene is made of stays loaded as long as the scene: it is made over several frames.</summary>
    readonly Dictionary<string, IDisposable> m_Bundles = [];
    Future<bool>? m_Loading;

    /// <summary>Raised with the path of each scene when its loading ends, also after a failure, so that listeners can uncover the stage.</summary>
    public event Action<string>? OnLoadEnd;

    /// <summary>Raised before a scene is unloaded, which waits for the task that the last listener returns.</summary>
    public event Func<IEnumerator>? OnPreUnload;
    public string? LatestLoadEndScene { get; set; }

    /// <summary>The current change, or null.</summary>
    public IFuture<bool>? Loading => m_Loading;
    public bool IsLoading => m_Loading is not null || m_ScheduledRequest.Count > 0;

    public static SceneHandler LoadOrCreate()
    {
        if (SceneObject.FindAny<SceneHandler>() is { } known)
            return known;
        var created = new SceneObject("SceneHandler").Add<SceneHandler>();
        created.Object.KeepAcrossScenes();
        return created;
    }

    public static string ConvertFileName(string path) => Path.GetFileName(path);

    public void Enqueue(SceneTrackInfo info) => m_ScheduledRequest.Enqueue(info.SceneList);

    /// <summary>Unloads all scenes as soon as the current change is done. The handler can be used again afterwards.</summary>
    public void Dispose()
    {
        m_ScheduledRequest.Clear();
        if (m_Loading is null)
            UnloadAllImmidiate();
        else
            m_Loading.Observe((_, _) => UnloadAllImmidiate());
    }

    public void UnloadAllImmidiate()
    {
        foreach (var path in m_CurrentSceneList)
        {
            EngineScene.Find(ConvertFileName(path))?.Unload();
            Release(path);
        }
        m_CurrentSceneList.Clear();
    }

    void Release(string path)
    {
        if (m_Bundles.Remove(path, out var bundle))
            bundle.Dispose();
    }

    protected override void OnFrame()
    {
        if (m_Loading is null && m_ScheduledRequest.TryDequeue(out var next))
        {
            m_Loading = new Future<bool>();
            Run(Change(next));
        }
    }

    IEnumerator Change(List<string> next)
    {
        foreach (var path in m_CurrentSceneList.Except(next).ToList())
        {
            if (OnPreUnload is not null)
                yield return OnPreUnload();
            yield return EngineScene.Find(ConvertFileName(path))?.Unload();
            Release(path);
            m_CurrentSceneList.Remove(path);
        }
        foreach (var path in next.Except(m_CurrentSceneList).ToList())
        {
            Release(path);
            var loading = ResourceManager.I.LoadScene(path, ConvertFileName(path));
            m_Bundles[path] = loading.UnloadHandle();
            yield return loading.ManualHandling().WaitForCompletion();
            if (EngineScene.Find(ConvertFileName(path)) is { } scene)
            {
                EngineScene.Active = scene;
                m_CurrentSceneList.Add(path);
            }
            LatestLoadEndScene = path;
            OnLoadEnd?.Invoke(path);
        }
        var done = m_Loading!;
        m_Loading = null;
        done.Success(true);
    }
}
