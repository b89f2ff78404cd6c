namespace Engine;

// What the reader of templates needs besides.
public sealed partial class SceneObject
{
    static readonly List<SceneObject> None = [];
    List<SceneObject>? sleepers;
    SceneObject? keeper;

    /// <summary>It was copied from a file of its own.</summary>
    internal bool IsWidget;
    internal List<OpenName>? OpenNames;

    /// <summary>The component that its element is called after.</summary>
    internal Component Own => components[Math.Min(1, components.Count - 1)];

    /// <summary>Trees that lie in this one for code to copy, without being part of it.</summary>
    List<SceneObject> Sleepers => sleepers ?? None;
    bool refersToKeeper;

    /// <summary>Then each copy of its keeper has its own.</summary>
    bool NeedsOwnCopy => refersToKeeper || OpenNames is { Count: > 0 };

    internal SceneObject CopyAsleep() => CopySleeping(Transform).Object;

    internal void PutAsleep(SceneObject? parent)
    {
        Parent = parent;
        parent?.children.Add(this);
        SetScene(EngineScene.Templates);
    }

    /// <summary>Makes a child a sleeper.</summary>
    internal void Detach()
    {
        var parent = Parent!;
        parent.children.Remove(this);
        Parent = null;
        parent.Keep(this);
    }

    void Keep(SceneObject sleeper)
    {
        (sleepers ??= []).Add(sleeper);
        sleeper.keeper = this;
        sleeper.SetScene(EngineScene.Templates);
    }

    /// <summary>What a widget's names didn't find inside it may be above the place where it is used.</summary>
    internal void OfferNames(SceneObject? above)
    {
        OpenNames?.RemoveAll(open => FieldNames.Fill(above, open.Name, this));
        foreach (var inner in WithSleepers())
            inner.OfferNames(above);
    }

    /// <summary>Its children, and the trees that lie in it for code to copy.</summary>
    internal IEnumerable<SceneObject> WithSleepers() => children.Concat(Sleepers);

    /// <summary>The nearest object of that name below it, upper floors first.</summary>
    internal SceneObject? FindNearest(string name, bool widgetsToo)
    {
        var floor = children;
        while (floor.Count > 0)
        {
            if (floor.Find(child => child.Name == name) is { } found)
                return found;
            floor = [.. floor.Where(child => widgetsToo || !child.IsWidget).SelectMany(child => child.children)];
        }
        return null;
    }

    /// <summary>The nearest object of that name in the same template.</summary>
    internal SceneObject? FindAround(string name)
    {
        SceneObject? left = null;
        for (var at = this; at is not null; at = at.Parent ?? at.keeper)
        {
            if ((at.Name == name ? at : at.FindNearest(name, widgetsToo: true)) is { } found)
            {
                if (left is not null)
                    left.refersToKeeper = true;
                return found;
            }
            if (at.Parent is null)
                left = at;
        }
        return null;
    }
}
