using Brevant;
using Brevant.Net;

/// <summary>The robot's position and movement for requests to the server.</summary>
public class SendLocationData(MapPlayerManager manager, MapPlayerMovementController movement)
{
    /// <summary>The least depth of a robot on the water, so that the server always takes it for wet.</summary>
    internal const float LeastDepthOnWater = 0.001f;

    /// <summary>Where the robot entered the dungeon or the shop in which it is.</summary>
    LatLng? m_Door;

    /// <summary>The robot's position on the map. Indoors that is the entrance, since rooms have no place on the map.</summary>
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
