/// <summary>
/// Holds event keys for returning to the main state and moving the player.
/// </summary>
public class MapPostBoxManager
{
    public enum Event
    {
        GoStateMain = 0,
        MovePlayerPos = 1,
    }
}
