/*
 * Holds one corner of the quads that `VertexList` stores by fours.
 */
using System.Numerics;

namespace Engine;

public struct UiVertex
{
    public Vector3 Position;
    public Color Color;
    public Vector2 Uv;

    /// <summary>Free for materials.</summary>
    public Vector4 Extra;
}
