using Brevant.Net;

/// What the robot's steering may know of its legs.
public interface ILegDurabilityController
{
    /// The legs will break soon.
    bool IsCaution { get; }
    UserEquipmentSet? CurrentLeg { get; }
}
