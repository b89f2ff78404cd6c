namespace Engine;

// Implemented by components that want to feel a finger on their graphic, or on one below it. The nearest object upwards with a handler gets the event,
// on all its running components in their order; up goes where down went. Pointer events come before all updates of the frame.
public interface IPointerDown
{
    void OnPointerDown(Pointer pointer);
}

public interface IPointerUp
{
    void OnPointerUp(Pointer pointer);
}

/// <summary>Pressed and released on the same object without becoming a drag.</summary>
public interface IPointerClick
{
    void OnPointerClick(Pointer pointer);
}

public interface IPointerEnter
{
    void OnPointerEnter(Pointer pointer);
}

public interface IPointerLeave
{
    void OnPointerLeave(Pointer pointer);
}

public interface IDragStart
{
    void OnDragStart(Pointer pointer);
}

public interface IDrag
{
    void OnDrag(Pointer pointer);
}

public interface IDragEnd
{
    void OnDragEnd(Pointer pointer);
}

public interface IScroll
{
    void OnScroll(Pointer pointer);
}

/// <summary>Wants to know that a finger came down which may soon drag it.</summary>
internal interface IDragPress
{
    void OnDragPress(Pointer pointer);
}
