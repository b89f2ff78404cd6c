using System.Collections;
using Quorix.FutureEx;
using Quorix.Sequences;

namespace Brevant.Sequence;

/// <summary>Shows another scene while the clip lasts. The scene is loaded before the play.</summary>
public class SceneClipBehaviour : ClipBehaviour
{
    public string scenePath = "";

    [NonSerialized]
    bool m_isLoaded;

    [NonSerialized]
    EngineScene? m_previous;

    /// <summary>The scene's own root objects. Objects that join it later, such as a gift in the player's hand, stay visible when a part restarts.</summary>
    [NonSerialized]
    SceneObject[]? m_roots;

    string Name => Path.GetFileName(scenePath);

    /// <summary>False again when the scene was unloaded at the end of a play.</summary>
    public override bool IsLoaded => m_isLoaded && (!ResourceManager.IsValid() || EngineScene.Find(Name) is not null);

    public override IEnumerator OnLoad()
    {
        if (EngineScene.Find(Name) is null && ResourceManager.IsValid())
        {
            yield return ResourceManager.I.PreDownloader.PreDownload([scenePath]).WaitForCompletion();
            var loading = ResourceManager.I.LoadScene(scenePath, Name).ToFuture();
            // Only this way is it hidden before it is drawn: behind a loading screen the future succeeds before the scene is there, and else a picture later.
            yield return WaitFor.Until(() => EngineScene.Find(Name) is { IsLoaded: true } || loading.Failed);
            foreach (var root in EngineScene.Find(Name)?.Roots ?? default)
            {
                root.SetLayer(Layer.Sequence, true);
                root.ActiveSelf = false;
            }
        }
        m_isLoaded = true;
    }

    public override void OnBegin()
    {
        if (EngineScene.Find(Name) is not { } scene)
            return;
        m_previous = EngineScene.Active;
        m_roots ??= [.. scene.Roots];
        Show(true);
        EngineScene.Active = scene;
    }

    public override void OnEnd()
    {
        if (m_previous is not { } previous)
            return;
        m_previous = null;
        Show(false);
        if (previous.IsLoaded)
            EngineScene.Active = previous;
    }

    public override void OnDestroy()
    {
        m_isLoaded = false;
        m_roots = null;
        EngineScene.Find(Name)?.Unload();
    }

    void Show(bool isShown)
    {
        foreach (var root in (m_roots ?? []).Where(root => root.Exists()))
            root.ActiveSelf = isShown;
    }
}
