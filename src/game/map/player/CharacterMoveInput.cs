namespace Map.Controller;

public class CharacterMoveInput
{
    public enum InputEvent
    {
        Move = 0,
        Idle = 1,
    }

    public enum Event
    {
        MoveStart = 0,
        NearProhibitedArea = 3,
        LeaveProhibitedArea = 4,
        NearUnknownArea = 9,
        LeaveUnknownArea = 10,
        NearNonTerrainArea = 13,
        LeaveNonTerrainArea = 14,
        OpenTips = 15,
        CloseTips = 16,
        CameraAutoRotate = 17,
        ApplyWaterPinch = 18,
        CheckNearWater = 19,
    }
}
