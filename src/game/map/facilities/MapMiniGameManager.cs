/// The games inside facilities.
public class MapMiniGameManager : Component
{
    public enum Event
    {
        Finish = 0,
        OnFinishMiniGame = 1,
    }

    public enum ReceiveEvent
    {
        GameSelect = 0,
        Prepare = 1,
        End = 2,
        InGame = 3,
        Result = 4,
    }

    public enum StateEvent
    {
        Start = 0,
        Prepare = 1,
        InGame = 2,
        Result = 3,
        End = 4,
    }

    public void Init(MapManager map) { }
}
