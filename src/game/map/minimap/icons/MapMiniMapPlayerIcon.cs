namespace Brevant;

/// <summary>The robot. Its arrow shows the robot's heading, however the map is turned.</summary>
public class MapMiniMapPlayerIcon : MapMiniMapIconCommon
{
    Transform m_RotateRoot;

    [NonSerialized]
    MiniMapView? m_Seen;

    /// <summary>Degrees.</summary>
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
