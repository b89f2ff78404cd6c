/*
 * Collects what motions do to a tree of objects, so that several can be mixed before anything is
 * set. `Find` turns the tracks of a motion into values once; tracks that move the same thing share
 * one value, which is where they mix. Callers `Add` the motions of a layer, call `EndLayer` so
 * that the next layer starts from the held values again, and `Write` at the end. `Hold` renews the
 * values from which fades begin.
 */
namespace Engine;

/// <summary>All that the motions of one animator move. What is looked up once stays, so playing allocates nothing.</summary>
internal sealed class MovedValues(SceneObject root, Action<MovedThing>? report = null)
{
    readonly Dictionary<(SceneObject, string), MovedValue> known = [];
    /// <summary>
    /// In the order of each motion's tracks. A null stays too: a track that found nothing isn't
    /// looked up or reported again.
    /// </summary>
    readonly Dictionary<Motion, MovedValue?[]> ofMotions = [];
    readonly List<MovedValue> all = [];

    public SceneObject Root => root;

    /// <summary>True while nobody sees the figure, so its joints needn't move.</summary>
    public bool SkipsJoints { get; set; }

    public void Add(Motion motion, float time, float weight)
    {
        var values = Find(motion);
        for (var i = 0; i < values.Length; i++)
            if (values[i] is { IsLost: false } value && !(SkipsJoints && motion.Tracks[i].Thing.IsJoint))
                value.Add(motion.Tracks[i].At(time, value), weight);
    }

    public void EndLayer()
    {
        foreach (var value in all)
            value.EndLayer();
    }

    public void Write()
    {
        foreach (var value in all)
            value.Write();
    }

    public void Hold()
    {
        foreach (var value in all)
            value.Hold();
    }

    public MovedValue?[] Find(Motion motion)
    {
        if (!ofMotions.TryGetValue(motion, out var values))
            ofMotions.Add(motion, values = [.. motion.Tracks.Select(track => Find(track.Thing))]);
        return values;
    }

    MovedValue? Find(MovedThing thing)
    {
        var owner = thing.IsJoint ? FindJoint(root, thing.Object) : root.Find(thing.Object);
        // A missing joint is passed over in silence, while any other missing object is reported.
        if (owner is null)
            return thing.IsJoint ? null : Miss(thing);
        (SceneObject, string) key = (owner, $"{thing.Component}.{thing.Value}");
        if (known.TryGetValue(key, out var value))
            return value;
        value = Create(owner, thing);
        if (value is null)
            return Miss(thing);
        // Held at once, so that a first weight below 1 blends from what stood there before.
        value.Hold();
        known.Add(key, value);
        all.Add(value);
        return value;
    }

    MovedValue? Miss(MovedThing thing)
    {
        if (report is null)
            EngineLog.Write(LogKind.Error, $"{root.Path}: nothing to move at {thing}");
        else
            report(thing);
        return null;
    }

    /// <summary>
    /// Depth first, beginning with the object itself: of several with the same name the first one
    /// met counts.
    /// </summary>
    static SceneObject? FindJoint(SceneObject at, string name)
    {
        if (at.Name == name)
            return at;
        foreach (var child in at.Children)
            if (!child.IsDestroyed && FindJoint(child, name) is { } found)
                return found;
        return null;
    }

    static MovedValue? Create(SceneObject owner, MovedThing thing)
    {
        // These three have values of their own, so that rotations blend by slerp; anything else of
        // a transform goes on to the general lookup below.
        if (thing.Component == nameof(Transform))
            switch (thing.Value)
            {
                case nameof(Transform.LocalPosition):
                    return new MovedPlace(owner.Transform);
                case nameof(Transform.LocalRotation):
                    return new MovedTurn(owner.Transform);
                case nameof(Transform.LocalScale):
                    return new MovedSize(owner.Transform);
            }
        object? moved = thing.Component == "Object" ? owner : TemplateAttributes.Called(owner, thing.Component);
        if (moved is null)
            return null;
        // A blend shape wins over a member of the renderer with the same name.
        if (moved is SkinnedRenderer { Mesh: { } mesh } renderer && mesh.BlendShape(thing.Value) is >= 0 and var shape)
            return new MovedBlendShape(renderer, shape);
        if (Member.TryFind(moved.GetType(), thing.Value) is not { } member)
            return null;
        // One to four numbers fit the vector that tracks hold; all else is moved by name.
        return member.Parts is > 0 and <= 4 ? new MovedMember(moved, member) : new MovedName(moved, member);
    }
}
