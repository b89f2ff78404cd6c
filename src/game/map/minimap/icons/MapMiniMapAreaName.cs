namespace Brevant;

/// <summary>The name of a prefecture or a town, written on the map without an icon.</summary>
public class MapMiniMapAreaName : Component
{
    Text m_IconName;

    /// <summary>Prefectures are written larger.</summary>
    float m_PrefectureSize;

    [NonSerialized]
    MiniMapView? m_View;
    Vector3 m_IconPos;

    /// <summary>Zoom of the map tile that bears the name.</summary>
    public int Zoom { get; private set; }
    public bool IsPrefecture { get; private set; }
    public string AreaName => m_IconName.Value;

    public Rect Room =>
        new(
            Transform.LocalPosition.X - AreaName.Length * m_IconName.Size / 2,
            Transform.LocalPosition.Y - m_IconName.Size / 2,
            AreaName.Length * m_IconName.Size,
            m_IconName.Size
        );

    public void Setup(MiniMapManager.AreaNameParam param, MiniMapView view)
    {
        m_View = view;
        m_IconName.Value = param.Name;
        if (param.IsPrefecture)
            m_IconName.Size = m_PrefectureSize;
        Zoom = param.Zoom;
        IsPrefecture = param.IsPrefecture;
        m_IconPos = view.PositionOf(param.LatLng);
        OnUpdate();
    }

    public void OnUpdate() => Transform.LocalPosition = new Vector3(m_View!.Locate(m_IconPos), 0);

    public void GiveWay(bool isHidden) => m_IconName.Enabled = !isHidden;
}
