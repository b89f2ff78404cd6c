using System.Diagnostics.CodeAnalysis;

namespace Engine;

// Searches never answer what was destroyed by itself; a destroyed object still answers with its own components, in `OnDestroyed` too.
// Switched-off objects count only when asked for, judged from this object downwards: what is above it doesn't matter.
public sealed partial class SceneObject
{
    /// <summary>The component or interface of this kind on this object, or null.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsRemoved)
                return found;
        return null;
    }

    public Component? Get(Type type)
    {
        foreach (var component in components)
            if (type.IsInstanceOfType(component) && !component.IsRemoved)
                return component;
        return null;
    }

    public bool TryGet<T>([NotNullWhen(true)] out T? found)
        where T : class => (found = Get<T>()) is not null;

    public T GetOrAdd<T>()
        where T : Component => Get<T>() ?? Add<T>();

    /// <summary>Searches this object first, then upwards, or downwards in depth-first order.</summary>
    public T? GetInParents<T>(bool inactiveToo = false)
        where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if ((inactiveToo || at.activeSelf) && at.Get<T>() is { } found)
                return found;
        return null;
    }

    public T? GetInChildren<T>(bool inactiveToo = false)
        where T : class
    {
        if (!inactiveToo && !activeSelf)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
            if (!child.isRemoved && child.GetInChildren<T>(inactiveToo) is { } found)
                return found;
        return null;
    }

    /// <summary>Empties, fills and returns `into`, or else a new list.</summary>
    public List<T> GetAll<T>(List<T>? into = null)
        where T : class
    {
        var all = Emptied(into);
        AddOwn(all);
        return all;
    }

    public List<T> GetAllInChildren<T>(bool inactiveToo = false, List<T>? into = null)
        where T : class
    {
        var all = Emptied(into);
        AddAll(all, inactiveToo);
        return all;
    }

    /// <summary>The object at a path of names such as "Root/Panel/Title", switched off or not. Empty names are passed over.</summary>
    public SceneObject? Find(string path)
    {
        var at = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            var name = path.AsSpan(part);
            if (name.Length > 0)
                at = at.Child(name);
            if (at is null)
                return null;
        }
        return at;
    }

    SceneObject? Child(ReadOnlySpan<char> name)
    {
        foreach (var child in children)
            if (!child.isRemoved && name.SequenceEqual(child.Name))
                return child;
        return null;
    }

    public static SceneObject? FindByName(string name)
    {
        foreach (var scene in EngineScene.Everywhere)
        foreach (var root in scene.Roots)
            if (root.FirstActive(name) is { } found)
                return found;
        return null;
    }

    public static List<SceneObject> FindAllByTag(string tag, List<SceneObject>? into = null)
    {
        var all = Emptied(into);
        foreach (var scene in EngineScene.Everywhere)
        foreach (var root in scene.Roots)
            root.AddTagged(tag, all);
        return all;
    }

    public static T? FindAny<T>()
        where T : Component
    {
        foreach (var scene in EngineScene.Everywhere)
        foreach (var root in scene.Roots)
            if (!root.isRemoved && root.GetInChildren<T>() is { } found)
                return found;
        return null;
    }

    public static List<T> FindAll<T>(bool inactiveToo = false, List<T>? into = null)
        where T : Component
    {
        var all = Emptied(into);
        foreach (var scene in EngineScene.Everywhere)
        foreach (var root in scene.Roots)
            if (!root.isRemoved)
                root.AddAll(all, inactiveToo);
        return all;
    }

    /// <summary>Calls also those that are switched off, but none whose creation hook never ran.</summary>
    internal static void TellAll<T>(Action<T> call)
        where T : class
    {
        foreach (var component in FindAll<Component>(inactiveToo: true))
            if (component is T listener && component.IsCreated)
                component.Guard(_ => call(listener));
    }

    static List<T> Emptied<T>(List<T>? list)
    {
        list?.Clear();
        return list ?? [];
    }

    SceneObject? FirstActive(string name)
    {
        if (!Active)
            return null;
        if (Name == name)
            return this;
        foreach (var child in children)
            if (child.FirstActive(name) is { } found)
                return found;
        return null;
    }

    void AddTagged(string tag, List<SceneObject> all)
    {
        if (!Active)
            return;
        if (Tag == tag)
            all.Add(this);
        foreach (var child in children)
            child.AddTagged(tag, all);
    }

    void AddOwn<T>(List<T> all)
        where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsRemoved)
                all.Add(found);
    }

    void AddAll<T>(List<T> all, bool inactiveToo)
        where T : class
    {
        if (!inactiveToo && !activeSelf)
            return;
        AddOwn(all);
        foreach (var child in children)
            if (!child.isRemoved)
                child.AddAll(all, inactiveToo);
    }
}
