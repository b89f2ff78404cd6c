using System.Collections;
using Quorix.FutureEx;

namespace Brevant.Sequence;

/// <summary>A place of a cut-scene, in a scene of its own: loaded before it begins, and hidden while it plays elsewhere.</summary>
public sealed class SubScene(string path)
{
    readonly string name = Path.GetFileName(path);
    bool isLoaded;
    EngineScene? previous;

    /// <summary>The scene's own root objects. Objects that join it later, such as a gift in the player's hand, stay visible when a part restarts.</summary>
    SceneObject[]? roots;

    /// <summary>False again when the scene was unloaded at the end of a play.</summary>
    public bool IsLoaded => isLoaded && (!ResourceManager.IsValid() || EngineScene.Find(name) is not null);

    public IEnumerator Load()
    {
        if (EngineScene.Find(name) is null && ResourceManager.IsValid())
        {
            var loading = StorySetting.LoadScene(path, name);
            yield return loading.WaitForCompletion();
            foreach (var root in (loading.Value ?? throw loading.Error!).Roots)
            {
                root.SetLayer(Layer.Sequence, true);
                root.ActiveSelf = false;
            }
        }
        isLoaded = true;
    }

    public void Show()
    {
        if (EngineScene.Find(name) is not { } scene)
            return;
        previous = EngineScene.Active;
        roots ??= [.. scene.Roots];
        SetActive(true);
        EngineScene.Active = scene;
    }

    public void Hide()
    {
        if (previous is not { } before)
            return;
        previous = null;
        SetActive(false);
        if (before.IsLoaded)
            EngineScene.Active = before;
    }

    public void Unload()
    {
        isLoaded = false;
        roots = null;
        EngineScene.Find(name)?.Unload();
    }

    void SetActive(bool isShown)
    {
        foreach (var root in (roots ?? []).Where(root => root.Exists()))
            root.ActiveSelf = isShown;
    }
}
