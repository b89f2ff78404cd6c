namespace Engine;

/// <summary>The triangles or lines that are drawn with one material.</summary>
internal sealed class MeshPart
{
    public readonly VertexValues<int> Indices = new();

    /// <summary>Where it begins among all the indices on the card, and how many it has.</summary>
    public int First,
        Count;
}
