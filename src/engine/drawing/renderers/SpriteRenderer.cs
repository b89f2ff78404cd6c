/*
 * Draws a sprite as one mesh of 16 corners and nine quads. Both ways into the draw list end in the
 * private AddTo, which lets Build refill the corners if anything that shapes them has changed,
 * then joins the renderer's values with the sprite's texture. FindBounds doesn't read the mesh but
 * works from the same WholeSize, so both must keep to that size.
 */
using System.Numerics;

namespace Engine;

public sealed class SpriteRenderer : Renderer
{
    static readonly NameId MainTexture = "_MainTex";

    readonly ShaderValues shown = new();
    Mesh? mesh;
    (SpritePlace Place, Vector2 Pivot, Color Color, bool FlipX, bool FlipY, Vector2 Size) built;

    public Sprite? Sprite { get; set; }
    public Color Color { get; set; } = Color.White;
    public bool FlipX { get; set; }
    public bool FlipY { get; set; }

    /// <summary>When larger than zero, the sprite is stretched to this size in nine slices.</summary>
    public Vector2 Size { get; set; }

    private protected override int ShapeVersion => HashCode.Combine(Sprite?.AssetId, Sprite?.PixelsPerUnit, Size);

    private protected override Bounds FindBounds(in Matrix4x4 place)
    {
        if (!Sprite.Exists())
            return new Bounds(place.Translation, default);
        var size = WholeSize(Sprite);
        // The centre is given from the pivot: pivot (0, 0) and size (2, 1) put it at (1, .5).
        return new Bounds(new Vector3((new Vector2(.5f) - Sprite.Pivot) * size, 0), new Vector3(size, 0)).Moved(place);
    }

    internal override void AddTo(DrawList list, Camera? camera, ulong group) =>
        AddTo(list, Material ?? StandardMaterials.Sprite, SortingLayers.Find(SortingLayer), group);

    /// <summary>
    /// A sprite is a single part, so the number is ignored; it goes in with layer 0 and no group.
    /// </summary>
    internal override void AddPart(DrawList list, Material material, int part) => AddTo(list, material, 0, 0);

    void AddTo(DrawList list, Material material, int layer, ulong group)
    {
        if (!Sprite.Exists() || Color.A <= 0 || !Card.IsThere)
            return;
        Build(Sprite);
        if (ValuesOf(0) is { } values)
            shown.CopyFrom(values);
        else
            shown.Clear();
        // Set last, so that the sprite's texture wins over a "_MainTex" among the renderer's
        // values, which stay as they are because `shown` is a separate record.
        shown.SetTexture(MainTexture, Sprite.Texture);
        list.Add(mesh!, 0, material, shown, Transform.LocalToWorld, Bounds.Center, layer, SortingOrder, group: group);
    }

    Vector2 WholeSize(Sprite sprite) => Size is { X: > 0, Y: > 0 } ? Size : sprite.Rect.Size / sprite.PixelsPerUnit;

    void Build(Sprite sprite)
    {
        var place = new SpritePlace(sprite.Texture, sprite.Rect, sprite.Border, sprite.Room, sprite.PixelsPerUnit);
        var wanted = (place, sprite.Pivot, Color, FlipX, FlipY, Size);
        // The colour is stored in the corners too, so changing it refills the mesh just as a new
        // size does.
        if (mesh is not null && wanted == built)
            return;
        built = wanted;
        Vector2 size = WholeSize(sprite),
            corner = -sprite.Pivot * size;
        // Without a given size the borders count as zero: the outer slices shrink to nothing, and
        // the same 16 corners and indices still serve.
        var slices = Size is { X: > 0, Y: > 0 } ? sprite.Border : default;
        var unit = 1 / sprite.PixelsPerUnit;
        // Borders keep their size and the middle stretches: at 100 pixels per unit, borders of 10
        // and 20 pixels and a width of 3 give 0, .1, 2.8 and 3.
        ReadOnlySpan<float> x = [0, slices.Left * unit, size.X - slices.Right * unit, size.X],
            y = [0, slices.Bottom * unit, size.Y - slices.Top * unit, size.Y];
        var rect = sprite.Rect;
        ReadOnlySpan<float> u = [rect.X, rect.X + slices.Left, rect.Right - slices.Right, rect.Right],
            v = [rect.Y, rect.Y + slices.Bottom, rect.Top - slices.Top, rect.Top];
        Span<Vector3> positions = stackalloc Vector3[16];
        Span<Vector2> uvs = stackalloc Vector2[16];
        Span<Color> colors = stackalloc Color[16];
        for (var i = 0; i < 16; i++)
        {
            int column = i % 4,
                row = i / 4;
            // Positions count from the pivot, so turning the sign mirrors the sprite about it.
            positions[i] = new Vector3(
                (corner.X + x[column]) * (FlipX ? -1 : 1),
                (corner.Y + y[row]) * (FlipY ? -1 : 1),
                0
            );
            uvs[i] = new Vector2(u[column] / sprite.Texture.Width, v[row] / sprite.Texture.Height);
            colors[i] = Color;
        }
        mesh ??= MakeMesh();
        mesh.SetPositions(positions);
        mesh.SetUvs(0, uvs);
        mesh.SetColors(colors);
    }

    static Mesh MakeMesh()
    {
        Span<int> indices = stackalloc int[9 * 6];
        for (var i = 0; i < 9; i++)
        {
            // Rows have four corners but three quads, so the last corner of a row starts none:
            // quad 4 starts at corner 5 and takes 5, 9, 10 and 5, 10, 6.
            var at = i / 3 * 4 + i % 3;
            ReadOnlySpan<int> quad = [at, at + 4, at + 5, at, at + 5, at + 1];
            quad.CopyTo(indices[(i * 6)..]);
        }
        var mesh = new Mesh { AssetName = "Sprite" };
        mesh.SetTriangles(0, indices);
        return mesh;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        mesh?.Free();
    }
}
