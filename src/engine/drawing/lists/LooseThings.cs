/*
 * Collects meshes to draw during one frame and offers them to the draw list of each camera that
 * asks. Add fills a pooled entry, AddTo tests the entries in use against a camera and its sight,
 * and EndFrame sets their number back to zero. Entries and their arrays outlive the frame, so
 * `count`, not the list's length, tells which are valid.
 */
using System.Numerics;

namespace Engine;

/// <summary>Meshes that are drawn without an object, for this frame alone.</summary>
internal static class LooseThings
{
    static readonly List<LooseThing> Things = [];
    static int count;

    public static void Add(
        Mesh mesh,
        ReadOnlySpan<Matrix4x4> places,
        Material material,
        int layer,
        ShaderValues? values,
        Camera? camera
    )
    {
        if (places.IsEmpty)
            return;
        if (count == Things.Count)
            Things.Add(new LooseThing());
        Things[count++].Take(mesh, places, material, layer, values, camera);
    }

    public static void AddTo(DrawList list, Camera camera, in Sight sight)
    {
        for (var i = 0; i < count; i++)
            Things[i].AddTo(list, camera, sight);
    }

    /// <summary>
    /// The entries stay, with the meshes and materials they refer to, until Add overwrites them or
    /// Clear drops them.
    /// </summary>
    public static void EndFrame() => count = 0;

    public static void Clear()
    {
        Things.Clear();
        count = 0;
    }

    sealed class LooseThing
    {
        readonly ShaderValues values = new();
        Matrix4x4[] places = [];
        int[] seen = [];
        int placeCount,
            layer;
        Mesh? mesh;
        Material? material;
        Camera? camera;

        public void Take(
            Mesh mesh,
            ReadOnlySpan<Matrix4x4> places,
            Material material,
            int layer,
            ShaderValues? values,
            Camera? camera
        )
        {
            this.mesh = mesh;
            this.material = material;
            this.layer = layer;
            this.camera = camera;
            placeCount = places.Length;
            // The arrays only grow, so they may be longer than `placeCount`; places beyond it are
            // left from earlier use.
            if (this.places.Length < placeCount)
            {
                this.places = new Matrix4x4[placeCount];
                seen = new int[placeCount];
            }
            places.CopyTo(this.places);
            if (values is null)
                this.values.Clear();
            else
                this.values.CopyFrom(values);
        }

        public void AddTo(DrawList list, Camera camera, in Sight sight)
        {
            // A null `this.camera` sets no limit on the camera. The shift binds before the `&`:
            // layer 3 tests the bit of value 8.
            if (
                !mesh.Exists()
                || !material.Exists()
                || (camera.Layers & 1 << layer) == 0
                || this.camera is not null && this.camera != camera
            )
                return;
            // With places 1 and 3 of four in reach, `seen` begins with 1, 3 and `seenCount` is 2;
            // what follows is stale.
            var seenCount = 0;
            var bounds = mesh.Bounds;
            for (var i = 0; i < placeCount; i++)
                if (sight.Reaches(bounds.Moved(places[i])))
                    seen[seenCount++] = i;
            if (seenCount == 0)
                return;
            var center = bounds.Moved(places[seen[0]]).Center;
            for (var part = 0; part < mesh.PartCount; part++)
                list.AddMany(mesh, part, material, values, places, seen, seenCount, center);
        }
    }
}
