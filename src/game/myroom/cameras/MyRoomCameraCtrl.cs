/*
 * Gives the camera modes one way to take gestures and to move. A gesture changes the mode's
 * target, and Update then lets the shared delay bring the camera after it.
 */
namespace Brevant;

/// <summary>A camera mode of the room. Only the active one receives gestures.</summary>
public abstract class MyRoomCameraCtrl(MyRoomCameraDelay delay)
{
    /// <summary>Shared by all: it moves the camera.</summary>
    protected readonly MyRoomCameraDelay Delay = delay;
    InputHandler? m_InputHandler;

    public void RegistInput()
    {
        // A second call keeps the existing handler, so that no gesture is taken twice.
        if (m_InputHandler is not null)
            return;
        m_InputHandler = new InputHandler(ignoreUITouch: true);
        m_InputHandler.Regist(OnSwipeImpl, OnPinchImpl, OnDoubleSwipeImpl);
    }

    public void UnregistInput()
    {
        m_InputHandler?.Dispose();
        m_InputHandler = null;
    }

    public void Update()
    {
        // The mode moves its target first, so the delay follows this frame's place.
        OnUpdate();
        Delay.OnUpdate();
    }

    protected virtual void OnUpdate() { }

    public virtual void OnPause() { }

    public virtual void OnResume() { }

    protected virtual void OnSwipeImpl(Vector2 delta) { }

    protected virtual void OnPinchImpl(float delta) { }

    protected virtual void OnDoubleSwipeImpl(Vector2 delta) { }
}
