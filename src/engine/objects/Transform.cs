using System.Numerics;

namespace Engine;

/// <summary>Place, rotation and size of a scene object, relative to its parent. Under a scale of 0, setting world values leaves the local ones, and points of the world read as 0.</summary>
public class Transform : Component
{
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Matrix4x4 localToWorld = Matrix4x4.Identity;
    Matrix4x4 worldToLocal = Matrix4x4.Identity;

    /// <summary>True when the cached matrix is out of date. Then those of all objects below are too, so marking them can stop here.</summary>
    bool isOld = true;
    bool isInverseOld = true;

    /// <summary>Grows when the place in the world may have changed since `LocalToWorld` was last read.</summary>
    internal int Changes { get; private set; }

    /// <summary>Grows whenever any transform's `Changes` does.</summary>
    internal static int Moves { get; private set; }

    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            localPosition = value;
            MarkOld();
        }
    }

    /// <summary>Any length but zero will do; an all-zero one is no turn.</summary>
    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = value.LengthSquared() > 0 ? Quaternion.Normalize(value) : Quaternion.Identity;
            MarkOld();
        }
    }

    /// <summary>Degrees, each read back as 0 up to 360; a hair below 0 reads as 0. At x = 90 or 270, z reads 0 and y holds the whole turn.</summary>
    public Vector3 LocalAngles
    {
        get => Rotations.ToAngles(localRotation);
        set => LocalRotation = Rotations.FromAngles(value);
    }
    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            MarkOld();
        }
    }
    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set
        {
            if (Above is null)
                LocalPosition = value;
            else if (Above.IsInvertible)
                LocalPosition = Above.PointToLocal(value);
        }
    }
    public Quaternion Rotation
    {
        get => Above is null ? localRotation : Quaternion.Normalize(Above.Rotation * localRotation);
        set => LocalRotation = Above is null ? value : Quaternion.Conjugate(Above.Rotation) * value;
    }
    public Vector3 Angles
    {
        get => Rotations.ToAngles(Rotation);
        set => Rotation = Rotations.FromAngles(value);
    }

    /// <summary>Exact only where no parent is scaled unevenly and turned.</summary>
    public Vector3 WorldScale => Above is null ? localScale : Above.WorldScale * localScale;
    public Vector3 Right
    {
        get => DirectionToWorld(Vector3.UnitX);
        set => Rotation = Rotations.FromTo(Vector3.UnitX, value);
    }
    public Vector3 Up
    {
        get => DirectionToWorld(Vector3.UnitY);
        set => Rotation = Rotations.FromTo(Vector3.UnitY, value);
    }
    public Vector3 Forward
    {
        get => DirectionToWorld(Vector3.UnitZ);
        set => Rotation = Rotations.Look(value, Vector3.UnitY);
    }

    public ref readonly Matrix4x4 LocalToWorld
    {
        get
        {
            if (isOld)
                Renew();
            return ref localToWorld;
        }
    }
    public ref readonly Matrix4x4 WorldToLocal
    {
        get
        {
            if (isOld || isInverseOld)
            {
                if (!Matrix4x4.Invert(LocalToWorld, out worldToLocal))
                    worldToLocal = default;
                isInverseOld = false;
            }
            return ref worldToLocal;
        }
    }

    Transform? Above => Object.Parent?.Transform;
    bool IsInvertible => WorldToLocal != default;

    public Vector3 PointToWorld(Vector3 local) => Vector3.Transform(local, LocalToWorld);

    public Vector3 PointToLocal(Vector3 world) => Vector3.Transform(world, WorldToLocal);

    /// <summary>Directions are turned, not scaled.</summary>
    public Vector3 DirectionToWorld(Vector3 local) => Vector3.Transform(local, Rotation);

    public Vector3 DirectionToLocal(Vector3 world) => Vector3.Transform(world, Quaternion.Conjugate(Rotation));

    public void Place(Vector3 position, Quaternion rotation)
    {
        Position = position;
        Rotation = rotation;
    }

    /// <summary>Turns it by these angles about its own axes.</summary>
    public void Turn(Vector3 angles) => LocalRotation = localRotation * Rotations.FromAngles(angles);

    public void LookAt(Vector3 point) => LookAt(point, Vector3.UnitY);

    public void LookAt(Vector3 point, Vector3 up)
    {
        var way = point - Position;
        if (way != default)
            Rotation = Rotations.Look(way, up);
    }

    internal void SetWorld(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        if (Above is { IsInvertible: false })
            return;
        Place(position, rotation);
        LocalScale = Above is null ? scale : scale / Above.WorldScale;
    }

    internal override void TakeFrom(Component original)
    {
        var other = (Transform)original;
        localPosition = other.localPosition;
        localRotation = other.localRotation;
        localScale = other.localScale;
    }

    internal virtual void ParentChanged() => MarkOld();

    internal virtual void OrderChanged() { }

    /// <summary>For places that follow from something else than their own value: called once before the place is used, after anything changed it or what is above.</summary>
    private protected virtual Vector3 FindLocalPosition() => localPosition;

    private protected virtual void BecameOld() { }

    /// <summary>Updates the cached matrix.</summary>
    private protected void Refresh()
    {
        if (isOld)
            Renew();
    }

    private protected void MarkOld()
    {
        if (isOld)
            return;
        isOld = isInverseOld = true;
        Changes++;
        Moves++;
        BecameOld();
        foreach (var child in Object.Children)
            child.Transform.MarkOld();
    }

    void Renew()
    {
        localPosition = FindLocalPosition();
        localToWorld = Matrix4x4.CreateFromQuaternion(localRotation);
        localToWorld.M11 *= localScale.X;
        localToWorld.M12 *= localScale.X;
        localToWorld.M13 *= localScale.X;
        localToWorld.M21 *= localScale.Y;
        localToWorld.M22 *= localScale.Y;
        localToWorld.M23 *= localScale.Y;
        localToWorld.M31 *= localScale.Z;
        localToWorld.M32 *= localScale.Z;
        localToWorld.M33 *= localScale.Z;
        localToWorld.Translation = localPosition;
        if (Above is { } above)
            localToWorld *= above.LocalToWorld;
        isOld = false;
        isInverseOld = true;
    }
}
