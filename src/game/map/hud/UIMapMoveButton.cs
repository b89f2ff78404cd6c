public class UIMapMoveButton
{
    public enum Event
    {
        Operated = 0,
        RequestCameraEnable = 1,
        PointerDown = 2,
        PointerUp = 3,
    }

    public enum ReceiveEvent
    {
        ResetButton = 0,
        ResetMoveButton = 1,
        Clear = 2,
    }
}
