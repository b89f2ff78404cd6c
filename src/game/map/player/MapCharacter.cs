/// <summary>
/// Holds event keys for the map character: a stopped move, and ends of triggered actions.
/// </summary>
public class MapCharacter
{
    public enum Event
    {
        StopMove = 0,
    }

    public enum TriggerEvent
    {
        EndArmTransformEnd = 0,
        EndTreasureOpen = 1,
        EndFishingCancel = 2,
        EndFishingThrow = 3,
        EndFishingSuccess = 4,
        EndFishingFail = 5,
    }
}
