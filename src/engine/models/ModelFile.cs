using System.Numerics;
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;

namespace Engine;

/// <summary>A glTF file. glTF is right-handed: everything is mirrored along x while it is read, and the order of each triangle's corners is reversed.</summary>
internal static class ModelFile
{
    public const string Ending = ".glb";

    public static void Join()
    {
        Importers.AddInSteps(Ending, (path, bytes) => new ModelTemplate(path, Open(path, bytes)).Make());
        Importers.Add(Ending, (path, bytes) => ModelMesh.ReadFirst(path, Open(path, bytes)), anyThread: true);
        Importers.Add(Ending, (path, bytes) => ModelMotions.Read(Open(path, bytes)), anyThread: true);
    }

    static ModelRoot Open(string path, ReadOnlyMemory<byte> bytes)
    {
        try
        {
            using var stream = new MemoryStream(bytes.ToArray());
            return ModelRoot.ReadGLB(stream, new ReadSettings { Validation = ValidationMode.Skip });
        }
        catch (Exception error)
        {
            throw new InvalidDataException($"{path}{Ending} is no glTF model: {error.Message}", error);
        }
    }

    public static Vector3 Mirrored(Vector3 place) => place with { X = -place.X };

    public static Quaternion Mirrored(Quaternion turn) => new(turn.X, -turn.Y, -turn.Z, turn.W);

    public static Matrix4x4 Mirrored(Matrix4x4 matrix)
    {
        var mirror = Matrix4x4.CreateScale(-1, 1, 1);
        return mirror * matrix * mirror;
    }

    /// <summary>The names of a mesh's blend shapes are in its "extras", where modelling programs write them.</summary>
    public static string ShapeName(SharpGLTF.Schema2.Mesh mesh, int shape) =>
        mesh.Extras?["targetNames"] is JsonArray names && shape < names.Count
            ? (string?)names[shape] ?? ""
            : $"Shape{shape}";
}
