using Brevant;

/// What the rest of the map may know of the robot.
public interface IMapPlayerListener
{
    MapPlayerSetting PlayerSetting { get; }
    Vector3 PlayerPos { get; }
    LatLng PlayerPosToLatLng { get; }

    /// Metres.
    float PlayerAltitude { get; }

    /// Degrees.
    Vector3 PlayerRot { get; }

    /// Kilometres an hour.
    float PlayerSpeed { get; }

    /// World units within which the robot picks things up.
    float RadarRadius { get; }

    /// Where the nearest enemy stands that the story wants.
    Vector3? WantedEnemy { get; }

    /// Where the nearest lost gift towers over the roofs.
    Vector3? Giant { get; }
    bool IsSink { get; }
    bool IsTeleport { get; }
    bool IsCreated { get; }

    /// Outdoors, neither in a dungeon nor in a facility.
    bool IsTerrainMap { get; }

    /// Null until the help pages have been loaded.
    MapTipsData? MapTipsData { get; }
    bool IsCurrentDefault { get; }
    SendLocationData SendLocationData { get; }
    bool IsPlayerActive { get; }

    /// The player holds the stick.
    bool IsOperated { get; }
}
