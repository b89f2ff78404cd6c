public class MapCommonEventManager
{
    public enum ReceiveEvent
    {
        PlayEvent = 0,
    }

    public enum Event
    {
        Play = 2,
        MoveBlock = 3,
        MoveBlockCancel = 4,
        EndAllEvent = 5,
    }
}
