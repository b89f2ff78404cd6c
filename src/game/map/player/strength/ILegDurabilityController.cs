using Brevant.Net;

/// <summary>What the robot's steering needs to know of its legs.</summary>
public interface ILegDurabilityController
{
    /// <summary>True when the legs will break soon.</summary>
    bool IsCaution { get; }
    UserEquipmentSet? CurrentLeg { get; }
}
