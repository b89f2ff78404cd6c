using Quorix.SimpleEvent;

/// Fishing, from the rod to the fish.
public class MapFishingManager : Component
{
    public enum ReceiveEvent
    {
        Start = 0,
        WaterLanding = 1,
        ShowFishingRod = 2,
        BreakFishingRod = 3,
    }

    public enum Event
    {
        PlayAnim = 0,
        SetTarget = 1,
        ResetTarget = 2,
        RemoveFish = 3,
        ResetPosY = 4,
        HideOtherUI = 5,
        ShowOtherUI = 6,
        ChangeState = 7,
        FirstTimeNearFish = 8,
        CompleteFirstTimeNearFish = 9,
    }

    public enum StateEvent
    {
        Start = 0,
        Ready = 1,
        Stay = 2,
        Result = 3,
        End = 4,
    }

    public void PreInit(IDispatcher dispatcher) { }

    public void Init(MapManager map) { }

    public void OnUpdate() { }

    /// Whether the back key is its own.
    public bool CheckEscapeKey => false;

    public void OnEscape() { }

    /// There is a rod, and fish near the robot.
    public bool CanFishing => false;
}
