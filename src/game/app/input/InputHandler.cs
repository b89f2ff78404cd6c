namespace Brevant;

/// <summary>Receives gestures in the world, in the order of registration.</summary>
public interface IInputHandler
{
    /// <summary>Ignores gestures that begin on a widget.</summary>
    bool IgnoreUITouch { get; }
    float DoubleSwipeThleshold { get; }
    void OnSwipe(InputInfo info);
    void OnPinch(InputInfo info);
    void OnDoubleSwipe(InputInfo info);
    void OnFlick(Vector2 direction);
}

/// <summary>How long the screen has been held: 0 at first, 1 after half a second.</summary>
public interface IPressRateListener
{
    void OnMousePressRate(float rate);
}

/// <summary>Forwards gestures as callbacks, from `Regist` until it is disposed.</summary>
public class InputHandler(bool ignoreUITouch = true) : IInputHandler, IDisposable
{
    public event Action<Vector2>? OnSwipe;

    /// <summary>Positive when the fingers close.</summary>
    public event Action<float>? OnPinch;
    public event Action<Vector2>? OnDoubleSwipe;

    public bool IgnoreUITouch { get; set; } = ignoreUITouch;
    public bool IsEnable { get; private set; } = true;
    public float DoubleSwipeThleshold => 0.1f;

    public void SetEnable(bool enable) => IsEnable = enable;

    public void Regist(Action<Vector2>? onSwipe, Action<float>? onPinch = null, Action<Vector2>? onDoubleSwipe = null)
    {
        OnSwipe += onSwipe;
        OnPinch += onPinch;
        OnDoubleSwipe += onDoubleSwipe;
        if (InputManager.IsValid())
            InputManager.I.InputHandleCtrl.AddHandler(this);
    }

    public void Dispose()
    {
        if (InputManager.IsValid())
            InputManager.I.InputHandleCtrl.RemoveHandler(this);
    }

    void IInputHandler.OnSwipe(InputInfo info)
    {
        if (IsEnable)
            OnSwipe?.Invoke(new Vector2(info.DragDistance.X, info.DragDistance.Y));
    }

    void IInputHandler.OnPinch(InputInfo info)
    {
        if (IsEnable)
            OnPinch?.Invoke(info.GetDiffPinchDistance());
    }

    void IInputHandler.OnDoubleSwipe(InputInfo info)
    {
        if (IsEnable)
            OnDoubleSwipe?.Invoke(new Vector2(info.DragDistanceRight.X, info.DragDistanceRight.Y));
    }

    void IInputHandler.OnFlick(Vector2 direction) { }
}

public class InputHandleController
{
    readonly List<IInputHandler> m_handlers = [];
    readonly List<IInputHandler> m_called = [];

    public void AddHandler(IInputHandler handler)
    {
        if (!m_handlers.Contains(handler))
            m_handlers.Add(handler);
    }

    public void RemoveHandler(IInputHandler handler) => m_handlers.Remove(handler);

    /// <summary>Calls all handlers, which may be added and removed meanwhile.</summary>
    internal void Dispatch(InputInfo info)
    {
        m_called.AddRange(m_handlers);
        foreach (var handler in m_called)
            if (!(handler.IgnoreUITouch && info.IsTouchStartOnUI) && m_handlers.Contains(handler))
                Dispatch(info, handler);
        m_called.Clear();
    }

    static void Dispatch(InputInfo info, IInputHandler handler)
    {
        if (info.IsPinch)
            handler.OnPinch(info);
        if (info.IsMousePressRight && info.DragDistanceRight.LengthSquared() > handler.DoubleSwipeThleshold)
            handler.OnDoubleSwipe(info);
        else if (!info.IsPinch && info.DragDistance != default)
            handler.OnSwipe(info);
        if (!info.IsFlick)
            return;
        // Uses the whole distance, since a mouse often rests for a frame before it is released.
        var way = info.InputPosition - info.PressStartPosition;
        handler.OnFlick(new Vector2(way.X, way.Y));
    }
}
