public class MapStateRegionChange : MapState
{
    public enum ReceiveEvent
    {
        CompleteWalkAfterTalk = 0,
    }

    public enum Event
    {
        Start = 0,
        Finish = 1,
        OnHeliportJump = 2,
    }
}
