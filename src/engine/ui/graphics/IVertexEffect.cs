namespace Engine;

/// <summary>Runs in the order of the components; switched-off ones don't. Outlines and shadows of text add no vertices.</summary>
public interface IVertexEffect
{
    void Rewrite(VertexList vertices);
}
