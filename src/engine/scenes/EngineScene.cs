namespace Engine;

/// <summary>A set of objects that is loaded and unloaded together. One of them is active: new objects go there.</summary>
public sealed class EngineScene
{
    static readonly List<EngineScene> Scenes = [];
    static readonly List<EngineScene> WithKept = [];
    static EngineScene active = null!;

    internal readonly List<SceneObject> RootList = [];
    SceneAir? air;

    internal EngineScene(string name) => Name = name;

    public string Name { get; }
    public bool IsLoaded { get; private set; }
    public Listing<SceneObject> Roots => new(RootList);

    /// <summary>Holds templates: nothing in it runs, and it isn't listed.</summary>
    internal static EngineScene Templates { get; private set; } = null!;

    /// <summary>Holds what goes on living when scenes change; it isn't listed either.</summary>
    internal static EngineScene Kept { get; private set; } = null!;

    /// <summary>All scenes and what is kept across them, for searches.</summary>
    internal static Listing<EngineScene> Everywhere => new(WithKept);
    bool isUnloading;

    public static EngineScene Active
    {
        get => active;
        set
        {
            active = value.IsLoaded
                ? value
                : throw new InvalidOperationException($"scene {value.Name} isn't loaded: it can't be the active one");
            value.air?.Apply();
        }
    }
    public static Listing<EngineScene> All => new(Scenes);

    public static EngineScene Create(string name)
    {
        var scene = new EngineScene(name) { IsLoaded = true };
        Add(scene);
        return scene;
    }

    /// <summary>Finds a scene by any end of its path, also one that is still loading, never one that is unloading.</summary>
    public static EngineScene? Find(string name)
    {
        foreach (var scene in Scenes)
            if (!scene.isUnloading && (scene.Name == name || scene.Name.EndsWith("/" + name)))
                return scene;
        return null;
    }

    /// <summary>
    /// By the path of a built-in scene or of a scene in a loaded bundle. Begins after this frame's destructions, never inside the call. Without `additive` all other scenes are gone, hooks included, before the
    /// first new object is made. Whoever waits for it goes on after the creation hooks, and before the new objects have a first frame or are drawn.
    /// </summary>
    public static Pending<EngineScene> Load(string name, bool additive = false)
    {
        var scene = new EngineScene(name);
        Add(scene);
        return SceneChanges.Add(scene, additive);
    }

    /// <summary>Done after its objects' `OnDestroyed`.</summary>
    public Pending Unload()
    {
        if (isUnloading || !IsLoaded)
            throw new InvalidOperationException($"scene {Name} isn't loaded: it can't be unloaded");
        isUnloading = true;
        DestroyRoots();
        return SceneChanges.AddUnloading(this);
    }

    internal static void StartFirst()
    {
        Templates = new EngineScene("Templates");
        Kept = new EngineScene("Kept") { IsLoaded = true };
        WithKept.Add(Kept);
        active = Create("Main");
    }

    /// <summary>Ends all objects, hooks included.</summary>
    internal static void EndAll()
    {
        for (var i = Scenes.Count - 1; i >= 0; i--)
            Scenes[i].DestroyRoots();
        Kept.DestroyRoots();
        Graveyard.Bury();
        Templates.DestroyRoots();
        Graveyard.Bury();
        Scenes.Clear();
        WithKept.Clear();
    }

    /// <summary>Fills it from its template and wakes it up.</summary>
    internal void Open(SceneObject template, bool becomesActive)
    {
        IsLoaded = true;
        var copy = template.CopyAsleep();
        air = copy.Get<SceneAir>();
        if (becomesActive)
            Active = this;
        copy.ReleaseInto(this);
    }

    /// <summary>All others, at once and with their hooks.</summary>
    internal void CloseOthers()
    {
        IsLoaded = true;
        active = this;
        foreach (var scene in Scenes.ToArray())
            if (scene != this && scene.IsLoaded)
            {
                scene.DestroyRoots();
                Graveyard.Bury();
                scene.Close();
            }
    }

    /// <summary>Called when its objects are gone.</summary>
    internal void Close()
    {
        Scenes.Remove(this);
        WithKept.Remove(this);
        if (!IsLoaded)
            return;
        IsLoaded = false;
        if (active == this)
            active = Scenes.Find(scene => scene.IsLoaded) ?? Create("Main");
    }

    static void Add(EngineScene scene)
    {
        Scenes.Add(scene);
        WithKept.Add(scene);
    }

    void DestroyRoots()
    {
        for (var i = RootList.Count - 1; i >= 0; i--)
            RootList[i].Destroy();
    }
}
