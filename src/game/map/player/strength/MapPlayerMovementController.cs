using Brevant.Net;
using static Map.Controller.CharacterMoveInput;

/// <summary>The robot's way on one kind of ground that the server hasn't been told yet, in metres: weighted by the effort that it cost, and as measured.</summary>
public class MapPlayerMovement(FieldType fieldType)
{
    public readonly FieldType FieldType = fieldType;
    public double DistanceMoved,
        DistanceMovedRaw;
}

/// <summary>Counts the robot's way for the server, and knows the cost of a metre on each kind of ground.</summary>
public class MapPlayerMovementController
{
    readonly MapPlayerManager m_Mgr;
    double m_LastSave = Clock.Time;

    /// <summary>Metres since the last save. Other requests tell the way too, but only a save's answer brings what a new place has.</summary>
    double m_SinceSave;

    public Dictionary<FieldType, float> StaminaConsumptionCoefficients { get; } = [];
    public Dictionary<FieldType, float> DurabilityConsumptionCoefficients { get; } = [];

    /// <summary>One entry for each `FieldType` in its order, without `None`.</summary>
    public readonly MapPlayerMovement[] PlayerMovements;

    public MapPlayerMovementController(MapPlayerManager manager)
    {
        m_Mgr = manager;
        PlayerMovements =
        [
            .. Enum.GetValues<FieldType>()
                .Where(type => type != FieldType.None)
                .Select(type => new MapPlayerMovement(type)),
        ];
    }

    public void AddMovementDistance(AddUserMovementParam step)
    {
        var movement = PlayerMovements[(int)step.FieldType - 1];
        movement.DistanceMoved += step.MoveDistance.Value;
        movement.DistanceMovedRaw += step.MoveDistanceRaw.Value;
        m_SinceSave += step.MoveDistanceRaw.Value;
    }

    /// <summary>Requests a save when the robot has walked far enough, or at all since the last save and that is long ago.</summary>
    public void OnUpdateMapSave(bool isForce, Action? onComplete)
    {
        var isLate = m_SinceSave > 0 && Clock.Time - m_LastSave >= m_Mgr.PlayerSetting.MapSaveSeconds;
        if (isForce || isLate || m_SinceSave >= m_Mgr.PlayerSetting.MapSaveDistance)
            m_Mgr.Way.RequestMapSave(false, null, onComplete, false);
    }

    /// <summary>Called before each save. Drops the way inside a dungeon, which isn't sent.</summary>
    public void PreMapSave()
    {
        (m_LastSave, m_SinceSave) = (Clock.Time, 0);
        if (m_Mgr.GetCondition() == MapPlayerManager.Condition.DUNGEON)
            ResetMovementsDistance();
    }

    public void ResetMovementsDistance()
    {
        foreach (var movement in PlayerMovements)
            movement.DistanceMoved = movement.DistanceMovedRaw = 0;
    }

    /// <summary>Adds the way of a refused save again, so that the next one sends it.</summary>
    public void GiveBack(UserMovement[] untold)
    {
        foreach (var movement in untold)
        {
            PlayerMovements[(int)movement.FieldType - 1].DistanceMoved += movement.DistanceMoved;
            PlayerMovements[(int)movement.FieldType - 1].DistanceMovedRaw += movement.DistanceMovedRaw;
        }
    }

    /// <summary>Sets the costs of the grounds of a region.</summary>
    public void ChangeField(Field field)
    {
        for (var ground = FieldType.Road; ground <= FieldType.Water; ground++)
        {
            StaminaConsumptionCoefficients[ground] = field.StaminaCost(ground);
            DurabilityConsumptionCoefficients[ground] = field.DurabilityCost(ground);
        }
    }

    public List<UserMovement> GetUserMovements() =>
        [
            .. PlayerMovements.Select(movement =>
                UserMovement.GetUserMovement(movement.FieldType, movement.DistanceMoved, movement.DistanceMovedRaw)
            ),
        ];
}
