using Quorix;

namespace Brevant;

/// A finger on the room, as opposed to one on a button.
public class MyRoomInputManager : Singleton<MyRoomInputManager>
{
    bool m_isTouch;
    bool m_isInputEnable;
    bool m_isEditRoomTutorial;
    Vector3 m_startPosition;

    public event Action? OnTouchEvent;

    /// Raised in each frame while the finger is down.
    public event Action? OnDragEvent;

    /// Raised when the finger goes up, with its distance from where it went down.
    public event Action<Vector3>? OnReleaseEvent;

    /// Switches the input off while a request changes the room.
    public void SetInputEnable(bool isEnable) => m_isInputEnable = isEnable;

    /// Switches the input off while a story leads the player.
    public void SetIsEditRoomTutorial(bool isTutorial) => m_isEditRoomTutorial = isTutorial;

    protected override void OnFrame()
    {
        if (!m_isInputEnable || m_isEditRoomTutorial)
            return;
        var info = InputManager.I.CurrentInfo;
        if (info.IsMouseDown && !info.IsTouchStartOnUI)
        {
            OnTouchEvent?.Invoke();
            m_isTouch = true;
            m_startPosition = info.InputPosition;
        }
        else if (info.IsMousePress && m_isTouch)
            OnDragEvent?.Invoke();
        else if (info.IsMouseUp && m_isTouch)
        {
            OnReleaseEvent?.Invoke(info.InputPosition - m_startPosition);
            m_isTouch = false;
        }
    }
}
