using Quorix.SimpleEvent;

namespace Brevant;

/// Over a scene in the room: leave, choose another place, and two fingers for its size.
public class UIARCommon : Component
{
    public const string AssetPath = "UI/UIARCommon";
    const float SmallestScale = 0.1f,
        LargestScale = 1;

    SceneObject m_ResetButtonRoot;
    float m_Scale;
    IDispatcher m_Dispatcher;
    InputHandler m_InputHandler;

    public enum Event
    {
        ChangeOff,
        Scale,
        Reset,
    }

    public void Init(IDispatcher dispatcher)
    {
        m_InputHandler = new InputHandler(ignoreUITouch: false);
        m_Dispatcher = dispatcher;
        ShowSlider(false);
        m_InputHandler.Regist(null, OnPinch);
        SetScale(1);
    }

    protected override void OnDestroyed() => m_InputHandler?.Dispose();

    public void SetScale(float scale) => m_Scale = Math.Clamp(scale, SmallestScale, LargestScale);

    public void ShowSlider(bool isShow) => m_ResetButtonRoot.ActiveSelf = isShow;

    void OnPinch(float diff)
    {
        SetScale(m_Scale - m_Scale * diff);
        m_Dispatcher.Dispatch(Event.Scale, m_Scale);
    }

    void OnClickChangeOff() => m_Dispatcher.Dispatch(Event.ChangeOff);

    void OnClickReset() => m_Dispatcher.Dispatch(Event.Reset);
}
