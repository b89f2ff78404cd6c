using Brevant;
using Brevant.Net;

// What lies under the robot and around it.
public partial class MapPlayerManager
{
    /// World units: less isn't worth a look around.
    const float LeastStep = 0.01f;
    const int ObjectOnMapMask = 1 << (int)Layer.ObjectOnMap;

    readonly List<Collider> m_Around = [];
    Vector3 m_OldPosCheckMapObject;

    public FieldType FootFieldType { get; private set; }

    /// World units.
    public float RadarRadius { get; private set; } = 25.2f;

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
