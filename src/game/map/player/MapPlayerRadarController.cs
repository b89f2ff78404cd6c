using System.Runtime.InteropServices;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The ring on the ground that shows the robot's radar. Better eyes have a larger one.</summary>
public class MapPlayerRadarController
{
    public enum Event
    {
        /// <summary>With the new radius in world units.</summary>
        ChangeRadar = 0,
    }

    /// <summary>World units above the ground.</summary>
    const float HeightOffset = 0.3f;

    /// <summary>Seconds.</summary>
    const float ChangeSeconds = 0.3f;

    readonly IDispatcher m_Dispatcher;
    readonly Transform m_Chara;
    readonly float m_MapScaleX;
    readonly SceneObject m_RadarObject;
    readonly Transform m_Ring,
        m_Band;
    readonly Mesh? m_Mesh;
    readonly List<Vector3> m_Points = [];
    Vector3 m_OldPlayerPos = new(float.MaxValue);

    public MapPlayerRadarController(SceneObject template, Transform character, float mapScaleX, IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        m_Chara = character;
        m_MapScaleX = mapScaleX;
        m_RadarObject = template.Copy(character);
        m_Ring = m_RadarObject.Find("Root/Ring")!.Transform;
        m_Band = m_Ring;
        if (m_Ring.Object.GetInChildren<MeshRenderer>(true) is { Mesh: { } shared } renderer)
        {
            renderer.Mesh = m_Mesh = new Mesh(shared);
            renderer.CastsShadow = false;
            m_Band = renderer.Transform;
        }
        m_Mesh?.ReadPositions(m_Points);
        ChangeRadarSize();
        m_RadarObject.ActiveSelf = false;
    }

    /// <summary>The ring's diameter in world units.</summary>
    float RadarSize =>
        (
            MasterDataManager.I.ClientMapSetting!.EnemyLoadDistance
            + (UserManager.I.GetCurrentEquipment(EquipmentType.Eye)?.AdditionalLoadDistance ?? 0)
        )
        * m_MapScaleX
        * 2;

    public void ActivateRadar(bool isActive) => m_RadarObject.ActiveSelf = isActive;

    /// <summary>Call it when the robot wears other eyes.</summary>
    public void ChangeRadarSize()
    {
        var size = RadarSize;
        m_Ring.ScaleTo(Vector3.One * size, ChangeSeconds);
        m_OldPlayerPos = new Vector3(float.MaxValue);
        m_Dispatcher.Dispatch(Event.ChangeRadar, size / 2);
    }

    /// <summary>Moves the ring to the robot, and fits it to the ground there.</summary>
    public void UpdateRing()
    {
        if (m_Mesh is null || m_Chara.LocalPosition == m_OldPlayerPos || !m_RadarObject.Active)
            return;
        m_OldPlayerPos = m_Chara.LocalPosition;
        var (middle, scale) = (m_Band.Position, m_Band.WorldScale);
        for (var at = 0; at < m_Points.Count; at++)
        {
            var place = middle + m_Points[at] with { Y = 0 } * scale;
            var height = GoogleMapManager.GetObjectPosFromTerrain(place, HeightOffset).Y - middle.Y;
            m_Points[at] = m_Points[at] with { Y = height / scale.Y };
        }
        m_Mesh.SetPositions(CollectionsMarshal.AsSpan(m_Points));
    }
}
