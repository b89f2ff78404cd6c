namespace Engine;

/// A set of objects that is loaded and unloaded together. One of them is active: new objects go there.
public sealed class EngineScene
{
    static readonly List<EngineScene> Loaded = [];
    static EngineScene active = null!;

    internal readonly List<SceneObject> RootList = [];

    EngineScene(string name) => Name = name;

    public string Name { get; }
    public bool IsLoaded { get; private set; }
    public Listing<SceneObject> Roots => new(RootList);

    /// Of templates: nothing in it runs, and it isn't listed.
    internal static EngineScene Templates { get; private set; } = null!;
    /// Of what goes on living when scenes change.
    internal static EngineScene Kept { get; private set; } = null!;

    public static EngineScene Active
    {
        get => active;
        set => active = value.IsLoaded ? value : throw new InvalidOperationException($"scene {value.Name} isn't loaded: it can't be the active one");
    }
    public static Listing<EngineScene> All => new(Loaded);

    public static EngineScene Create(string name)
    {
        var scene = new EngineScene(name) { IsLoaded = true };
        Loaded.Add(scene);
        return scene;
    }

    /// By any end of its path. Also one that is still loading, never one that is unloading.
    public static EngineScene? Find(string name)
    {
        foreach (EngineScene scene in Loaded)
            if (scene.Name == name || scene.Name.EndsWith("/" + name))
                return scene;
        return null;
    }

    /// By the path of a built-in scene or of a scene in a loaded bundle. Begins after this frame's destructions, never inside the call. Without `additive` all other scenes are gone, hooks included, before the
    /// first new object is made. Who waits for it goes on after the creation hooks, and before the new objects have a first frame or are drawn.
    public static Pending<EngineScene> Load(string name, bool additive = false) => throw null!;
    /// Done after its objects' `OnDestroyed`.
    public Pending Unload() => throw null!;
    public static event Action<EngineScene>? Opened;
    public static event Action<EngineScene>? Closed;

    internal static void StartFirst()
    {
        Templates = new EngineScene("Templates");
        Kept = Create("Kept");
        active = Create("Main");
    }

    /// Ends all objects, hooks included.
    internal static void EndAll()
    {
        for (int i = Loaded.Count - 1; i >= 0; i--)
            Loaded[i].DestroyRoots();
        Graveyard.Bury();
        Loaded.Clear();
    }

    void DestroyRoots()
    {
        for (int i = 0; i < RootList.Count; i++)
            RootList[i].Destroy();
    }
}
