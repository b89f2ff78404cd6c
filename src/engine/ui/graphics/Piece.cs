using System.Numerics;

namespace Engine;

/// <summary>What a graphic draws with one texture, and where that lies among the quads of its sheet.</summary>
internal sealed class Piece(Graphic owner)
{
    public readonly Graphic Owner = owner;

    /// <summary>The vertices as built, in the graphic's own units.</summary>
    public readonly VertexList Vertices = new();
    public Texture? Texture;

    /// <summary>What it covers on the sheet, and the quads that are kept for it.</summary>
    public Rect Bounds;
    public int First;
    public int Room;

    /// <summary>The area of its owner's box, with what reaches beyond it.</summary>
    public Rect FindBounds(in Matrix4x4 place)
    {
        var box = Owner.Transform is Box owner ? owner.Rect : default;
        Vector2 least = box.Position,
            most = box.Position + box.Size;
        foreach (ref readonly var vertex in Vertices.All)
        {
            var at = new Vector2(vertex.Position.X, vertex.Position.Y);
            least = Vector2.Min(least, at);
            most = Vector2.Max(most, at);
        }
        Vector2 middle = Vector2.Transform((least + most) / 2, place),
            half = (most - least) / 2;
        half = new Vector2(
            MathF.Abs(half.X * place.M11) + MathF.Abs(half.Y * place.M21),
            MathF.Abs(half.X * place.M12) + MathF.Abs(half.Y * place.M22)
        );
        return new Rect(middle.X - half.X, middle.Y - half.Y, half.X * 2, half.Y * 2);
    }
}
