namespace Brevant;

/// <summary>What a floor needs to know of the scene that shows it.</summary>
public class FloorParam
{
    public required MyRoomFloorSetting Setting;

    /// <summary>Looks where the camera looks: walls between it and the room fade.</summary>
    public required Func<Transform> OnView;
    public int TileLayer;
    public int WallLayer;
}
