namespace Brevant;

/// <summary>The route to the destination, as a dotted line over the folding map.</summary>
public class MiniMapRoute : Component
{
    SceneObject m_DestinationRoot;

    /// <summary>Template of the line between two points of the route.</summary>
    UIMapMiniMapDestinationItem m_PointPrefab;

    readonly List<UIMapMiniMapDestinationItem> m_PathPool = [];

    [NonSerialized]
    Vector3[] m_Points = [];
    MiniMapView m_View;

    public void Setup(MiniMapView view) => m_View = view;

    /// <summary>Replaces the route. With fewer than two points nothing is drawn.</summary>
    public void Show(IReadOnlyList<LatLng>? way)
    {
        m_Points = [.. (way ?? []).Select(m_View.PositionOf)];
        while (m_PathPool.Count < m_Points.Length - 1)
            m_PathPool.Add(m_PointPrefab.Copy(m_DestinationRoot));
        for (var i = 0; i < m_PathPool.Count; i++)
            m_PathPool[i].Object.ActiveSelf = i < m_Points.Length - 1;
        UpdatePos();
    }

    public void UpdatePos()
    {
        for (var i = 0; i + 1 < m_Points.Length; i++)
            m_PathPool[i].UpdatePos(m_View.Locate(m_Points[i]), m_View.Locate(m_Points[i + 1]), i > 0);
    }
}
