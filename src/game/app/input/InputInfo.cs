namespace Brevant;

/// <summary>What fingers do in this frame, for the world behind the screens. Positions are points of the screen; one record is reused for every frame.</summary>
public class InputInfo
{
    const float PINCH_SENSIBILITY = 0.005f;

    readonly WheelPinch m_Wheel = new();

    public struct TapInfo
    {
        public bool IsDown,
            IsPress,
            IsUp;
        public Vector2 InputPosition;
    }

    public bool IsMouseDown,
        IsMousePress,
        IsMouseUp;
    public bool IsMouseDownRight,
        IsMousePressRight,
        IsMouseUpRight;

    /// <summary>Zero while nothing is pressed.</summary>
    public Vector3 InputPosition,
        InputPositionRight,
        PressStartPosition;
    public Vector3 DragDistance,
        DragDistanceRight,
        PreDragDistance;
    public int TouchCount,
        PreTouchCount;
    public readonly TapInfo[] Touchs = new TapInfo[5];
    public bool IsPinch;
    public float StartPinchDistance,
        PrevPinchDistance,
        PinchDistance;

    /// <summary>True when a fast finger left the screen in this frame.</summary>
    public bool IsFlick;
    public bool IsEventSystemTouch;

    /// <summary>True when the press, or the turn of the wheel, began on a screen's widget.</summary>
    public bool IsTouchStartOnUI;
    public bool IsUsedEvent { get; private set; }

    /// <summary>Claims this frame's input: returns true for the first caller only.</summary>
    public bool Use()
    {
        if (IsUsedEvent)
            return false;
        return IsUsedEvent = true;
    }

    /// <summary>Positive when the fingers close.</summary>
    public float GetDiffPinchDistance() => (PrevPinchDistance - GetPinchDistance()) * PINCH_SENSIBILITY;

    public float GetPinchDistance() =>
        PinchDistance = Vector2.Distance(Touchs[0].InputPosition, Touchs[1].InputPosition);

    /// <summary>Called before the input of a frame is read.</summary>
    internal void Clear()
    {
        if (!IsMousePress && !IsMouseDown)
            InputPosition = PressStartPosition = default;
        if (!IsMousePressRight)
            InputPositionRight = default;
        PreDragDistance = DragDistance;
        DragDistance = DragDistanceRight = default;
        PrevPinchDistance = PinchDistance;
        PinchDistance = 0;
        if (!IsPinch)
            StartPinchDistance = PrevPinchDistance = 0;
        IsUsedEvent = false;
    }

    internal void Read()
    {
        IsMouseDown = Input.MousePressed(0);
        IsMousePress = Input.MouseHeld(0);
        IsMouseUp = Input.MouseReleased(0);
        IsMouseDownRight = Input.MousePressed(1);
        IsMousePressRight = Input.MouseHeld(1);
        IsMouseUpRight = Input.MouseReleased(1);
        PreTouchCount = TouchCount;
        TouchCount = Input.Touches.Count;
        ReadTouches();
        if (IsMousePress)
            ReadPress();
        else
        {
            IsEventSystemTouch = false;
            IsTouchStartOnUI = IsPinch && m_Wheel.IsOnUi;
        }
        if (IsMousePressRight)
            ReadPressRight();
    }

    void ReadTouches()
    {
        IsPinch = TouchCount == 2 && !IsMouseUp && !IsMouseUpRight;
        for (var i = 0; i < Touchs.Length; i++)
        {
            Touchs[i] = default;
            if (i >= TouchCount)
                continue;
            var touch = Input.Touches[i];
            Touchs[i] = new TapInfo
            {
                IsDown = touch.Phase == TouchPhase.Began,
                IsPress = touch.Phase is TouchPhase.Moved or TouchPhase.Stationary,
                IsUp = touch.Phase == TouchPhase.Ended,
                InputPosition = touch.Position,
            };
        }
        if (IsPinch && (Touchs[0].IsDown || Touchs[1].IsDown))
            StartPinchDistance = PrevPinchDistance = GetPinchDistance();
        if (TouchCount == 0)
            IsPinch = m_Wheel.Read(this);
    }

    void ReadPress()
    {
        var pointer = new Vector3(Input.MousePosition, 0);
        IsEventSystemTouch = Pointer.IsOverUi();
        if (IsEventSystemTouch)
            Use();
        if (IsMouseDown)
        {
            PressStartPosition = pointer;
            IsTouchStartOnUI |= IsUsedEvent;
        }
        else if (!IsPinch && PreTouchCount <= 1)
            DragDistance = pointer - InputPosition;
        InputPosition = TouchCount > 0 ? new Vector3(Touchs[0].InputPosition, 0) : pointer;
    }

    void ReadPressRight()
    {
        // Drags follow the middle of the fingers, so a pinch is no drag. When a finger joins or leaves, the middle jumps, which is no drag either.
        var pointer = new Vector3(
            TouchCount > 1 ? (Touchs[0].InputPosition + Touchs[1].InputPosition) / 2 : Input.MousePosition,
            0
        );
        if (!IsMouseDownRight && TouchCount == PreTouchCount && TouchCount != 1)
            DragDistanceRight = pointer - InputPositionRight;
        InputPositionRight = pointer;
    }
}
