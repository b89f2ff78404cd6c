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

    /// One scene to play, by its script.
    public class EventParam(string assetName, Action? onFinishEvent = null)
    {
        public string AssetName = assetName;
        public Action? OnFinishEvent = onFinishEvent,
            OnLoadedEvent;

        /// The robot stands still meanwhile.
        public bool IsMoveBlock;

        /// Too late then.
        public DateTime? ExpireAt;
    }

    public void Init(MapManager map) { }

    public bool IsShowEvent => false;

    public void OnEscape() { }
}
