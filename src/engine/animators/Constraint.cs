using System.Numerics;

namespace Engine;

/// <summary>Keeps an object at, turned like, or aimed at others, after the animators and before late updates. Offsets turn with the source; constrained sources come first.</summary>
public sealed class Constraint : Component
{
    /// <summary>Where the object would be without the constraint, and where the constraint put it last.</summary>
    (Vector3 Position, Quaternion Rotation, Vector3 Scale) free,
        put;
    int frame = -1;
    bool hasPut;

    public ConstraintKind Kind { get; set; }
    public float Weight { get; set; } = 1;

    /// <summary>A source that is null or destroyed is ignored.</summary>
    public IList<(Transform? Source, float Weight)> Sources { get; } = [];
    public Vector3 PositionOffset { get; set; }
    public Vector3 AngleOffset { get; set; }

    /// <summary>Is multiplied by the source's scale.</summary>
    public Vector3 ScaleOffset { get; set; } = Vector3.One;

    internal static void Join() =>
        Engine.Frame.Join(FrameMoment.Constraints, static _ =>
            Running<Constraint>.Walk(static constraint => constraint.Apply())
        );

    void Apply()
    {
        if (frame == Clock.FrameCount)
            return;
        frame = Clock.FrameCount;
        for (var i = 0; i < Sources.Count; i++)
        for (var above = Sources[i].Source?.Object; above is not null; above = above.Parent)
            if (above.Get<Constraint>() is { IsRunning: true } first)
                first.Apply();
        // Whatever moved the object since the last update has moved its unconstrained place.
        var now = (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale);
        if (!hasPut || now != put)
            free = now;
        if (!FindSource(out var position, out var rotation, out var scale))
            return;
        Follow(position, rotation, scale);
        Transform.LocalPosition = Vector3.Lerp(free.Position, Transform.LocalPosition, Weight);
        Transform.LocalRotation = Quaternion.Slerp(free.Rotation, Transform.LocalRotation, Weight);
        Transform.LocalScale = Vector3.Lerp(free.Scale, Transform.LocalScale, Weight);
        put = (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale);
        hasPut = true;
    }

    void Follow(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        if (Kind is ConstraintKind.Position or ConstraintKind.Parent)
            Transform.Position = position + Vector3.Transform(PositionOffset, rotation);
        if (Kind is ConstraintKind.Rotation or ConstraintKind.Parent)
            Transform.Rotation = rotation * Rotations.FromAngles(AngleOffset);
        if (Kind == ConstraintKind.Scale)
            Transform.LocalScale = scale * ScaleOffset / (Object.Parent?.Transform.WorldScale ?? Vector3.One);
        if (Kind == ConstraintKind.Aim && position != Transform.Position)
            Transform.Rotation =
                Rotations.Look(position - Transform.Position, Vector3.UnitY) * Rotations.FromAngles(AngleOffset);
    }

    /// <summary>The middle of all sources by their weights; false when none counts.</summary>
    bool FindSource(out Vector3 position, out Quaternion rotation, out Vector3 scale)
    {
        float sum = 0;
        position = default;
        rotation = Quaternion.Identity;
        scale = default;
        for (var i = 0; i < Sources.Count; i++)
        {
            var (source, weight) = Sources[i];
            if (!source.Exists() || weight <= 0)
                continue;
            sum += weight;
            var share = weight / sum;
            position = Vector3.Lerp(position, source.Position, share);
            rotation = Quaternion.Slerp(rotation, source.Rotation, share);
            scale = Vector3.Lerp(scale, source.WorldScale, share);
        }
        return sum > 0;
    }
}

public enum ConstraintKind
{
    Position,
    Rotation,
    Scale,
    Parent,
    Aim,
}
