using System.Numerics;

namespace Engine;

/// <summary>Sees the objects of its layers, in the order of `Depth`, and draws them to the screen or into a texture.</summary>
public sealed partial class Camera : Component
{
    Matrix4x4? ownProjection;
    float ownAspect;

    /// <summary>The camera with the tag "MainCamera".</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in All)
                if (camera.Object.Tag == "MainCamera")
                    return camera;
            return null;
        }
    }
    public static Listing<Camera> All => Running<Camera>.All;

    public float Depth { get; set; }

    /// <summary>The layers that it sees, a bit for each.</summary>
    public int Layers { get; set; } = -1;
    public ClearKind Clears { get; set; }
    public Color Background { get; set; } = Color.Black;

    /// <summary>The part of the target that it fills, 0 to 1.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>Vertical, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;
    public bool Orthographic { get; set; }

    /// <summary>Half the height that it sees.</summary>
    public float OrthographicSize { get; set; } = 5;
    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 1000;

    /// <summary>The aspect ratio (width by height) of its part of the target, unless it was set.</summary>
    public float Aspect
    {
        get => ownAspect > 0 ? ownAspect : PixelWidth * Viewport.Width / MathF.Max(PixelHeight * Viewport.Height, 1);
        set => ownAspect = value;
    }

    /// <summary>Null means the screen. Cameras may share a target. One without depth borrows a depth buffer for the drawing.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>Receives the depth when materials need to read it; null means the target's own depth.</summary>
    public RenderTexture? DepthTarget { get; set; }

    /// <summary>Real pixels of the target or the screen.</summary>
    public int PixelWidth => Target?.Width ?? Screen.PictureWidth;
    public int PixelHeight => Target?.Height ?? Screen.PictureHeight;

    /// <summary>Draws with as many samples per pixel as `Drawing.Samples` says, for smooth edges. The UI needs none.</summary>
    public bool Multisampling { get; set; } = true;

    /// <summary>Light and air of another hour than the scene's, for a place that lies apart from it. The sun's pool of light (`Light.PoolRadius`) isn't drawn there.</summary>
    public Daytime? Daytime { get; set; }

    /// <summary>Only `Drawing.Sun` shines on what it sees, and no other sun.</summary>
    public bool HasOneSun { get; set; }

    /// <summary>Keeps light above 1 for the effects. Pictures hold sRGB numbers with it and without, so all blends look alike.</summary>
    public bool Hdr { get; set; }

    /// <summary>Draws everything with this shader and the materials' own values.</summary>
    public Shader? ShaderForAll { get; set; }

    /// <summary>Matrices for points as rows: point * View * Projection. Depth runs from -1 to 1, for textures too.</summary>
    public Matrix4x4 View =>
        Matrix4x4.CreateTranslation(-Transform.Position)
        * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Transform.Rotation));

    public Matrix4x4 Projection
    {
        get =>
            ownProjection
            ?? (
                Orthographic
                    ? Projections.Orthographic(OrthographicSize, Aspect, Near, Far)
                    : Projections.Perspective(FieldOfView, Aspect, Near, Far)
            );
        set => ownProjection = value;
    }

    // Points are in pixels of the camera's `Target`, or in points of the screen without one. z is the distance in front of the camera, negative behind it.
    public Vector3 WorldToScreen(Vector3 point) => FromViewport(WorldToViewport(point));

    /// <summary>The place on the screen, in points, where a finger would touch this point of the world, whatever the camera draws into.</summary>
    public Vector2 WorldToWindow(Vector3 point)
    {
        var place = WorldToViewport(point);
        return new(place.X * Screen.Width, place.Y * Screen.Height);
    }

    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(ToViewport(point));

    public Vector3 WorldToViewport(Vector3 point)
    {
        var seen = Vector3.Transform(point, View);
        var flat = Vector4.Transform(seen, Projection);
        var w = MathF.Abs(flat.W) > 1e-6f ? flat.W : 1e-6f;
        return new Vector3(flat.X / w * .5f + .5f, flat.Y / w * .5f + .5f, seen.Z);
    }

    public Vector3 ViewportToWorld(Vector3 point)
    {
        var projection = Projection;
        var depth = Vector4.Transform(new Vector3(0, 0, point.Z), projection);
        Matrix4x4.Invert(projection, out var back);
        var seen = Vector4.Transform(
            new Vector4((point.X * 2 - 1) * depth.W, (point.Y * 2 - 1) * depth.W, depth.Z, depth.W),
            back
        );
        return Vector3.Transform(new Vector3(seen.X, seen.Y, seen.Z), Transform.Rotation) + Transform.Position;
    }

    /// <summary>The ray through a point of the screen; it begins at the near plane.</summary>
    public (Vector3 From, Vector3 Direction) ScreenRay(Vector2 point)
    {
        var from = ScreenToWorld(new Vector3(point, Near));
        return (from, (ScreenToWorld(new Vector3(point, Near + 1)) - from).Unit());
    }

    Vector2 ScreenSize =>
        Target is null ? new Vector2(Screen.Width, Screen.Height) : new Vector2(Target.Width, Target.Height);

    Vector3 FromViewport(Vector3 point)
    {
        var size = ScreenSize;
        return new Vector3(
            (Viewport.X + point.X * Viewport.Width) * size.X,
            (Viewport.Y + point.Y * Viewport.Height) * size.Y,
            point.Z
        );
    }

    Vector3 ToViewport(Vector3 point)
    {
        var size = ScreenSize;
        return new Vector3(
            (point.X / size.X - Viewport.X) / Viewport.Width,
            (point.Y / size.Y - Viewport.Y) / Viewport.Height,
            point.Z
        );
    }

    internal override void TakeFrom(Component original)
    {
        var other = (Camera)original;
        ownProjection = other.ownProjection;
        ownAspect = other.ownAspect;
    }
}

public enum ClearKind
{
    Sky,
    Color,
    Depth,
    Nothing,
}
