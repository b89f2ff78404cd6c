/*
 * Builds the engine's version of the scene: boxes that share one mesh and one material, a sun with
 * shadows, a circling camera and a full-screen effect. The constructor sets everything up; after
 * that each step of Stage.Host runs the nested components, which move the camera and, if wanted,
 * the boxes. The caller drives those steps, and disposing this object disposes the stage.
 */
using System.Numerics;
using Engine;

namespace Benchmarks;

/// <summary>The boxes as the engine draws them.</summary>
sealed class EngineBoxes : IDisposable
{
    /// <summary>In a window as its rival is, where there is a display.</summary>
    public Stage Stage { get; } = new(Boxes.HasDisplay ? EngineMode.Window : EngineMode.OffScreen);

    public EngineBoxes(bool moving)
    {
        // Written before DarkEdges is added, which looks the shader up by this name. The middle
        // keeps its full brightness; in a corner dot is 0.5, so 0.8 of it is left.
        File.WriteAllText(
            Path.Combine(Stage.ShaderFolder, "Edges.glsl"),
            "texture _MainTex = white\n---\nvec4 paint() { vec2 off = uv - 0.5; return texture(_MainTex, uv) * (1.0 - dot(off, off) * 0.4); }"
        );
        var eye = new SceneObject("camera") { Tag = "MainCamera" };
        var camera = eye.Add<Camera>();
        (camera.Clears, camera.Background, camera.Near, camera.Far) = (
            ClearKind.Color,
            new Color(.8f, .9f, 1),
            Boxes.Near,
            Boxes.Far
        );
        eye.Add<Circling>();
        eye.Add<DarkEdges>();
        var sun = new SceneObject("sun").Add<Light>();
        sun.CastsShadow = true;
        sun.Transform.Forward = Boxes.SunWay;
        Drawing.ShadowSize = Boxes.ShadowSize;
        Drawing.ShadowDistance = 60;
        var material = new Material(Shader.Find("Plain")) { Color = new Color(.94f, .32f, .25f) };
        AddBoxes(material, moving);
    }

    static void AddBoxes(Material material, bool moving)
    {
        var mesh = MakeBox();
        for (var i = 0; i < Boxes.Columns * Boxes.Rows; i++)
        {
            var thing = new SceneObject("box");
            var renderer = thing.Add<MeshRenderer>();
            renderer.Mesh = mesh;
            renderer.Material = material;
            // The place at time 0, which the still boxes keep.
            thing.Transform.Position = Boxes.PlaceOf(i, 0);
            if (moving)
                thing.Add<Bobbing>().Number = i;
        }
    }

    /// <summary>
    /// Each face has four corners of its own, since corners shared between faces couldn't carry
    /// different normals: 24 positions and 36 indices in all.
    /// </summary>
    public static Mesh MakeBox()
    {
        var positions = new List<Vector3>();
        var normals = new List<Vector3>();
        var triangles = new List<int>();
        foreach (
            var face in new[]
            {
                Vector3.UnitX,
                -Vector3.UnitX,
                Vector3.UnitY,
                -Vector3.UnitY,
                Vector3.UnitZ,
                -Vector3.UnitZ,
            }
        )
        {
            // Shifting the components gives an axis at right angles to the face, and the cross
            // product gives the third. For +X, a is (0, 0, 1) and b is (0, -1, 0), so the first
            // corner is (.4, .4, -.4).
            var a = new Vector3(face.Y, face.Z, face.X);
            var b = Vector3.Cross(face, a);
            var first = positions.Count;
            foreach (var corner in new[] { face - a - b, face - a + b, face + a + b, face + a - b })
                positions.Add(corner * .4f);
            normals.AddRange([face, face, face, face]);
            // Two triangles that share the diagonal from the first corner to the third, wound the
            // same way. The second face starts at 4 and adds 4, 6, 5 and 4, 7, 6.
            triangles.AddRange([first, first + 2, first + 1, first, first + 3, first + 2]);
        }
        var mesh = new Mesh();
        mesh.SetPositions([.. positions]);
        mesh.SetNormals([.. normals]);
        mesh.SetTriangles(0, [.. triangles]);
        return mesh;
    }

    public void Dispose() => Stage.Dispose();

    sealed class Circling : Component
    {
        protected override void OnLateFrame()
        {
            // The place is set before LookAt, whose direction depends on it.
            Transform.Position = Boxes.Eye(Clock.Time);
            Transform.LookAt(default);
        }
    }

    sealed class DarkEdges : Component, ICameraEffect
    {
        /// <summary>
        /// Empty until OnCreated fills it; Draw relies on that.
        /// </summary>
        Material material = null!;

        protected override void OnCreated() => material = new Material(Shader.Find("Edges"));

        public void Draw(RenderTexture from, RenderTexture to) => Drawing.Copy(from, to, material);
    }

    sealed class Bobbing : Component
    {
        public int Number;

        /// <summary>
        /// Worked out from the clock, not added to the last place, so no error builds up over the
        /// frames.
        /// </summary>
        protected override void OnFrame() => Transform.LocalPosition = Boxes.PlaceOf(Number, Clock.Time);
    }
}
