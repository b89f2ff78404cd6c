using Brevant;
using Brevant.Net;

/// What requests to the server tell of the robot's way.
public class SendLocationData(MapPlayerManager manager, MapPlayerMovementController movement)
{
    /// The depth that a robot on the water has at least, so that it always counts as wet.
    internal const float LeastDepthOnWater = 0.001f;

    LatLng? m_LastEnteredDungeon;

    /// Where the robot is; inside a dungeon, where it went in.
    public LatLng PlayerLatLng =>
        manager.GetCondition() == MapPlayerManager.Condition.DUNGEON && m_LastEnteredDungeon is { } entrance
            ? entrance
            : manager.GetPlayerPosToLatLng();

    public double Depth =>
        manager.MoveInput is not { } input ? 0
        : manager.FootFieldType == FieldType.Water ? Math.Clamp(input.SinkRate, LeastDepthOnWater, 1)
        : input.SinkRate;

    public UserMovement[] UserMovements => [.. movement.GetUserMovements()];
    public PositionData[] PassedPositions => [.. manager.MeasureMovementList];

    public void SetLastEnteredDungeonLatLng(double latitude, double longitude) =>
        m_LastEnteredDungeon = new LatLng(latitude, longitude);
}
