using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using static MapPlayerManager;

/// <summary>Knows the ground below the robot, and the things around it.</summary>
sealed class MapPlayerGround(MapPlayerManager player, MapPlayerParam map) : MapPlayerAspect(player, map)
{
    /// <summary>World units. After a shorter step the surroundings aren't checked again.</summary>
    const float LeastStep = 0.01f;
    public const int ObjectOnMapMask = 1 << (int)Layer.ObjectOnMap;

    readonly List<Collider> m_Around = [];
    Vector3 m_OldPosCheckMapObject;

    /// <summary>True until the robot has come to the water's edge, and to high ground, for the first time.</summary>
    bool m_IsFirstEnterWaterside = true,
        m_IsFirstEnterHeighland = true;

    public FieldType FootFieldType { get; private set; }

    /// <summary>The radius of the robot's radar in world units, which the ring on the ground shows.</summary>
    public float RadarRadius { get; private set; } = 25.2f;

    [EventHandler(MapPlayerRadarController.Event.ChangeRadar)]
    void SetRadarRadius(float radius) => RadarRadius = radius;

    /// <summary>Updates the kind of ground below the robot while it walks.</summary>
    public void SetFootField()
    {
        if (!Chara.IsMove)
            return;
        var here = Chara.Transform.Position;
        var found = m_Player.GetCondition() switch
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
        m_Player.MoveSe.ChangeFieldType();
        ChangeEffectFieldType();
    }

    void SetFootType(FieldType footType)
    {
        FootFieldType = footType;
        m_Player.MoveInput?.ChangeFieldType(footType);
        if (footType == FieldType.Water)
            Hear(MapGeneralTalkType.FirstEnterWaterside, ref m_IsFirstEnterWaterside);
    }

    [EventHandler(MapControllerSlipController.Event.EnterSlowHeight)]
    void OnEnterSlowHeight() => Hear(MapGeneralTalkType.FirstEnterHeighland, ref m_IsFirstEnterHeighland);

    /// <summary>Asks for a talk, the first time only, about ground that wears legs down, if the present ones can break.</summary>
    void Hear(MapGeneralTalkType talk, ref bool isFirst)
    {
        if (!isFirst || m_Player.MoveInput?.LegEquipment is not { Durability: > 0 })
            return;
        isFirst = false;
        MapNetworkGetMapGeneralTalk.Request(new() { GeneralTalkType = talk });
    }

    public void ChangeEffectFieldType() => m_Player.Robot?.ChangeFieldType(FootFieldType);

    /// <summary>Looks up the ground below the robot. `defaultFieldType` is used while no tile is loaded there.</summary>
    public void InitFootType(FieldType defaultFieldType)
    {
        var found = GoogleMapManager.GetTopFieldType(Chara.Transform.Position);
        SetFootType(found == FieldType.None ? defaultFieldType : found);
    }

    /// <summary>Forgets the ground below the robot; its next step finds the new one.</summary>
    public void ResetFootType()
    {
        SetFootType(FieldType.None);
        m_Player.MoveSe.Stop();
    }

    /// <summary>Picks up the things within the robot's radar. While broken legs carry the robot to a town it picks up none, since each would report the old place.</summary>
    public void CheckMapObject()
    {
        if (Strength.LegDurabilityController.WaitLegBreakProcess)
            return;
        var here = Chara.Transform.Position;
        var step = (here - m_OldPosCheckMapObject) with { Y = 0 };
        m_OldPosCheckMapObject = here;
        if (step.Length() <= LeastStep)
            return;
        Physics.InSphere(here, RadarRadius, m_Around, ObjectOnMapMask);
        foreach (var found in m_Around)
            found.Object.Get<IMapPickUp>()?.OnHitPlayer();
    }
}

/// <summary>A thing that lies on the map until the robot comes near.</summary>
public interface IMapPickUp
{
    void OnHitPlayer();
}
