/// <summary>
/// Holds just the event key for a move of the floating origin.
/// </summary>
public class MapCommon3DObject
{
    public enum Event
    {
        MoveFloatOrigin = 0,
    }
}
