namespace Tests.Engine.Drawing;

/// <summary>The engine with real graphics off the screen, a small picture and a camera that looks along z at the origin.</summary>
public sealed class Studio : IDisposable
{
    readonly EngineHost host;
    readonly string folder = Directory.CreateTempSubdirectory("studio").FullName;

    public Studio(int width = 64, int height = 64, string? contentFolder = null)
    {
        host = new EngineHost(
            new EngineOptions
            {
                Mode = EngineMode.OffScreen,
                Width = width,
                Height = height,
                DataFolder = folder,
                ContentFolder = contentFolder ?? folder,
                Layers = ["Default", "UI"],
                SortingLayers = ["Back", "Default", "Front"],
            }
        );
        Camera = new SceneObject("camera").Add<Camera>();
        Camera.Orthographic = true;
        Camera.OrthographicSize = 1;
        Camera.Multisampling = false;
        Camera.Clears = ClearKind.Color;
        Camera.Transform.Position = new Vector3(0, 0, -10);
    }

    public Camera Camera { get; }
    public string Folder => folder;

    public void Step() => host.Step();

    /// <summary>Adds a square that faces the camera; with the default size it fills the picture.</summary>
    public MeshRenderer AddSheet(Material material, float z = 0, float size = 2)
    {
        var mesh = new Mesh();
        mesh.SetPositions([new(-.5f, -.5f, 0), new(-.5f, .5f, 0), new(.5f, .5f, 0), new(.5f, -.5f, 0)]);
        mesh.SetNormals([-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ]);
        mesh.SetUvs(0, [new(0, 0), new(0, 1), new(1, 1), new(1, 0)]);
        mesh.SetTriangles(0, [0, 1, 2, 0, 2, 3]);
        var sheet = new SceneObject("sheet").Add<MeshRenderer>();
        sheet.Mesh = mesh;
        sheet.Material = material;
        sheet.Transform.Position = new Vector3(0, 0, z);
        sheet.Transform.LocalScale = new Vector3(size);
        return sheet;
    }

    /// <summary>Draws a frame and reads the colour at a place of the screen, 0 to 1 from the lower left.</summary>
    public Color ColorAt(float x = .5f, float y = .5f)
    {
        Step();
        var picture = Screen.Capture();
        picture.Smooth = false;
        var color = picture.PixelAt(x, y);
        picture.Free();
        return color;
    }

    /// <summary>Draws a frame and reads all of it, four bytes a pixel.</summary>
    public byte[] Shoot()
    {
        Step();
        var picture = Screen.Capture();
        var pixels = new byte[picture.Width * picture.Height * 4];
        picture.ReadPixels(pixels);
        picture.Free();
        return pixels;
    }

    public static void AssertNear(Color expected, Color found, float tolerance = 1.5f / 255)
    {
        var apart = new[] { expected.R - found.R, expected.G - found.G, expected.B - found.B }.Max(MathF.Abs);
        Assert.True(apart <= tolerance, $"expected {expected}, found {found}");
    }

    public void Dispose()
    {
        host.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
