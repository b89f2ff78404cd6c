using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>The sun and the shadow that it throws where a camera looks.</summary>
internal static class Sunshine
{
    /// <summary>So far from the picture's edge things still darken their surroundings in it: see `Nearness`.</summary>
    const float SoftMetres = 3;

    static RenderTexture? map;

    public static Matrix4x4 ShadowView { get; private set; } = Matrix4x4.Identity;
    public static bool HasShadow { get; private set; }

    /// <summary>What may throw a shadow into the present picture.</summary>
    public static Sight Reach { get; private set; }

    /// <summary>How many metres of the world one dot of the shadow map covers.</summary>
    public static float Grain { get; private set; }

    /// <summary>The sun that was chosen, else the first that shines.</summary>
    public static Light? Sun
    {
        get
        {
            if (Drawing.Sun is { Active: true } chosen)
                return chosen;
            foreach (var light in Running<Light>.All)
                if (light.Kind == LightKind.Sun)
                    return light;
            return null;
        }
    }

    public static void DrawShadow(Camera camera, DrawList seen)
    {
        HasShadow = false;
        if (!seen.HasSolids || !Drawing.HasShadows)
            return;
        var sun = Sun!;
        var view = ViewFor(camera, sun);
        var casters = DrawList.Borrow(default, sun.Transform.Forward, orthographic: true);
        Gather(camera, sun, view, casters);
        casters.Prepare();
        JointRows.Send();
        DrawInto(casters, view);
        casters.Release();
        ShadowView = view * Matrix4x4.CreateScale(.5f) * Matrix4x4.CreateTranslation(.5f, .5f, .5f);
        HasShadow = true;
    }

    static void Gather(Camera camera, Light sun, in Matrix4x4 view, DrawList into)
    {
        // what stands behind the sun's near plane still throws a shadow
        var deep = view;
        deep.M13 = deep.M23 = deep.M33 = deep.M43 = 0;
        var sight = new Sight(deep);
        sight.Limit(new Sight(camera.View * camera.Projection), sun.Transform.Forward, SoftMetres);
        Reach = sight;
        foreach (var renderer in Running<Renderer>.All)
            if (
                renderer.CastsShadow
                && (camera.Layers & 1 << renderer.Object.Layer) != 0
                && sight.Reaches(renderer.Bounds)
            )
                renderer.AddTo(into, null, 0);
    }

    static void DrawInto(DrawList casters, in Matrix4x4 view)
    {
        var gl = Card.Gl;
        Targets.Use(Map());
        Targets.Clear(Color.White, colorToo: false, depthToo: true);
        Eye.UseView(view);
        gl.Enable(EnableCap.PolygonOffsetFill);
        gl.PolygonOffset(1.5f, 2);
        gl.Enable(EnableCap.DepthClamp);
        casters.DrawShadows();
        gl.Disable(EnableCap.DepthClamp);
        gl.Disable(EnableCap.PolygonOffsetFill);
        DrawState.Activate(ShaderProgram.ShadowUnit);
        gl.BindTexture(TextureTarget.Texture2D, map!.NameOnCard());
        Nearness.Draw(map);
    }

