namespace Engine;

/// What a graphic draws with one texture, and where that lies among the quads of its sheet.
internal sealed class Piece(Graphic owner)
{
    public readonly Graphic Owner = owner;
    /// As built, in the graphic's own units.
    public readonly VertexList Vertices = new();
    public Texture? Texture;

    /// On the sheet: what it covers, and the quads that are kept for it.
    public Rect Bounds;
    public int First;
    public int Room;
    public int Needed;
}
