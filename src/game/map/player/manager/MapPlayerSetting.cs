/*
 * Holds plain copies of the master data's walk, loading and recovery values, so a change there
 * shows only after SetPlayerSetting runs again.
 */
using Brevant;

/// <summary>Settings of the robot's walk. Distances are in metres.</summary>
public class MapPlayerSetting
{
    /// <summary>
    /// MapPlayerWay multiplies the origin, request and load distances by MapScale.X to compare them
    /// with world positions, but uses MapSaveDistance unscaled.
    /// </summary>
    public float MaxSpeed,
        MoveSpeed,
        MoveFloatOriginDistance,
        ApiRequestDistance,
        MapLoadDistance,
        MapSaveDistance,
        EntityLoadDistance,
        StaminaAutoRecoveryIntervalSeconds,
        StaminaAutoRecoveryAmount,
        RecoverySpotRecoveryAmount;
    public int MapSaveSeconds;

    /// <summary>Reads the values from the master data. Without any, the defaults stay.</summary>
    public void SetPlayerSetting()
    {
        // Returning here leaves the fields untouched: zero if nothing has set them. With a
        // distance of zero, MapPlayerWay.HasGone returns true on each call.
        if (!MasterDataManager.IsValid() || MasterDataManager.I.ClientMapSetting is not { } master)
            return;
        MaxSpeed = master.PlayerInputSpeed;
        MoveSpeed = master.PlayerMoveSpeed;
        MoveFloatOriginDistance = master.MoveFloatOriginDistance;
        ApiRequestDistance = master.ApiRequestDistance;
        MapLoadDistance = master.MapLoadDistance;
        MapSaveDistance = master.MapSaveDistance;
        EntityLoadDistance = master.EntityLoadDistance;
        StaminaAutoRecoveryIntervalSeconds = master.StaminaAutoRecoveryIntervalSeconds;
        StaminaAutoRecoveryAmount = master.StaminaAutoRecoveryAmount;
        RecoverySpotRecoveryAmount = master.RecoverySpotRecoveryAmount;
        MapSaveSeconds = master.MapSaveSeconds;
    }
}
