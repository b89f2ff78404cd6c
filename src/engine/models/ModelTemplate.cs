/*
 * Turns a loaded glTF model into a sleeping tree of objects. The constructor reads the meshes and
 * decodes the pictures; `Make` then only builds objects from them. `MakeTree` goes twice over the
 * nodes: `Add` gives each its object, place and swing notes, then `Dress` adds the renderers,
 * whose skins may name joints anywhere in the tree. `objects` is filled on the way and refuses a
 * node that it already holds, so an instance makes its tree once.
 */
using SharpGLTF.Schema2;

namespace Engine;

/// <summary>Makes a sleeping tree of a model: an object for each of its nodes, with renderers where it has meshes.</summary>
internal sealed class ModelTemplate
{
    readonly string path;
    readonly ModelRoot model;
    readonly Dictionary<Node, Mesh> meshes;
    readonly Dictionary<SharpGLTF.Schema2.Material, Texture?> pictures;
    readonly Dictionary<Node, SceneObject> objects = [];
    readonly Dictionary<SharpGLTF.Schema2.Material, Material> materials = [];

    /// <summary>Does what takes long. Any thread may call.</summary>
    public ModelTemplate(string path, ModelRoot model)
    {
        this.path = path;
        this.model = model;
        meshes = model.LogicalNodes.Where(node => node.Mesh is not null).ToDictionary(node => node, ModelMesh.Read);
        pictures = model.LogicalMaterials.ToDictionary(material => material, PictureOf);
    }

    public IEnumerator<SceneObject> Make()
    {
        yield return MakeTree();
    }

    /// <summary>
    /// Null without a base colour, a texture or a valid image; `MaterialOf` then leaves the texture
    /// unset.
    /// </summary>
    static Texture? PictureOf(SharpGLTF.Schema2.Material material) =>
        material.FindChannel("BaseColor")?.Texture?.PrimaryImage?.Content is { IsValid: true } picture
            ? Texture.Decode(picture.Content.Span)
            : null;

    SceneObject MakeTree()
    {
        Node[] tops = [.. model.DefaultScene.VisualChildren];
        SceneObject root;
        // A lone top node without a mesh becomes the root itself. With two tops, or one that has a
        // mesh, a new object goes above them.
        if (tops is [{ Mesh: null } only])
            root = Add(only, null);
        else
        {
            root = New(null);
            foreach (var top in tops)
                Add(top, root);
        }
        // "models/cat" gives "cat". Without a slash the index is -1, so the whole path stays.
        root.Name = path[(path.LastIndexOf('/') + 1)..];
        foreach (var (node, made) in objects)
            if (node.Mesh is not null)
                Dress(node, made);
        // Needs the whole tree, as it matches joints with colliders in other branches by the names
        // of their objects.
        ModelSwinging.Join(root);
        return root;
    }

    static SceneObject New(SceneObject? parent)
    {
        var made = new SceneObject("", typeof(Transform));
        made.PutAsleep(parent);
        return made;
    }

    SceneObject Add(Node node, SceneObject? parent)
    {
        var made = New(parent);
        made.Name = node.Name ?? "";
        objects.Add(node, made);
        var place = node.LocalTransform.GetDecomposed();
        // Place and rotation are mirrored just as the tips of swings are, so they agree; scale is
        // taken as it is.
        made.Transform.LocalPosition = ModelFile.Mirrored(place.Translation);
        made.Transform.LocalRotation = ModelFile.Mirrored(place.Rotation);
        made.Transform.LocalScale = place.Scale;
        ModelSwinging.Read(node.Extras, made);
        foreach (var child in node.VisualChildren)
            Add(child, made);
        return made;
    }

    void Dress(Node node, SceneObject made)
    {
        var mesh = meshes[node];
        Renderer renderer;
        // Blend shapes need the skinned renderer even where there is no skin; its joints then stay
        // unset here.
        if (node.Skin is null && mesh.BlendShapeCount == 0)
        {
            var plain = (MeshRenderer)made.Attach(typeof(MeshRenderer));
            plain.Mesh = mesh;
            renderer = plain;
        }
        else
        {
            var skinned = (SkinnedRenderer)made.Attach(typeof(SkinnedRenderer));
            skinned.Mesh = mesh;
            if (node.Skin is { } skin)
                skinned.Joints =
                [
                    .. Enumerable
                        .Range(0, skin.JointsCount)
                        .Select(joint => objects[skin.GetJoint(joint).Joint].Transform),
                ];
            renderer = skinned;
        }
        renderer.Materials = [.. node.Mesh.Primitives.Select(MaterialOf)];
    }

    /// <summary>Our own figures carry all of their looks in their vertices. A material may name a shader of the game's among its extras.</summary>
    Material MaterialOf(MeshPrimitive primitive)
    {
        var source = primitive.Material;
        // Primitives with the same source share one material, so the first one met decides for all
        // whether it counts as a figure.
        if (source is not null && materials.TryGetValue(source, out var known))
            return known;
        var isFigure = primitive.GetVertexAccessor("COLOR_0") is not null;
        var material = new Material(Shader.Find((string?)source?.Extras?["shader"] ?? (isFigure ? "Figure" : "Lit")));
        // Without a source there is no key to keep it by, so each such primitive gets its own.
        if (source is null)
            return material;
        material.AssetName = source.Name ?? "";
        if (!isFigure && source.FindChannel("BaseColor") is { } paint)
        {
            material.Color = Colors.FromLinear(paint.Color);
            if (pictures[source] is { } picture)
                material.Texture = picture;
        }
        materials.Add(source, material);
        return material;
    }
}
