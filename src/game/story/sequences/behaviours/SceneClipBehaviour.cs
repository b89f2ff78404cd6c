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
            var loading = StorySetting.LoadScene(scenePath, Name);
            yield return loading.WaitForCompletion();
            foreach (var root in (loading.Value ?? throw loading.Error!).Roots)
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
