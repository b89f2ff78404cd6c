using Quorix;

namespace Brevant;

/// <summary>A finger on the room, as opposed to one on a button.</summary>
public class MyRoomInputManager : Singleton<MyRoomInputManager>
{
    bool m_isTouch;
    bool m_isInputEnable;
    bool m_isEditRoomTutorial;
    Vector3 m_startPosition;

    public event Action? OnTouchEvent;

    /// <summary>Raised in each frame while the finger is down.</summary>
    public event Action? OnDragEvent;

    /// <summary>Raised when the finger goes up, with its distance from where it went down.</summary>
    public event Action<Vector3>? OnReleaseEvent;

    /// <summary>Only while the player furnishes. A request keeps his fingers away by itself.</summary>
    public void SetInputEnable(bool isEnable) => m_isInputEnable = isEnable;

    /// <summary>Switches the input off while a story leads the player.</summary>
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
