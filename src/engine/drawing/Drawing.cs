using System.Numerics;

namespace Engine;

/// <summary>The light and air of the world, and drawing without objects.</summary>
public static class Drawing
{
    static readonly NameId SkyTop = "_SkyTop",
        SkyLow = "_SkyLow";

    /// <summary>Sets the colours of sun, surroundings, fog and sky; each can be changed afterwards.</summary>
    public static Daytime Daytime
    {
        get;
        set
        {
            field = value;
            var hour = Hour.Of(value);
            Sunlight = hour.Sun;
            AmbientSky = hour.Sky;
            AmbientHorizon = hour.Horizon;
            AmbientGround = hour.Ground;
            FogColor = hour.Haze;
            Global.Set(SkyTop, hour.SkyTop);
            Global.Set(SkyLow, hour.SkyLow);
        }
    }

    /// <summary>The colour of a white `Light` of the kind `Sun`.</summary>
    public static Color Sunlight { get; set; }
    public static Color AmbientSky { get; set; }
    public static Color AmbientHorizon { get; set; }
    public static Color AmbientGround { get; set; }
    public static Material? Sky { get; set; }
    public static bool Fog { get; set; }
    public static Color FogColor { get; set; }
    public static float FogNear { get; set; }
    public static float FogFar { get; set; } = 300;

    /// <summary>Above 0 the fog grows with the distance by itself; at 0 it grows evenly from near to far.</summary>
    public static float FogDensity { get; set; }
    public static Light? Sun { get; set; }
    public static ShadowKind Shadows { get; set; } = ShadowKind.Soft;

    /// <summary>True while the sun throws shadows.</summary>
    public static bool HasShadows =>
        Shadows != ShadowKind.None && Sunshine.Sun is { CastsShadow: true, ShadowStrength: > 0 };

    /// <summary>How far from the camera the scene needs shadows; the shorter, the sharper they are.</summary>
    public static float ShadowDistance { get; set; } = 40;

    /// <summary>How far from the camera this machine can afford shadows.</summary>
    public static float LongestShadowDistance { get; set; } = 1000;
    public static int ShadowSize { get; set; } = 1024;

    /// <summary>Keeps the edges of shadows from shimmering when the camera moves.</summary>
    public static bool SteadyShadows { get; set; }

    /// <summary>Samples per pixel for smooth edges: 1, 2, 4 or 8.</summary>
    public static int Samples { get; set; } = 4;

    /// <summary>Global shader values. A material's own values win.</summary>
    public static ShaderValues Global { get; } = new();

    /// <summary>Draws a mesh at many places in this frame, without shadows. An array among the values holds one for each place; everything is copied at the call.</summary>
    public static void DrawMany(
        Mesh mesh,
        ReadOnlySpan<Matrix4x4> places,
        Material material,
        int layer = 0,
        ShaderValues? values = null,
        Camera? camera = null
    ) => LooseThings.Add(mesh, places, material, layer, values, camera);

    public static void Copy(Texture from, RenderTexture? to, Material? material = null, int pass = 0)
    {
        if (Card.IsThere)
            Blit.Copy(from, to ?? Screen.Picture, material, pass);
    }

    /// <summary>Fills the target with the middle of the picture, cropped to the target's aspect ratio.</summary>
    public static void Fill(Texture from, RenderTexture to)
    {
        if (Card.IsThere)
            Blit.Fill(from, to);
    }

    internal static void Start(EngineOptions options)
    {
        Reset();
        SortingLayers.Name(options.SortingLayers);
        DrawingFiles.Join();
        Screen.Start(options);
        if (options.Mode != EngineMode.Bare)
        {
            Window.Open(options);
            Targets.Start();
            Eye.Start();
            Blit.Start();
        }
        SpriteSheets.Start();
        Frame.Join(FrameMoment.Events, _ => Update());
        Frame.Join(FrameMoment.Drawing, _ => DrawFrame());
        Frame.Join(FrameMoment.Destructions, _ => Show());
    }

    internal static void Stop()
    {
        Screen.Stop();
        SpriteSheets.Clear();
        SpriteAtlas.ForgetAll();
        Sunshine.Stop();
        Engine.Sky.Stop();
        LooseThings.Clear();
        RenderTexturePool.Clear();
        Shader.ForgetAll();
        StandardMaterials.ForgetAll();
        if (!Card.IsThere)
            return;
        Blit.Stop();
        Eye.Stop();
        Targets.Stop();
        Window.Close();
    }

    /// <summary>When false, cameras draw only in frames whose end somebody waits for, since he wants the picture.</summary>
    internal static bool IsWatched { get; set; } = true;

    static void Reset()
    {
        Shadows = ShadowKind.Soft;
        LongestShadowDistance = 1000;
        ShadowSize = 1024;
        SteadyShadows = false;
        Samples = 4;
        Sun = null;
        Global.Clear();
        ResetAir();
    }

    /// <summary>A clear day. Each scene begins with it.</summary>
    internal static void ResetAir()
    {
        Daytime = Daytime.Day;
        Sky = null;
        Fog = false;
        FogNear = 0;
        FogFar = 300;
        FogDensity = 0;
        ShadowDistance = 40;
    }

    static void Update()
    {
        Screen.Update();
        SpriteSheets.Update();
    }

    static void DrawFrame()
    {
        if (Card.IsThere)
            Card.DeleteAbandoned();
        foreach (var trail in Running<TrailRenderer>.All)
            trail.Follow();
        Running<Particles>.Walk(static particles => particles.Follow(Clock.Delta));
        if (IsWatched || TaskRunner.Awaits(FrameMoment.EndOfFrame))
        {
            CameraOrder.Draw();
            Visibility.Update();
        }
        LooseThings.EndFrame();
        RenderTexturePool.FreeOld();
        if (Card.IsThere)
            Targets.Use(Screen.Picture);
    }

    static void Show()
    {
        if (!Card.IsThere || !Window.IsVisible)
            return;
        Targets.ToWindow(Screen.Picture, Screen.Margin, Screen.WindowWidth, Screen.WindowHeight);
        Window.Show();
    }
}

public enum ShadowKind
{
    None,
    Hard,
    Soft,
}
