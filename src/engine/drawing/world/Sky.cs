/*
 * Draws the sky's material on a box that moves with the camera, through a draw list of its own;
 * the mesh is made at first use and kept until `Stop`.
 */
using System.Numerics;

namespace Engine;

/// <summary>A box round the camera, behind everything else. Its shader sees `world - eyeAt.xyz` as the direction.</summary>
internal static class Sky
{
    static Mesh? box;

    public static void Draw(Camera camera)
    {
        if (Drawing.Sky is not { IsDestroyed: false } material)
            return;
        var list = DrawList.Borrow(default, default, orthographic: true);
        // With near .1 and far 100 a side is 50.05 long: faces lie 25 away and corners 43, between
        // both planes.
        var place =
            Matrix4x4.CreateScale((camera.Near + camera.Far) / 2)
            * Matrix4x4.CreateTranslation(camera.Transform.Position);
        list.Add(box ??= MakeBox(), 0, material, null, place, default);
        list.Prepare();
        list.DrawPass(0);
        list.Release();
    }

    public static void Stop()
    {
        box?.Free();
        box = null;
    }

    static Mesh MakeBox()
    {
        var corners = new Vector3[8];
        // The three bits of `i` choose x, y and z: 5 gives (.5, -.5, .5).
        for (var i = 0; i < corners.Length; i++)
            corners[i] = new Vector3((i & 1) - .5f, (i >> 1 & 1) - .5f, (i >> 2) - .5f);
        var mesh = new Mesh { AssetName = "Sky" };
        mesh.SetPositions(corners);
        // By the right-hand rule each triangle's normal points inwards, to the camera.
        mesh.SetTriangles(
            0,
            [0, 1, 3, 0, 3, 2, 4, 7, 5, 4, 6, 7, 0, 5, 1, 0, 4, 5, 2, 3, 7, 2, 7, 6, 0, 2, 6, 0, 6, 4, 1, 5, 7, 1, 7, 3]
        );
        return mesh;
    }
}
