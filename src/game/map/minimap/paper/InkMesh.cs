using Country;

namespace Brevant;

/// <summary>Builds lines for the shader `MapInk`, which keeps their width on the screen at any height of the camera. Positions are in units of a tile, from its upper left corner; the mesh has its origin at the lower left one.</summary>
sealed class InkMesh(double side)
{
    readonly List<Vector3> m_Points = [];
    readonly List<Vector3> m_Kinds = [];
    readonly List<Color> m_Colors = [];
    readonly List<Vector2> m_Corners = [],
        m_Ways = [],
        m_Sizes = [];

    /// <summary>`width` is the least width, in units of the canvas. `metres` is the real width, which the line gets when that is more.</summary>
    public void AddLine(Spot a, Spot b, float width, Color color, double metres = 0, bool isDashed = false)
    {
        var length = (b - a).Length;
        if (length < 1e-3)
            return;
        var way = (b - a).Unit;
        foreach (var (end, across) in (ReadOnlySpan<(int, int)>)[(-1, -1), (-1, 1), (1, 1), (1, -1)])
        {
            var at = end < 0 ? a : b;
            m_Points.Add(new((float)at.X, 0, (float)(side - at.Y)));
            m_Kinds.Add(new((float)metres, isDashed ? 1 : 0, 0));
            m_Colors.Add(color);
            m_Corners.Add(new(across, end));
            m_Ways.Add(new((float)way.X, (float)-way.Y));
            m_Sizes.Add(new(width, (float)length));
        }
    }

    /// <summary>Returns null when no line was added.</summary>
    public Mesh? Make()
    {
        if (m_Points.Count == 0)
            return null;
        var triangles = new int[m_Points.Count / 4 * 6];
        for (var i = 0; i < triangles.Length; i++)
            triangles[i] =
                i / 6 * 4
                + (i % 6) switch
                {
                    0 or 3 => 0,
                    1 => 1,
                    2 or 4 => 2,
                    _ => 3,
                };
        var mesh = new Mesh { AssetName = "Ink" };
        mesh.SetPositions([.. m_Points]);
        mesh.SetNormals([.. m_Kinds]);
        mesh.SetColors([.. m_Colors]);
        mesh.SetUvs(0, [.. m_Corners]);
        mesh.SetUvs(1, [.. m_Ways]);
        mesh.SetUvs(2, [.. m_Sizes]);
        mesh.SetTriangles(0, triangles);
        return mesh;
    }
}
