using Brevant;
using Brevant.Net;

/// <summary>What requests to the server tell of the robot's way.</summary>
public class SendLocationData(MapPlayerManager manager, MapPlayerMovementController movement)
{
    /// <summary>The depth that a robot on the water has at least, so that it always counts as wet.</summary>
    internal const float LeastDepthOnWater = 0.001f;

    /// <summary>Where the robot went into the dungeon or the shop in which it is.</summary>
    LatLng? m_Door;

    /// <summary>Where the robot is; indoors, where it went in: rooms stand in the middle of the world, wherever that is just then.</summary>
    public LatLng PlayerLatLng =>
        manager.GetCondition() != MapPlayerManager.Condition.MAP && m_Door is { } door
            ? door
            : manager.GetPlayerPosToLatLng();

    public double Depth =>
        manager.MoveInput is not { } input ? 0
        : manager.FootFieldType == FieldType.Water ? Math.Clamp(input.SinkRate, LeastDepthOnWater, 1)
        : input.SinkRate;

    public UserMovement[] UserMovements => [.. movement.GetUserMovements()];
    public PositionData[] PassedPositions => [.. manager.MeasureMovementList];

    public void SetLastEnteredDungeonLatLng(double latitude, double longitude) => GoIn(new LatLng(latitude, longitude));

    internal void GoIn(LatLng door) => m_Door = door;
}
