/// Short scenes that may come at any time.
public class MapCommonEventManager : Component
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

    public void Init(MapManager map) { }

    public bool IsShowEvent => false;

    public void OnEscape() { }
}
