using Brevant.Net;

/// <summary>What the robot's steering may know of its legs.</summary>
public interface ILegDurabilityController
{
    /// <summary>The legs will break soon.</summary>
    bool IsCaution { get; }
    UserEquipmentSet? CurrentLeg { get; }
}
