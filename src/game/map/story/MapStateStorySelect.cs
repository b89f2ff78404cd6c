/// <summary>
/// Declares the selection state's event keys, whose explicit numbers leave out 2 to 5.
/// </summary>
public class MapStateStorySelect : MapState
{
    public enum Event
    {
        EndComplete = 1,
        MapJump = 6,
        PreChangeMain = 7,
        InAnim = 8,
        HideStartJump = 9,
        EscapeDungeon = 10,
        NextStoryJumpAfter = 11,
    }
}
