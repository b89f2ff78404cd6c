using System.Numerics;

namespace Engine;

public sealed partial class SceneObject
{
    /// <summary>
    /// A copy with all components and children, as the parent's last child, with the same name. References inside the copy point into the copy,
    /// others stay. A copied template wakes up: all `OnCreated` hooks have run when this returns, parents first, then all `OnEnabled`.
    /// </summary>
    public SceneObject Copy(SceneObject? parent = null, bool keepWorldPlace = false) =>
        Copy(Transform, parent, keepWorldPlace).Object;

    /// <summary>Copies it to a place in the world.</summary>
    public SceneObject Copy(Vector3 position, Quaternion rotation, SceneObject? parent = null)
    {
        var copy = CopySleeping(Transform).Object;
        copy.Place(parent);
        OwnTexture.MakeAll();
        copy.Transform.Place(position, rotation);
        copy.Settle();
        return copy;
    }

    /// <summary>Answers what stands for the component in the copy.</summary>
    internal T Copy<T>(T component, SceneObject? parent, bool keepWorldPlace)
        where T : Component
    {
        var twin = CopySleeping(component);
        var copy = twin.Object;
        copy.Place(parent);
        OwnTexture.MakeAll();
        if (keepWorldPlace)
            copy.Transform.SetWorld(Transform.Position, Transform.Rotation, Transform.WorldScale);
        copy.Settle();
        return twin;
    }

    T CopySleeping<T>(T component)
        where T : Component
    {
        CopyTree();
        CopyValues();
        Carried.EndCopy();
        var twin = (T)component.Twin!;
        ForgetTwins();
        return twin;
    }

    SceneObject CopyTree()
    {
        Twin = new SceneObject(Name, Transform.GetType())
        {
            Layer = Layer,
            Tag = Tag,
            activeSelf = activeSelf,
            IsWidget = IsWidget,
            OpenNames = OpenNames is null ? null : [.. OpenNames],
        };
        Transform.Twin = Twin.Transform;
        foreach (var component in components)
            if (component != Transform && !component.IsRemoved)
                component.Twin = Twin.Attach(component.GetType());
        foreach (var child in children)
        {
            if (child.isRemoved)
                continue;
            var copy = child.CopyTree();
            copy.Parent = Twin;
            Twin.children.Add(copy);
        }
        foreach (var sleeper in Sleepers)
            if (sleeper.NeedsOwnCopy)
                Twin.Keep(sleeper.CopyTree());
        return Twin;
    }

    void CopyValues()
    {
        foreach (var component in components)
            if (component.Twin is { } twin)
            {
                twin.TakeEnabled(component);
                Carried.CopyFields(component, twin);
                twin.TakeFrom(component);
            }
        foreach (var child in children)
            child.CopyValues();
        foreach (var sleeper in Sleepers)
            sleeper.CopyValues();
    }

    void ForgetTwins()
    {
        Twin = null;
        foreach (var component in components)
            component.Twin = null;
        foreach (var child in children)
            child.ForgetTwins();
        foreach (var sleeper in Sleepers)
            sleeper.ForgetTwins();
    }
}
