using System.Numerics;

namespace Engine;

/// <summary>What `System.Numerics` lacks, in degrees and left-handed.</summary>
public static class Rotations
{
    /// <summary>About z, then x, then y.</summary>
    public static Quaternion FromAngles(Vector3 degrees)
    {
        var angles = degrees / Vectors.Degrees;
        return Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z);
    }

    /// <summary>Degrees from 0 up to 360. Straight up or down, z is 0 and y holds the whole turn.</summary>
    public static Vector3 ToAngles(Quaternion rotation)
    {
        var forward = Vector3.Transform(Vector3.UnitZ, rotation);
        var right = Vector3.Transform(Vector3.UnitX, rotation);
        var level = MathF.Sqrt(forward.X * forward.X + forward.Z * forward.Z);
        if (level < 1e-4f)
            return new Vector3(forward.Y < 0 ? 90 : 270, Round(MathF.Atan2(-right.Z, right.X)), 0);
        var up = Vector3.Transform(Vector3.UnitY, rotation);
        return new Vector3(
            Round(MathF.Atan2(-forward.Y, level)),
            Round(MathF.Atan2(forward.X, forward.Z)),
            Round(MathF.Atan2(right.Y, up.Y))
        );
    }

    static float Round(float radians)
    {
        var degrees = radians * Vectors.Degrees;
        if (degrees >= 0)
            return degrees;
        return degrees > -1e-3f ? 0 : degrees + 360;
    }

    /// <summary>How far something that looks along z turns to look this way over the ground, from -180 to 180.</summary>
    public static float Yaw(Vector3 way) => MathF.Atan2(way.X, way.Z) * Vectors.Degrees;

    /// <summary>A rotation about this axis; none when the axis has no length.</summary>
    public static Quaternion Around(Vector3 axis, float degrees) =>
        axis == default ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(axis.Unit(), degrees / Vectors.Degrees);

    /// <summary>The rotation that looks forward along a direction; none for a zero direction. Where the direction runs along `up`, another upward direction is chosen.</summary>
    public static Quaternion Look(Vector3 forward, Vector3 up)
    {
        forward = forward.Unit();
        if (forward == default)
            return Quaternion.Identity;
        var right = Vector3.Cross(up.Unit(), forward);
        if (right.LengthSquared() < 1e-10f)
            return FromTo(Vector3.UnitZ, forward);
        right = Vector3.Normalize(right);
        up = Vector3.Cross(forward, right);
        return Quaternion.CreateFromRotationMatrix(
            new Matrix4x4(
                right.X,
                right.Y,
                right.Z,
                0,
                up.X,
                up.Y,
                up.Z,
                0,
                forward.X,
                forward.Y,
                forward.Z,
                0,
                0,
                0,
                0,
                1
            )
        );
    }

    /// <summary>The shortest way.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        from = from.Unit();
        to = to.Unit();
        if (from == default || to == default)
            return Quaternion.Identity;
        var cosine = Vector3.Dot(from, to);
        if (cosine < -0.999999f)
            return Around(Vector3.Cross(from, MathF.Abs(from.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX), 180);
        return Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + cosine));
    }

    public static Quaternion Toward(Quaternion from, Quaternion to, float degrees)
    {
        var whole = Between(from, to);
        return whole <= degrees || whole == 0 ? to : Quaternion.Slerp(from, to, degrees / whole);
    }

    public static float Between(Quaternion a, Quaternion b)
    {
        var turn = Quaternion.Conjugate(a) * b;
        return 2 * MathF.Atan2(new Vector3(turn.X, turn.Y, turn.Z).Length(), MathF.Abs(turn.W)) * Vectors.Degrees;
    }
}
