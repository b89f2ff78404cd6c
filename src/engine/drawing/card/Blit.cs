/*
 * Draws a texture over a target, or part of one, with a single large triangle. Each public method
 * first puts the target in use, then goes through `Draw`, which sets the texture and its tiling
 * for the material; only a plain copy between like pictures skips the triangle. `Start` must run
 * before the rest, as the triangle and the plain material are made there. The shared `values` hold
 * a texture only during a draw.
 */
using System.Numerics;

namespace Engine;

/// <summary>Draws textures over whole pictures.</summary>
internal static class Blit
{
    static readonly NameId MainTexture = "_MainTex",
        MainTiling = "_MainTex_ST";

    static QuadBuffer? triangle;
    static Material? plain;
    static ShaderValues values = new();

    public static void Start()
    {
        triangle = new QuadBuffer();
        // The corners reach past the square from -1 to 1, so one triangle covers it whole.
        // `Corner` gives x = 3 the Uv 2, which puts Uv 1 exactly at the edge x = 1.
        triangle.Write(0, [Corner(-1, -1), Corner(-1, 3), Corner(3, -1)]);
        triangle.WriteIndices(0, [0, 1, 2]);
        plain = new Material(Shader.Find("Copy"));
    }

    public static void Stop()
    {
        triangle?.Dispose();
        values = new ShaderValues();
    }

    /// <summary>Copies a part of a picture into a part of another one, stretched to fit.</summary>
    public static void Copy(Texture from, Rect fromPart, RenderTexture to, Rect toPart)
    {
        Targets.Use(to);
        Targets.Limit(toPart);
        Draw(from, new Vector4(fromPart.Width, fromPart.Height, fromPart.X, fromPart.Y), plain!, 0);
    }

    /// <summary>Copies into the whole target, through a material whose `_MainTex` the picture becomes.</summary>
    public static void Copy(Texture from, RenderTexture to, Material? material, int pass)
    {
        Targets.Use(to);
        // `Targets.Copy` takes no target, so it relies on `Targets.Use` above. It neither
        // stretches nor converts here, hence the demand for equal size and format.
        if (material is null && to.Samples == 1 && IsAlike(from, to))
            Targets.Copy(from);
        else
            Draw(from, new Vector4(1, 1, 0, 0), material ?? plain!, pass);
    }

    static bool IsAlike(Texture one, Texture other) =>
        one.Width == other.Width && one.Height == other.Height && one.Format == other.Format;

    /// <summary>Crops the picture to the target's aspect ratio, so that nothing is squeezed.</summary>
    public static void Fill(Texture from, RenderTexture to)
    {
        // The target's aspect ratio divided by the picture's. From 1920 x 1080 to 1080 x 1080 it
        // is 0.5625: `part` becomes (0.5625, 1) and `corner` (0.21875, 0), the middle of the
        // width.
        var narrower = (float)to.Width * from.Height / (to.Height * from.Width);
        var part = new Vector2(Math.Min(narrower, 1), Math.Min(1 / narrower, 1));
        var corner = (Vector2.One - part) / 2;
        Targets.Use(to);
        Draw(from, new Vector4(part, corner.X, corner.Y), plain!, 0);
    }

    static void Draw(Texture from, Vector4 tiling, Material material, int pass)
    {
        values.SetTexture(MainTexture, from);
        values.Set(MainTiling, tiling);
        // The identity stays in `Eye` after this draw, until somebody sets another view.
        Eye.UseView(Matrix4x4.Identity);
        triangle!.Draw(
            0,
            3,
            material,
            pass,
            values,
            Matrix4x4.Identity,
            static look => look with { Cull = CullKind.None, Test = DepthTest.Nothing, WritesDepth = false },
            isSolid: true
        );
        // Lets go of the picture, which the static `values` would otherwise keep from being
        // collected.
        values.SetTexture(MainTexture, null);
    }

    static UiVertex Corner(float x, float y) =>
        new()
        {
            Position = new Vector3(x, y, 0),
            Color = Color.White,
            Uv = new Vector2(x + 1, y + 1) / 2,
        };
}
