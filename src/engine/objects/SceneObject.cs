namespace Engine;

/// <summary>
/// A thing in the world or on the screen: a name, a place in the tree, and components.
/// Made by code, by copying a template, or by loading an engine scene.
/// </summary>
public sealed partial class SceneObject : IDestroyable
{
    static int lastId;

    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool activeSelf = true;

    /// <summary>Under a parent with a `Box`, or with `withBox`, the new object has one too; else it stands in the world. That never changes.</summary>
    public SceneObject(string name, SceneObject? parent = null, bool withBox = false)
        : this(name, withBox || parent?.Transform is Box ? typeof(Box) : typeof(Transform))
    {
        Place(parent);
        Active = CanBeActive;
        Transform.Create();
        Transform.StartRunning();
    }

    /// <summary>Creates an object that has no place in the tree yet and doesn't run.</summary>
    internal SceneObject(string name, Type transform)
    {
        Name = name;
        Transform = (Transform)Attach(transform);
    }

    /// <summary>No other object of this run has had it.</summary>
    public int Id { get; } = ++lastId;
    public string Name { get; set; }

    /// <summary>0 to 31: one numbering for cameras, physics and visibility. `Layers` knows their names.</summary>
    public int Layer { get; set; }
    public string Tag { get; set; } = "";
    public Transform Transform { get; }
    public SceneObject? Parent { get; private set; }

    /// <summary>In their order. Destroyed ones stay listed until the frame's end, so a walk may destroy, but not move them elsewhere.</summary>
    public Listing<SceneObject> Children => new(children);
    public EngineScene Scene { get; private set; } = null!;

    /// <summary>A sleeping tree: it can be searched, changed and copied, and nothing in it ever runs.</summary>
    public bool IsTemplate { get; private set; }
    public bool IsDestroyed { get; private set; }

    /// <summary>The object's own switch. `Active` also asks its parents.</summary>
    public bool ActiveSelf
    {
        get => activeSelf;
        set
        {
            activeSelf = value;
            Settle();
        }
    }

    /// <summary>True when it and all its parents are switched on. Components run only then.</summary>
    public bool Active { get; private set; }

    /// <summary>The names from the root down, for the log.</summary>
    internal string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";
    internal Listing<Component> Components => new(components);

    /// <summary>What stands for this one in the copy, while a tree is copied.</summary>
    internal SceneObject? Twin;

    /// <summary>Destroyed by itself, not with its parent.</summary>
    bool isRemoved;

    bool CanBeActive => activeSelf && !IsTemplate && !IsDestroyed && Parent is not { Active: false };

    public T Add<T>()
        where T : Component => (T)Add(typeof(T));

    public Component Add(Type type)
    {
        if (IsDestroyed)
            throw new InvalidOperationException($"{Path} is destroyed: {type.Name} can't be added");
        if (type.IsAssignableTo(typeof(Transform)))
            throw new ArgumentException($"{Path} has its transform already");
        var component = Attach(type);
        component.Create();
        component.StartRunning();
        return component;
    }

    internal Component Attach(Type type)
    {
        var kind = ComponentType.Of(type);
        var component = kind.Create();
        component.Class = kind;
        component.Object = this;
        components.Add(component);
        return component;
    }

    /// <summary>The place among its siblings, from 0; on canvases later siblings are drawn in front.</summary>
    public int Order
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            var to = Math.Clamp(value, 0, siblings.Count - 1);
            if (siblings[to] == this)
                return;
            siblings.Remove(this);
            siblings.Insert(to, this);
            Transform.OrderChanged();
        }
    }

    List<SceneObject> Siblings => Parent?.children ?? Scene.RootList;

    public void SetParent(SceneObject? parent, bool keepWorldPlace)
    {
        if (parent == Parent)
            return;
        for (var above = parent; above is not null; above = above.Parent)
            if (above == this)
                throw new ArgumentException($"{Path} can't be moved below itself, to {parent!.Path}");
        if (parent is { IsDestroyed: true } && !IsDestroyed)
            throw new ArgumentException($"{Path} can't be moved to {parent.Path}, which is destroyed");
        var position = Transform.Position;
        var rotation = Transform.Rotation;
        var scale = Transform.WorldScale;
        Siblings.Remove(this);
        Place(parent);
        Transform.ParentChanged();
        if (keepWorldPlace)
            Transform.SetWorld(position, rotation, scale);
        Settle();
    }

    /// <summary>Keeps the object when scenes change.</summary>
    public void KeepAcrossScenes()
    {
        if (Parent is not null)
            SetParent(null, keepWorldPlace: true);
        Siblings.Remove(this);
        Place(null, EngineScene.Kept);
    }

    /// <summary>Makes it the last child of the parent, or the last root of the scene.</summary>
    void Place(SceneObject? parent, EngineScene? scene = null)
    {
        Parent = parent;
        SetScene(parent?.Scene ?? scene ?? (IsTemplate ? EngineScene.Templates : EngineScene.Active));
        Siblings.Add(this);
    }

    void SetScene(EngineScene scene)
    {
        Scene = scene;
        IsTemplate = scene == EngineScene.Templates;
        foreach (var child in children)
            child.SetScene(scene);
    }

    /// <summary>Starts and stops the components of this tree as its switches say.</summary>
    void Settle()
    {
        if (Active == CanBeActive)
            return;
        var changed = ComponentLists.Borrow();
        Switch(!Active, changed);
        if (Active)
            Wake(changed);
        else
            foreach (var component in changed)
            {
                component.StopRunning();
                component.StopTasks();
            }
        ComponentLists.GiveBack(changed);
    }

    /// <summary>All creation hooks first, parents before children, then all others.</summary>
    static void Wake(List<Component> components)
    {
        foreach (var component in components)
            component.Create();
        foreach (var component in components)
            component.StartRunning();
    }

    /// <summary>Its children become roots of the scene and wake up together; it is of no use afterwards.</summary>
    internal void ReleaseInto(EngineScene scene)
    {
        var woken = ComponentLists.Borrow();
        foreach (var child in children)
        {
            child.Parent = null;
            child.SetScene(scene);
            scene.RootList.Add(child);
        }
        OwnTexture.MakeAll();
        foreach (var child in children)
            if (child.CanBeActive)
                child.Switch(true, woken);
        children.Clear();
        Wake(woken);
        ComponentLists.GiveBack(woken);
    }

    void Switch(bool on, List<Component> changed)
    {
        Active = on;
        changed.AddRange(components);
        foreach (var child in children)
            if (child.Active != child.CanBeActive)
                child.Switch(on, changed);
    }

    internal void JoinRunning(Type kind, Roll roll)
    {
        foreach (var component in components)
            if (component.IsRunning && kind.IsInstanceOfType(component))
                roll.Join(component);
        foreach (var child in children)
            child.JoinRunning(kind, roll);
    }

    public override string ToString() => Path;
}
