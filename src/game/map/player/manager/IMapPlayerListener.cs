using Brevant;

/// <summary>What the rest of the map may know of the robot.</summary>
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

    /// <summary>World units within which the robot picks things up.</summary>
    float RadarRadius { get; }

    /// <summary>Where the nearest enemy stands that the story wants.</summary>
    Vector3? WantedEnemy { get; }

    /// <summary>Where the nearest lost gift towers over the roofs.</summary>
    Vector3? Giant { get; }
    bool IsSink { get; }
    bool IsTeleport { get; }
    bool IsCreated { get; }

    /// <summary>Outdoors, neither in a dungeon nor in a facility.</summary>
    bool IsTerrainMap { get; }

    /// <summary>Null until the help pages have been loaded.</summary>
    MapTipsData? MapTipsData { get; }
    bool IsCurrentDefault { get; }
    SendLocationData SendLocationData { get; }
    bool IsPlayerActive { get; }

    /// <summary>The player holds the stick.</summary>
    bool IsOperated { get; }
}
