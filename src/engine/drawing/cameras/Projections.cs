/*
 * Builds projection matrices for points as rows, so the last four numbers are the translation row
 * and each column yields one clip coordinate.
 */
using System.Numerics;

namespace Engine;

/// <summary>Projections of cameras that look along z, with depth from -1 to 1.</summary>
internal static class Projections
{
    /// <summary>
    /// The 1 in the third row copies z into w, so the division shrinks far things. At z = near,
    /// depth / w is -near / near = -1; at far it is 1.
    /// </summary>
    public static Matrix4x4 Perspective(float fieldOfView, float aspect, float near, float far)
    {
        // Dividing by 360 halves the angle as it turns degrees into radians: 60 gives 1 / tan 30°,
        // about 1.73.
        var reach = 1 / MathF.Tan(fieldOfView * MathF.PI / 360);
        return new Matrix4x4(
            reach / aspect,
            0,
            0,
            0,
            0,
            reach,
            0,
            0,
            0,
            0,
            (far + near) / (far - near),
            1,
            0,
            0,
            -2 * far * near / (far - near),
            0
        );
    }

    public static Matrix4x4 Orthographic(float halfHeight, float aspect, float near, float far) =>
        new(
            1 / (halfHeight * aspect),
            0,
            0,
            0,
            0,
            1 / halfHeight,
            0,
            0,
            0,
            0,
            2 / (far - near),
            0,
            0,
            0,
            -(far + near) / (far - near),
            1
        );
}
