using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// What lies under the robot and around it.
public partial class MapPlayerManager
{
    /// World units: less isn't worth a look around.
    const float LeastStep = 0.01f;
    const int ObjectOnMapMask = 1 << (int)Layer.ObjectOnMap;

    readonly List<Collider> m_Around = [];
    Vector3 m_OldPosCheckMapObject;

    /// The robot has come to neither yet.
    bool m_IsFirstEnterWaterside = true,
        m_IsFirstEnterHeighland = true;

    public FieldType FootFieldType { get; private set; }

    /// World units: as far as the ring on the ground shows.
    public float RadarRadius { get; private set; } = 25.2f;

    [EventHandler(MapPlayerRadarController.Event.ChangeRadar)]
    void SetRadarRadius(float radius) => RadarRadius = radius;

    /// Follows the ground while the robot walks.
    void SetFootField()
    {
        if (!m_MapChara!.IsMove)
            return;
        var here = m_MapChara.Transform.Position;
        var found = m_Condition switch
        {
            Condition.FACILITY => FieldType.Road,
            Condition.DUNGEON => GoogleMapManager.GetDungeonFootType(
                GoogleMapManager.RaycastAllTerrain(here, GoogleMapManager.TerrainMask)
            ),
            _ => GoogleMapManager.GetTopFootType(here),
        };
        if (found != FieldType.None && found != FootFieldType)
            ApplyFieldType(found);
    }

    void ApplyFieldType(FieldType footType)
    {
        SetFootType(footType);
        m_MoveSe.ChangeFieldType();
        ChangeEffectFieldType();
    }

    void SetFootType(FieldType footType)
    {
        FootFieldType = footType;
        m_Input?.ChangeFieldType(footType);
        if (footType == FieldType.Water)
            Hear(MapGeneralTalkType.FirstEnterWaterside, ref m_IsFirstEnterWaterside);
    }

    [EventHandler(MapControllerSlipController.Event.EnterSlowHeight)]
    void OnEnterSlowHeight() => Hear(MapGeneralTalkType.FirstEnterHeighland, ref m_IsFirstEnterHeighland);

    /// Of places that wear legs down, when these can break.
    void Hear(MapGeneralTalkType talk, ref bool isFirst)
    {
        if (!isFirst || m_Input?.LegEquipment is not { Durability: > 0 })
            return;
        isFirst = false;
        MapNetworkGetMapGeneralTalk.Request(new() { GeneralTalkType = talk });
    }

    void ChangeEffectFieldType() => m_RoboController?.ChangeFieldType(FootFieldType);

    /// Looks up the ground below the robot; `defaultFieldType` while no tile is loaded there.
    void InitFootType(FieldType defaultFieldType)
    {
        var found = GoogleMapManager.GetTopFieldType(m_MapChara!.Transform.Position);
        SetFootType(found == FieldType.None ? defaultFieldType : found);
    }

    /// The next step finds the new ground.
    void ResetFootType()
    {
        SetFootType(FieldType.None);
        m_MoveSe.Stop();
    }

    /// Whether enemies, dungeons and shops notice it.
    public void EnableEncountCollider(bool enabled)
    {
        m_MapChara!.EventCollider.Enabled = enabled;
        if (!enabled)
            Dispatcher.Dispatch(Event.DisableEventCollider);
    }

    /// Takes what lies within its radar.
    void CheckMapObject()
    {
        var here = m_MapChara!.Transform.Position;
        var step = (here - m_OldPosCheckMapObject) with { Y = 0 };
        m_OldPosCheckMapObject = here;
        if (step.Length() <= LeastStep)
            return;
        Physics.InSphere(here, RadarRadius, m_Around, ObjectOnMapMask);
        foreach (var found in m_Around)
            found.Object.Get<IMapPickUp>()?.OnHitPlayer();
    }
}

/// Lies on the map until the robot comes near.
public interface IMapPickUp
{
    void OnHitPlayer();
}
