using System.Numerics;

namespace Engine;

/// <summary>
/// Draws all graphics below it, sorted among sprites, particles and meshes by layer and order.
/// The `Layer` of the canvas's own object decides which cameras see all of it. While the component is switched off, nothing on it is drawn or takes pointers; its components run on.
/// </summary>
public sealed class Canvas : Component, IDrawnInTurn
{
    Sheet? sheet;

    public CanvasKind Kind
    {
        get;
        set => Change(ref field, value);
    } = CanvasKind.Camera;

    /// <summary>The camera that shows it; null means the main camera.</summary>
    public Camera? Camera
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Distance before the camera.</summary>
    public float Distance
    {
        get;
        set => Change(ref field, value);
    } = 100;
    public string SortingLayer { get; set; } = "";
    public int SortingOrder { get; set; }

    /// <summary>A canvas below another sorts with it unless it sorts by itself.</summary>
    public bool SortsByItself
    {
        get;
        set
        {
            field = value;
            if (IsRunning)
                Settle();
        }
    }
    public Canvas Root => Above?.Root ?? this;

    /// <summary>Screen pixels for each unit.</summary>
    public float Scale { get; private set; } = 1;
    public Vector2 ReferenceSize
    {
        get;
        set => Change(ref field, value);
    } = new(750, 1334);

    /// <summary>How it scales with the screen: 0 keeps the reference width, 1 its height, values between blend both.</summary>
    public float MatchHeight
    {
        get;
        set => Change(ref field, value);
    } = 1;

    /// <summary>The camera that shows it; null for a canvas over the whole screen.</summary>
    internal Camera? SeenBy => Root is var root && root.Kind == CanvasKind.Screen ? null : root.Camera ?? Camera.Main;
    internal Sheet? Sheet => sheet;
    Canvas? Above => Object.Parent?.GetInParents<Canvas>(inactiveToo: true);

    /// <summary>What lies under a point of the screen lies on this ray.</summary>
    internal (Vector3 From, Vector3 Way) RayThrough(Vector2 screenPoint)
    {
        var root = Root;
        if (root.IsOnScreen || root.SeenBy is not { } camera)
            return (new Vector3(screenPoint, -1), Vector3.UnitZ);
        if (camera.Target is { } target)
            screenPoint *= new Vector2(target.Width / Screen.Width, target.Height / Screen.Height);
        return camera.ScreenRay(screenPoint);
    }

    /// <summary>True for a canvas over the whole screen, which has no camera.</summary>
    internal bool IsOnScreen => Kind == CanvasKind.Screen || Kind == CanvasKind.Camera && SeenBy is null;

    int IDrawnInTurn.Layer => Object.Layer;
    Vector3 IDrawnInTurn.Position => Transform.Position;

    void IDrawnInTurn.Draw(Camera camera)
    {
        if (sheet is not null && !Root.IsOnScreen)
            sheet.Draw(camera.View * camera.Projection);
    }

    protected override void OnCreated() => Place();

    internal override void WakeUp()
    {
        Place();
        Settle();
    }

    internal override void FallAsleep()
    {
        Sheet.OrderChanged(Object);
        sheet?.Dispose();
        Box.Sheet = sheet = null;
        Sheet.OrderChanged(Object);
    }

    /// <summary>Begins a sheet of its own, or gives it up.</summary>
    void Settle()
    {
        var isApart = SortsByItself || Above is null;
        if (isApart == sheet is not null)
            return;
        Sheet.OrderChanged(Object);
        sheet?.Dispose();
        Box.Sheet = sheet = isApart ? new Sheet(Object) : null;
        Sheet.OrderChanged(Object);
    }

    internal void Update()
    {
        Settle();
        if (sheet is null)
            return;
        sheet.PixelsPerUnit = Root.Scale;
        sheet.Update();
    }

    void Change<T>(ref T field, T value)
    {
        field = value;
        Place();
    }

    /// <summary>Follows its camera and the screen.</summary>
    internal void Place()
    {
        if (!IsCreated || Above is not null)
            return;
        if (Kind == CanvasKind.World)
        {
            Scale = Sharpness.InWorld(Transform, 1, Scale);
            return;
        }
        var camera = IsOnScreen ? null : SeenBy;
        var pixels = camera is null
            ? new Vector2(Screen.PictureWidth, Screen.PictureHeight)
            : new Vector2(camera.PixelWidth, camera.PixelHeight) * camera.Viewport.Size;
        var scales = pixels / ReferenceSize;
        Scale = scales.X * MathF.Pow(scales.Y / scales.X, MatchHeight);
        var box = Box;
        var size = pixels / Scale;
        if (box.Size != size || box.Pivot != new Vector2(0.5f))
        {
            box.Pivot = new Vector2(0.5f);
            box.Size = size;
        }
        if (camera is null)
            Place(new Vector3(Screen.Width / 2, Screen.Height / 2, 0), Quaternion.Identity, Screen.Height / size.Y);
        else
        {
            Vector3 middle = camera.ViewportToWorld(new Vector3(0.5f, 0.5f, Distance)),
                top = camera.ViewportToWorld(new Vector3(0.5f, 1, Distance));
            Place(middle, camera.Transform.Rotation, Vector3.Distance(middle, top) * 2 / size.Y);
        }
    }

    void Place(Vector3 position, Quaternion rotation, float scale)
    {
        var place = Transform;
        if (place.Position != position || place.Rotation != rotation || place.WorldScale != new Vector3(scale))
            place.SetWorld(position, rotation, new Vector3(scale));
    }
}

/// <summary>Over what all cameras drew, and seen by none of them; on a plane before its camera; or in the world like a sign.</summary>
public enum CanvasKind
{
    Screen,
    Camera,
    World,
}
