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

    public class EventParam
    {
        public string AssetName = "";
        public Action? OnFinish;
        public Action? OnLoad;

        /// The robot stands still meanwhile.
        public bool IsMoveBlock;

        /// Seconds until it comes no more; -1 for always.
        public int LifeTime = -1;
    }

    public void Init(MapManager map) { }

    public bool IsShowEvent => false;

    public void OnEscape() { }
}
