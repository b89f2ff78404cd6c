namespace Brevant;

/// <summary>Calls back when a finger comes down on it and when it leaves.</summary>
public class PointerHandler : Component, IPointerDown, IPointerUp
{
    Action? m_OnDown;
    Action? m_OnUp;

    public void SetEvent(Action? onDown, Action? onUp)
    {
        m_OnDown = onDown;
        m_OnUp = onUp;
    }

    public void OnPointerDown(Pointer pointer) => m_OnDown?.Invoke();

    public void OnPointerUp(Pointer pointer) => m_OnUp?.Invoke();
}

/// <summary>Remembers that it was touched, until it is reset.</summary>
public class PointerDownHandler : Component, IPointerDown
{
    Action? m_OnDown;

    public bool IsDowned { get; private set; }

    public void SetDownEvent(Action? onDown) => m_OnDown = onDown;

    public void Reset() => IsDowned = false;

    public void OnPointerDown(Pointer pointer)
    {
        m_OnDown?.Invoke();
        IsDowned = true;
    }
}
