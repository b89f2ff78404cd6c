namespace Brevant;

/// What fingers do in this frame, for the world behind the screens. Positions are points of the screen; one record is reused for every frame.
public class InputInfo
{
    public struct TapInfo
    {
        public bool IsDown, IsPress, IsUp;
        public Vector2 InputPosition;
    }

    public bool IsMouseDown, IsMousePress, IsMouseUp;
    public bool IsMouseDownRight, IsMousePressRight, IsMouseUpRight;
    /// Zero while nothing is pressed.
    public Vector3 InputPosition, InputPositionRight, PressStartPosition;
    public Vector3 DragDistance, DragDistanceRight, PreDragDistance;
    public int TouchCount, PreTouchCount;
    public readonly TapInfo[] Touchs = new TapInfo[5];
    public bool IsPinch;
    public float StartPinchDistance, PrevPinchDistance, PinchDistance;
    /// The finger left the screen in this frame, fast.
    public bool IsFlick;
    public bool IsEventSystemTouch;
    /// The press began on a screen's widget.
    public bool IsTouchStartOnUI;
    public bool IsUsedEvent { get; private set; }

    /// True for the first who asks in a frame: then this input is his.
    public bool Use()
    {
        if (IsUsedEvent) return false;
        return IsUsedEvent = true;
    }

    /// Positive when the fingers close.
    public float GetDiffPinchDistance() => 0;
    public float GetPinchDistance() => 0;
}
