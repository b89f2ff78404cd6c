using System.Numerics;
using Engine;

namespace Benchmarks;

/// 2,000 lit boxes of one mesh with a shadow map of 1024 and a full-screen pass at 540x960, the camera circling them; beside the same scene in Raylib.
static class Boxes
{
    public const int Columns = 40, Rows = 50;

    public static void Run()
    {
        using (var stage = new Stage(EngineMode.OffScreen))
        {
            Build<Still>();
            stage.Measure("2,000 boxes that stand still, in this engine", 150);
        }
        using (var stage = new Stage(EngineMode.OffScreen))
        {
            Build<Bobber>();
            stage.Measure("2,000 boxes that all move, in this engine", 150);
        }
        BoxesInRaylib.Run();
    }

    /// Where each box stands.
    public static Vector3 PlaceOf(int index) => new(index % Columns - Columns / 2, 0, index / Columns - Rows / 2);
    public static Vector3 CameraAt(float turn) => new(MathF.Sin(turn) * 30, 25, MathF.Cos(turn) * 30);

    static void Build<T>() where T : Component
    {
        Drawing.Samples = 1;
        Drawing.ShadowSize = 1024;
        Drawing.ShadowDistance = 80;
        Light sun = new SceneObject("sun").Add<Light>();
        sun.Transform.LocalAngles = new Vector3(50, 30, 0);
        sun.CastsShadow = true;
        Drawing.Sun = sun;
        var eye = new SceneObject("camera") { Tag = "MainCamera" };
        eye.Add<Camera>().Clears = ClearKind.Color;
        eye.Add<Circler>();
        eye.Add<WholeScreen>();
        Mesh box = Box();
        var material = new Material(Shader.Find("Lit"));
        for (int i = 0; i < Columns * Rows; i++)
        {
            var thing = new SceneObject("box");
            thing.Transform.LocalPosition = PlaceOf(i);
            thing.Transform.LocalScale = new Vector3(.7f);
            MeshRenderer renderer = thing.Add<MeshRenderer>();
            (renderer.Mesh, renderer.Material) = (box, material);
            thing.Add<T>();
        }
    }

    static Mesh Box()
    {
        List<Vector3> positions = [], normals = [];
        List<int> triangles = [];
        foreach (Vector3 normal in (ReadOnlySpan<Vector3>)[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ])
        {
            Vector3 across = new(normal.Y, normal.Z, normal.X), up = Vector3.Cross(normal, across);
            int first = positions.Count;
            positions.AddRange([(normal - across - up) / 2, (normal - across + up) / 2, (normal + across + up) / 2, (normal + across - up) / 2]);
            normals.AddRange([normal, normal, normal, normal]);
            triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
        var mesh = new Mesh();
        mesh.SetPositions([.. positions]);
        mesh.SetNormals([.. normals]);
        mesh.SetTriangles(0, [.. triangles]);
        return mesh;
    }

    sealed class Still : Component;

    sealed class Bobber : Component
    {
        protected override void OnFrame() => Transform.LocalPosition = Transform.LocalPosition with { Y = MathF.Sin(Clock.Time + Transform.LocalPosition.X) };
    }

    sealed class Circler : Component
    {
        protected override void OnFrame()
        {
            Transform.Position = CameraAt(Clock.Time);
            Transform.LookAt(Vector3.Zero);
        }
    }

    sealed class WholeScreen : Component, ICameraEffect
    {
        public void Draw(RenderTexture from, RenderTexture to) => Drawing.Copy(from, to);
    }
}
