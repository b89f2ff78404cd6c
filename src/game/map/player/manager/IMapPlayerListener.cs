using Brevant;

/// <summary>What the rest of the map can ask of the robot.</summary>
public interface IMapPlayerListener
{
    MapPlayerSetting PlayerSetting { get; }
    Vector3 PlayerPos { get; }
    LatLng PlayerPosToLatLng { get; }

    /// <summary>Metres.</summary>
    float PlayerAltitude { get; }

    /// <summary>Degrees.</summary>
    Vector3 PlayerRot { get; }

    /// <summary>Kilometres an hour.</summary>
    float PlayerSpeed { get; }

    /// <summary>World units that the robot goes in a second.</summary>
    Vector3 PlayerWay { get; }

    /// <summary>World units within which the robot picks things up.</summary>
    float RadarRadius { get; }

    /// <summary>The position of the nearest giant, an enemy that is higher than the roofs.</summary>
    Vector3? Giant { get; }
    bool IsSink { get; }
    bool IsTeleport { get; }
    bool IsCreated { get; }

    /// <summary>True while the robot is outdoors, neither in a dungeon nor in a facility.</summary>
    bool IsTerrainMap { get; }
    MapPlayerManager.Condition GetCondition();

    /// <summary>Null until the help pages have been loaded.</summary>
    MapTipsData? MapTipsData { get; }

    /// <summary>True while the robot walks about. Only then something can begin because the robot touches it.</summary>
    bool CanMeet { get; }
    bool IsCurrentDefault { get; }
    SendLocationData SendLocationData { get; }
    bool IsPlayerActive { get; }

    /// <summary>True while the player holds the stick.</summary>
    bool IsOperated { get; }

    /// <summary>True while a finger turns the camera: on the walk, unless one holds the stick, and while the player fishes.</summary>
    bool CanLookAround { get; }
}
