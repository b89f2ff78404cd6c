namespace Brevant;

/// The robot: the arrow looks where he looks, however the map is turned.
public class MapMiniMapPlayerIcon : MapMiniMapIconCommon
{
    Transform m_RotateRoot;

    [NonSerialized]
    MiniMapView? m_Seen;

    /// Degrees.
    public float Heading { get; set; }

    public override void Setup(MiniMapIconManager.MiniMapIconParam param, MiniMapView view)
    {
        m_Seen = view;
        base.Setup(param, view);
    }

    public override void UpdatePos()
    {
        base.UpdatePos();
        m_RotateRoot.LocalAngles = new Vector3(0, 0, m_Seen!.Camera.Transform.Angles.Y - Heading);
    }
}
