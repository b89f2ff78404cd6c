using System.Numerics;

namespace Engine;

public struct UiVertex
{
    public Vector3 Position;
    public Color Color;
    public Vector2 Uv;

    /// Free for materials.
    public Vector4 Extra;
}
