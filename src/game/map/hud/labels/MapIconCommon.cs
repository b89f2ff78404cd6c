namespace Brevant;

/// The sign of a post office, over its box.
public class MapIconCommon : Component
{
    Text m_IconName;

    /// Above the ground, in the world.
    float m_Lift;

    public LatLng LatLng { get; private set; }

    public void Setup(MapIconManager.IconParam param)
    {
        m_IconName.Value = param.Name;
        LatLng = param.LatLng;
        UpdatePos(param.Pos);
    }

    public void UpdatePos(Vector3 position) =>
        Transform.Position = GoogleMapManager.GetObjectPosFromTerrain(position, m_Lift);

    public void UpdateTargetCamera(Transform camera) => Transform.Angles = new(0, camera.Angles.Y, 0);
}
