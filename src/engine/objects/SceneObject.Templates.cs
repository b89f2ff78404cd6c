namespace Engine;

// What templates need: widgets, names that are still open, and trees that wait to be copied.
public sealed partial class SceneObject
{
    static readonly List<SceneObject> None = [];
    List<SceneObject>? sleepers;
    SceneObject? keeper;

    /// <summary>True when the object was copied from a template file of its own.</summary>
    internal bool IsWidget;
    internal List<OpenName>? OpenNames;

    /// <summary>The component after which the object's element in the template is called.</summary>
    internal Component Own => components[Math.Min(1, components.Count - 1)];

    /// <summary>Trees that lie in this one for code to copy, without being part of it.</summary>
    List<SceneObject> Sleepers => sleepers ?? None;
    bool refersToKeeper;

    /// <summary>True when each copy of its keeper needs a copy of this tree too: it refers to things of the keeper, or has names that are still open.</summary>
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

    /// <summary>Names that a widget's own file didn't take are offered to the components above the place where the widget is used.</summary>
    internal void OfferNames(SceneObject? above)
    {
        OpenNames?.RemoveAll(open => FieldNames.Fill(above, open.Name, this));
        foreach (var inner in WithSleepers())
            inner.OfferNames(above);
    }

    /// <summary>Its children, and the trees that lie in it for code to copy.</summary>
    internal IEnumerable<SceneObject> WithSleepers() => children.Concat(Sleepers);

    /// <summary>The first object of that name below this one, level by level.</summary>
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
                left?.refersToKeeper = true;
                return found;
            }
            if (at.Parent is null)
                left = at;
        }
        return null;
    }
}
