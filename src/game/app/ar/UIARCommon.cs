using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Controls over an AR scene: leave, choose another place, turn it with one finger, move and size it with two.</summary>
public class UIARCommon : Component
{
    public const string AssetPath = "UI/UIARCommon";
    const float SmallestScale = 0.1f,
        LargestScale = 1;

    /// <summary>How far one swipe across the whole screen turns the scene (sideways) and moves it (up).</summary>
    const float DegreesAcross = 240,
        MetresUp = 2.5f;

    SceneObject m_ResetButtonRoot;

    /// <summary>The hint that says what fingers do, until one has done it.</summary>
    SceneObject m_HintRoot;
    float m_Scale,
        m_SmallestScale;
    IDispatcher m_Dispatcher;
    InputHandler m_InputHandler;

    public enum Event
    {
        ChangeOff,
        Scale,
        Reset,

        /// <summary>With degrees.</summary>
        Turn,

        /// <summary>With metres to the right, and away from the player.</summary>
        Move,
    }

    public void Init(IDispatcher dispatcher)
    {
        m_InputHandler = new InputHandler(ignoreUITouch: false);
        m_Dispatcher = dispatcher;
        ShowSlider(false);
        m_InputHandler.Regist(OnSwipe, OnPinch, OnDoubleSwipe);
        SetScale(1);
    }

    protected override void OnDestroyed() => m_InputHandler?.Dispose();

    /// <summary>Sets the scale from which the player goes on. He can always go back to it.</summary>
    public void SetScale(float scale)
    {
        m_Scale = Math.Min(scale, LargestScale);
        m_SmallestScale = Math.Min(scale, SmallestScale);
    }

    public void ShowSlider(bool isShow) => m_ResetButtonRoot.ActiveSelf = m_HintRoot.ActiveSelf = isShow;

    void OnSwipe(Vector2 way)
    {
        m_HintRoot.ActiveSelf = false;
        m_Dispatcher.Dispatch(Event.Turn, -way.X / Screen.Width * DegreesAcross);
    }

    void OnDoubleSwipe(Vector2 way)
    {
        m_HintRoot.ActiveSelf = false;
        m_Dispatcher.Dispatch(Event.Move, way / Screen.Height * MetresUp);
    }

    void OnPinch(float diff)
    {
        m_HintRoot.ActiveSelf = false;
        m_Scale = Math.Clamp(m_Scale - m_Scale * diff, m_SmallestScale, LargestScale);
        m_Dispatcher.Dispatch(Event.Scale, m_Scale);
    }

    void OnClickChangeOff() => m_Dispatcher.Dispatch(Event.ChangeOff);

    void OnClickReset() => m_Dispatcher.Dispatch(Event.Reset);
}
