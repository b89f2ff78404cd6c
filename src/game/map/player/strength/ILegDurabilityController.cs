using Brevant.Net;

/// What the robot's steering may know of its legs.
public interface ILegDurabilityController
{
    /// They will break soon.
    bool IsCaution { get; }
    UserEquipmentSet? CurrentLeg { get; }
}
