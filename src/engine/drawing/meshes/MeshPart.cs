namespace Engine;

/// The triangles or lines that are drawn with one material.
internal sealed class MeshPart
{
    public readonly VertexValues<int> Indices = new();

    /// Where it begins among all the indices on the card, and how many it has.
    public int First,
        Count;
}
