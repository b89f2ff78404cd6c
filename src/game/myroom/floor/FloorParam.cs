namespace Brevant;

/// What a floor needs to know of the scene that shows it.
public class FloorParam
{
    public required MyRoomFloorSetting Setting;

    /// Looks where the camera looks: walls between it and the room fade.
    public required Func<Transform> OnView;
    public int TileLayer;
    public int WallLayer;
}
