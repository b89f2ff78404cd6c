using Brevant;
using Brevant.Net;
using static Map.Controller.CharacterMoveInput;

public interface IMapPlayerLegDurability
{
    float Durability { get; }
}

/// <summary>The wear of the robot's legs, with fractions. The user's record holds only whole numbers.</summary>
public class MapPlayerLegDurability(MapPlayerMovementController movement) : IMapPlayerLegDurability
{
    int m_DurabilityMax,
        m_EquipmentId;

    public float Durability { get; private set; }

    /// <summary>The user's record, which each purchase replaces.</summary>
    public UserEquipmentSet? CurrentLeg => UserManager.I.GetUserEquipmentSet(EquipmentType.Leg, m_EquipmentId);

    /// <summary>False for the first legs, which never break.</summary>
    public bool CanBreak =>
        CurrentLeg is { } leg && leg.EquipmentId != MapPlayerLegDurabilityController.DEFAULT_LEG_EQUIPMENT_ID;

    public bool IsBelow(float rate) => Durability <= m_DurabilityMax * rate;

    public void AddMovementDistance(AddUserMovementParam step)
    {
        if (CurrentLeg is not { } leg)
            return;
        var wear =
            step.MoveDistance.Value * movement.DurabilityConsumptionCoefficients.GetValueOrDefault(step.FieldType);
        Durability = MathF.Max(Durability - wear, 0);
        leg.Durability = (int)Durability;
    }

    public void OnChangeLegParts(UserEquipmentSet? leg)
    {
        if (leg?.Equipment() is not { } master)
            return;
        m_EquipmentId = leg.EquipmentId;
        Durability = leg.Durability;
        m_DurabilityMax = master.Durability;
    }

    /// <summary>Takes over the server's value if the legs are more worn there, but not if they are less worn.</summary>
    public void OnSuccessMapSave()
    {
        if (CurrentLeg is { } leg)
            Durability = MathF.Min(Durability, leg.Durability);
    }
}
