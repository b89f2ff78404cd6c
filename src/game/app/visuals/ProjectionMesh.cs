namespace Brevant;

/// <summary>Lays a copy of its mesh on whatever of the map stands between its object and that mesh, such as a mark that lies on the ground.</summary>
public class ProjectionMesh : Component
{
    const float SamplingTime = 0.2f;

    /// <summary>The distance of the mesh to the surface that it covers, which avoids flickering.</summary>
    const float Gap = 0.01f;

    [NonSerialized]
    SceneObject m_projectedOject;

    [NonSerialized]
    MeshRenderer m_MeshFilter;

    [NonSerialized]
    Mesh m_NewMesh;
    readonly List<Vector3> m_Points = [];

    [NonSerialized]
    Vector3[] m_Vertices;
    float m_Timer;

    protected override void OnFirstFrame()
    {
        m_MeshFilter = Object.Get<MeshRenderer>()!;
        m_NewMesh = new Mesh(m_MeshFilter.Mesh!);
        m_Vertices = new Vector3[m_NewMesh.VertexCount];
        m_projectedOject = new SceneObject("ProjectedObject", Object.Parent) { Layer = Object.Layer };
        var copy = m_projectedOject.Add<MeshRenderer>();
        copy.Materials = m_MeshFilter.Materials;
        copy.Mesh = m_NewMesh;
        m_MeshFilter.Enabled = false;
        Project();
    }

    protected override void OnDestroyed()
    {
        m_projectedOject?.Destroy();
        m_NewMesh?.Free();
    }

    protected override void OnFrame()
    {
        m_Timer += Clock.Delta;
        if (m_Timer <= SamplingTime)
            return;
        m_Timer = 0;
        Project();
    }

    void Project()
    {
        m_projectedOject.Transform.Place(Vector3.Zero, Quaternion.Identity);
        m_MeshFilter.Mesh!.ReadPositions(m_Points);
        var from = Transform.Position;
        for (var i = 0; i < m_Vertices.Length; i++)
        {
            var to = Transform.PointToWorld(m_Points[i]);
            var way = to - from;
            var distance = way.Length();
            var isCaught = Physics.Ray(from, way, out var hit, distance, 1 << (int)Layer.ObjectOnMap);
            m_Vertices[i] = isCaught ? hit.Point - way / distance * Gap : to;
        }
        m_NewMesh.SetPositions(m_Vertices);
        m_NewMesh.ComputeBounds();
    }
}