    static RenderTexture Map()
    {
        var size = Math.Clamp(Drawing.ShadowSize, 64, 4096);
        if (map is { IsDestroyed: false } && map.Width == size)
            return map;
        map?.Free();
        map = new RenderTexture(size, size, TextureFormat.Depth) { AssetName = "Shadow" };
        Card.Gl.BindTexture(TextureTarget.Texture2D, map.NameOnCard());
        Card.Gl.TexParameter(
            TextureTarget.Texture2D,
            TextureParameterName.TextureCompareMode,
            (int)GLEnum.CompareRefToTexture
        );
        Card.Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareFunc, (int)GLEnum.Lequal);
        // beyond its edge lies the open
        Card.Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToBorder);
        Card.Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToBorder);
        Card.Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureBorderColor, [1f, 1f, 1f, 1f]);
        DrawState.ForgetTextures();
        return map;
    }

    /// <summary>The sun's view onto the ball that holds what the camera sees up to the shadows' distance.</summary>
    static Matrix4x4 ViewFor(Camera camera, Light sun)
    {
        float far = MathF.Min(MathF.Min(Drawing.ShadowDistance, Drawing.LongestShadowDistance), camera.Far),
            near = camera.Near;
        Vector3 low = camera.ViewportToWorld(new Vector3(0, 0, far)),
            high = camera.ViewportToWorld(new Vector3(1, 1, far));
        Vector3 ahead = camera.Transform.Forward,
            eye = camera.Transform.Position;
        var half = Vector3.Distance(low, high) / 2;
        // on the line ahead, as far from the near corners as from the far ones
        var depth = camera.Orthographic
            ? (near + far) / 2
            : MathF.Min((far + near) / 2 * (1 + half * half / (far * far)), far);
        var center = eye + ahead * depth;
        var radius = MathF.Max(Vector3.Distance(center, high), .1f);
        // a small scene gets all of the map
        Bounds around = new(center, new Vector3(radius * 2));
        var things = ThingsIn(around, camera);
        if (things.Size.Length() / 2 < radius)
        {
            center = things.Center;
            radius = MathF.Max(things.Size.Length() / 2, .1f);
        }
        if (Drawing.SteadyShadows)
            radius = MathF.Ceiling(radius * 2) / 2;
        var (turn, stretch) = ViewAlong(sun.Transform.Rotation);
        var middle = Vector3.Transform(center, turn);
        var breadth = radius;
        // Where the sun shines only in a pool, that gets all of the map.
        if (sun.PoolRadius > 0 && sun.PoolRadius < radius && camera.Daytime is null)
        {
            middle = Vector3.Transform(sun.Transform.Position, turn) with { Z = middle.Z };
            breadth = sun.PoolRadius;
        }
        breadth *= stretch;
        Grain = breadth * 2 / Drawing.ShadowSize;
        if (Drawing.SteadyShadows)
        {
            middle.X = MathF.Floor(middle.X / Grain) * Grain;
            middle.Y = MathF.Floor(middle.Y / Grain) * Grain;
        }
        return turn
            * Matrix4x4.CreateTranslation(-middle)
            * Matrix4x4.CreateScale(1 / breadth, 1 / breadth, 1 / radius);
    }

    /// <summary>
    /// The sun's view, slanted so that what is level or upright lies along the rows and columns of the map: the shadow of an eave has no steps then.
    /// What fitted into a circle needs one that is wider by `Stretch`.
    /// </summary>
    static (Matrix4x4 View, float Stretch) ViewAlong(Quaternion sun)
    {
        var view = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(sun));
        var slope = MathF.Abs(view.M11) > MathF.Abs(view.M31) ? view.M12 / view.M11 : view.M32 / view.M31;
        return (view * (Matrix4x4.Identity with { M12 = -slope }), MathF.Sqrt(1 + slope * slope));
    }

    /// <summary>The part of these bounds that isn't empty.</summary>
    static Bounds ThingsIn(in Bounds around, Camera camera)
    {
        Vector3 low = around.Maximum,
            high = around.Minimum;
        foreach (var renderer in Running<Renderer>.All)
        {
            if (
                !renderer.CastsShadow
                || (camera.Layers & 1 << renderer.Object.Layer) == 0
                || !around.Overlaps(renderer.Bounds)
            )
                continue;
            low = Vector3.Min(low, renderer.Bounds.Minimum);
            high = Vector3.Max(high, renderer.Bounds.Maximum);
        }
        low = Vector3.Max(low, around.Minimum);
        high = Vector3.Min(high, around.Maximum);
        return low.X <= high.X && low.Y <= high.Y && low.Z <= high.Z ? Bounds.Between(low, high) : around;
    }

    public static void Stop()
    {
        map?.Free();
        map = null;
        Nearness.Stop();
        HasShadow = false;
    }
}
