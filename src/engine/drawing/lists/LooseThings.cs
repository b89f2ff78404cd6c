using System.Numerics;

namespace Engine;

/// Meshes that are drawn without an object, for this frame alone.
internal static class LooseThings
{
    static readonly List<LooseThing> Things = [];
    static int count;

    public static void Add(Mesh mesh, in Matrix4x4 place, Material material, int layer, ShaderValues? values, Camera? camera)
    {
        if (count == Things.Count)
            Things.Add(new LooseThing());
        LooseThing thing = Things[count++];
        (thing.Mesh, thing.Place, thing.Material, thing.Layer, thing.Camera) = (mesh, place, material, layer, camera);
        thing.Values.Clear();
        if (values is not null)
            thing.Values.CopyFrom(values);
    }

    public static void AddTo(DrawList list, Camera camera, in Sight sight)
    {
        for (int i = 0; i < count; i++)
        {
            LooseThing thing = Things[i];
            if (!thing.Mesh.Exists() || !thing.Material.Exists() || (camera.Layers & 1 << thing.Layer) == 0 || thing.Camera is not null && thing.Camera != camera)
                continue;
            Bounds bounds = thing.Mesh.Bounds.Moved(thing.Place);
            if (!sight.Reaches(bounds))
                continue;
            for (int part = 0; part < thing.Mesh.PartCount; part++)
                list.Add(thing.Mesh, part, thing.Material, thing.Values, thing.Place, bounds.Center);
        }
    }

    public static void EndFrame() => count = 0;

    public static void Clear()
    {
        Things.Clear();
        count = 0;
    }

    sealed class LooseThing
    {
        public Mesh? Mesh;
        public Matrix4x4 Place;
        public Material? Material;
        public int Layer;
        public Camera? Camera;
        public readonly ShaderValues Values = new();
    }
}
