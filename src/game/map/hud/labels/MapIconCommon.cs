namespace Brevant;

/// <summary>The sign of a post office, over its box.</summary>
public class MapIconCommon : Component
{
    /// <summary>World units.</summary>
    const float Nearest = 7;

    Text m_IconName;

    /// <summary>Height above the ground, in world units.</summary>
    float m_Lift;
    Vector3 m_Size;

    [NonSerialized]
    MapTerrainRaycastHitController m_Ground;

    protected override void OnCreated() => m_Size = Transform.LocalScale;

    public LatLng LatLng { get; private set; }

    public void Setup(MapIconManager.IconParam param)
    {
        m_IconName.Value = param.Name;
        LatLng = param.LatLng;
        m_Ground = MapTerrainRaycastHitController.Attach(Object, 1, m_Lift);
        UpdatePos(param.Pos);
    }

    public void UpdatePos(Vector3 position)
    {
        Transform.Position = position;
        m_Ground.Reset();
    }

    /// <summary>Turns the sign to the camera, and hides it when it is so near that it would cover the town.</summary>
    public void UpdateTargetCamera(Transform camera)
    {
        Transform.Angles = new(0, camera.Angles.Y, 0);
        Transform.LocalScale = m_Size * MapIconName.ShareAt(camera, Transform);
        Object.Get<Canvas>()!.Enabled = Vector3.Distance(camera.Position, Transform.Position) > Nearest;
    }
}
