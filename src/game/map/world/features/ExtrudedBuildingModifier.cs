namespace Brevant;

/// <summary>Changes the shape of a building that was drawn up from its outline: `Apply` slopes its walls and tilts its roof, `GenerateRim` lays it flat. The first part of its mesh are the walls, the second the roof; the ground is at 0.</summary>
public sealed class ExtrudedBuildingModifier(float trapezoidalIntensity, Material? shadowMaterial)
{
    const string shadowObjectName = "BuildingShadow";

    /// <summary>Larger buildings keep a level roof: the square of their size.</summary>
    const float disableTintSqrSize = 50000;

    /// <summary>What lies lower stands on the ground.</summary>
    const float Foot = .01f;

    readonly List<Vector3> m_Points = [],
        m_Normals = [];
    readonly List<int> m_Walls = [],
        m_Roof = [];

    /// <summary>The first corner of a wall at each place, whose normal is that of all others there.</summary>
    readonly Dictionary<Vector3, int> m_Corners = [];

    public void Apply(MeshRenderer building)
    {
        var mesh = building.Mesh!;
        Read(mesh);
        var size = mesh.Bounds.Size;
        if (size.LengthSquared() > disableTintSqrSize)
            Slope(_ => trapezoidalIntensity, point => point.Y);
        else
        {
            var isOdd = (int)(size.X + size.Z) % 2 == 1;
            var pivot = isOdd ? mesh.Bounds.Maximum : mesh.Bounds.Minimum;
            var rise = 2 * size.Y / (size.X + size.Z) * (isOdd ? -1 : 1);
            Slope(point => trapezoidalIntensity / size.Y * Height(point), point => Height(point) + Foot);

            float Height(Vector3 point) => rise * (point.X - pivot.X + point.Z - pivot.Z);
        }
        if (shadowMaterial is not null)
            AddShadow(building.Object);
        Write(mesh);
    }

    /// <summary>Pushes the feet of the walls outward, and changes the height of all else.</summary>
    void Slope(Func<Vector3, float> push, Func<Vector3, float> height)
    {
        for (var i = 0; i < m_Points.Count; i++)
        {
            var point = m_Points[i];
            m_Points[i] =
                point.Y < Foot ? (point + m_Normals[i] * push(point)) with { Y = 0 } : point with { Y = height(point) };
        }
    }

    void AddShadow(SceneObject building)
    {
        var mesh = new Mesh { AssetName = shadowObjectName };
        mesh.SetPositions([
            .. m_Points.Select(
                (point, i) => (point.Y > 0 ? point + m_Normals[i] * (point.Y * .9f + .3f) : point) with { Y = 0 }
            ),
        ]);
        mesh.SetUvs(0, [.. m_Points.Select(point => new Vector2(0, point.Y > 0 ? 0 : 1))]);
        mesh.SetTriangles(0, [.. m_Walls]);
        var shadow = new SceneObject(shadowObjectName, building).Add<MeshRenderer>();
        shadow.Mesh = mesh;
        shadow.Material = shadowMaterial;
    }

    /// <summary>Makes a plate of the building, with a rim of this width that begins `shrink` within its outline.</summary>
    public void GenerateRim(MeshRenderer building, float rim, float shrink)
    {
        if (rim <= 0)
            return;
        var mesh = building.Mesh!;
        Read(mesh);
        var uvs = new Vector2[m_Points.Count];
        foreach (var i in m_Walls.Distinct())
        {
            var isTop = m_Points[i].Y >= Foot;
            var inward = shrink + (isTop ? rim + .05f : 0);
            m_Points[i] = (m_Points[i] - m_Normals[i] * inward) with { Y = -.005f };
            uvs[i] = new(0, isTop ? 1 : 0);
        }
        foreach (var i in m_Roof.Distinct())
        {
            if (m_Corners.TryGetValue(m_Points[i], out var wall))
                m_Points[i] -= m_Normals[wall] * (rim + shrink);
            m_Points[i] = m_Points[i] with { Y = 0 };
            uvs[i] = new(m_Points[i].X, m_Points[i].Z);
        }
        mesh.SetUvs(0, uvs);
        Write(mesh);
    }

    void Read(Mesh mesh)
    {
        mesh.ReadPositions(m_Points);
        mesh.ReadNormals(m_Normals);
        mesh.ReadTriangles(0, m_Walls);
        mesh.ReadTriangles(1, m_Roof);
        m_Corners.Clear();
        foreach (var i in m_Walls.Distinct())
            if (!m_Corners.TryAdd(m_Points[i], i))
            {
                var first = m_Corners[m_Points[i]];
                m_Normals[i] = m_Normals[first] = Vector3.Normalize(m_Normals[i] + m_Normals[first]);
            }
    }

    void Write(Mesh mesh)
    {
        mesh.SetPositions([.. m_Points]);
        mesh.SetNormals([.. m_Normals]);
    }
}
