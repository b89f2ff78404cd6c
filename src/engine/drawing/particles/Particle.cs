/*
 * Keeps the state of one particle and rolls random numbers. Chance changes itself with each draw,
 * so it is handed on by ref: a copy would repeat the same numbers.
 */
using System.Numerics;

namespace Engine;

internal struct Particle
{
    public Vector3 Position,
        Velocity;
    public float Age,
        Lifetime,
        Size,
        Angle,
        Spin;
    public Color Color;
}

/// <summary>Random numbers that depend on the seed alone.</summary>
internal struct Chance(uint seed)
{
    uint state = seed * 2654435769 + 1013904223;

    /// <summary>From 0 to just below 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        // Only the upper 24 bits are kept, which a float holds exactly, so the result can't round
        // up to 1.
        return (state >> 8) / (float)(1 << 24);
    }

    public float Between((float Least, float Most) range) => range.Least + (range.Most - range.Least) * Next();

    public Vector3 Direction()
    {
        float height = Next() * 2 - 1,
            turn = Next() * MathF.Tau,
            reach = MathF.Sqrt(1 - height * height);
        return new Vector3(reach * MathF.Cos(turn), height, reach * MathF.Sin(turn));
    }
}
