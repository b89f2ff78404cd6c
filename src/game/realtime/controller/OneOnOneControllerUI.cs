/*
 * Turns touches on the lever and presses of the button into events for the game. The pointer
 * handlers only note which finger holds the lever; OnFrame reads that finger each frame, moves the
 * picture and dispatches the input. A press and the end of the time limit both send ClickButton,
 * and m_CanClickButton lets only the first of them through. Either way ends in Finish, which takes
 * the screen off the stack.
 */
using System.Collections;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live.Service;

/// <summary>The lever and the one button with which the called player plays. The game hears of both as `OneOnOneControllerEvent`s. One press of the button, and the screen goes.</summary>
public sealed class OneOnOneControllerUI : StackableUIBase<OneOnOneControllerUI.Param>
{
    public const string AssetPath = "UI/RealTimeCommon/UIOneOnOneController";

    /// <summary>The lever's way to each side is 100 units of a screen of this size.</summary>
    const float StandardWidth = 540,
        StandardHeight = 1920,
        LeverWay = 100;
    const float LeverRotateMax = 30,
        LeverScaleOffset = 0.2f,
        LeverScaleSpan = 10,
        PressTime = 0.1f;
    const float HintWay = 60,
        HintSpeed = 3;
    static readonly Vector3 Pressed = new(1, 0.8f, 1);

    Image m_Lever;
    Button m_Button;
    Box m_LeverCenter;
    RemainTimeUI m_RemainTimeUI;
    SceneObject m_Hint;
    Text m_HintText;
    Box m_HintHand;
    IDispatcher? m_Dispatcher;
    Pointer? m_Touch;
    /// <summary>
    /// Marks the first frame of a touch, so that StartInput is sent once for each touch, from
    /// OnFrame and not from the pointer handler.
    /// </summary>
    bool m_HasTouchBegun,
        m_CanClickButton = true;
    Vector2 m_LeverCenterPosition;
    float m_HintWay;

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;

        /// <summary>Seconds; 0 for no limit.</summary>
        public float RemainTime;
        public Vector2 RemainTimePositionOffset;

        /// <summary>Explains the lever to players who haven't used it yet.</summary>
        public string Hint = "";
    }

    bool m_IsTouchScreen => m_Touch is not null;

    public override void OnEscape(Action? onComplete) { }

    public override IEnumerator OnOpen(Param? param)
    {
        m_Dispatcher = param!.Dispatcher;
        m_Button.Clicked += OnClickButton;
        m_RemainTimeUI.Box.Anchored += param.RemainTimePositionOffset;
        m_RemainTimeUI.Object.ActiveSelf = param.RemainTime > 0;
        // Without a limit the countdown isn't started, so OnTimeUp can't come and only the button
        // ends the screen.
        if (param.RemainTime > 0)
            m_RemainTimeUI.PlayCountDown(param.RemainTime, OnTimeUp);
        m_Hint.ActiveSelf = param.Hint != "";
        m_HintText.Value = param.Hint;
        yield return null;
        yield return null;
    }

    /// <summary>A hand shows the way over the lever.</summary>
    void ShowHint()
    {
        // Moves the hand by the change since the last frame, so it swings up to 60 units to each
        // side of wherever the layout put it.
        var before = m_HintWay;
        m_HintWay = MathF.Sin(Clock.Time * HintSpeed) * HintWay;
        m_HintHand.Anchored += new Vector2(m_HintWay - before, 0);
    }

    /// <summary>Only a finger that touches nothing above the lever moves it.</summary>
    void LeverPointerDown(Pointer pointer)
    {
        // The first finger keeps the lever; a second one is ignored until the first is lifted.
        if (m_IsTouchScreen)
            return;
        m_Touch = pointer;
        m_HasTouchBegun = true;
        m_Hint.ActiveSelf = false;
        // The centre is taken once at the start of a touch, in screen coordinates like the
        // finger's. Without a camera the position already counts as one on the screen.
        var center = m_LeverCenter.Position;
        m_LeverCenterPosition = (pointer.Camera?.WorldToScreen(center) ?? center).AsVector2();
    }

    void LeverPointerUp(Pointer pointer)
    {
        // Lifting some other finger must not let go of the lever.
        if (pointer == m_Touch)
            m_Touch = null;
    }

    protected override void OnFrame()
    {
        InputUpdate();
        if (m_Hint.ActiveSelf)
            ShowHint();
    }

    void InputUpdate()
    {
        // Without a finger the lever stands upright, and EndInput goes out in each such frame, not
        // just once after a touch.
        if (m_Touch is null)
        {
            SetLeverScale(0, 0);
            m_Dispatcher?.Dispatch(OneOnOneControllerEvent.EndInput);
            return;
        }
        // StartInput carries the finger's position on the screen, whereas UpdateInput carries the
        // lever's position from -1 to 1.
        if (m_HasTouchBegun)
            m_Dispatcher?.Dispatch(OneOnOneControllerEvent.StartInput, ToParam(m_Touch.Position));
        m_HasTouchBegun = false;
        LeverUpdateInput(m_Touch.Position - m_LeverCenterPosition);
    }

    void LeverUpdateInput(Vector2 way)
    {
        // Converts pixels into units of the standard screen, then into shares of the lever's way.
        // On a screen 1080 wide, a finger 100 pixels to the right gives 100 * 540 / 1080 / 100 =
        // 0.5, and from 200 pixels on it stays at 1.
        var input = Vector2.Clamp(
            way * new Vector2(StandardWidth / Screen.Width, StandardHeight / Screen.Height) / LeverWay,
            -Vector2.One,
            Vector2.One
        );
        SetLeverScale(input.X, input.Y);
        m_Dispatcher?.Dispatch(OneOnOneControllerEvent.UpdateInput, ToParam(input));
    }

    static OneOnOneControllerInputParam ToParam(Vector2 input) => new() { InputX = input.X, InputY = input.Y };

    /// <summary>Leans the lever to the side, and brings it nearer when it is pulled.</summary>
    void SetLeverScale(float x, float y)
    {
        m_Lever.Transform.LocalAngles = new Vector3(0, 0, Math.Clamp(-x, -1, 1) * LeverRotateMax);
        // Pulled fully down, y = -1, the lever grows to 1.1; pushed fully up it shrinks to 0.9.
        m_Lever.Transform.LocalScale = new Vector3(
            Math.Clamp(1 - y / LeverScaleSpan, 1 - LeverScaleOffset, 1 + LeverScaleOffset)
        );
    }

    void OnClickButton()
    {
        if (!m_CanClickButton)
            return;
        m_CanClickButton = false;
        m_Dispatcher?.Dispatch(OneOnOneControllerEvent.ClickButton);
        Run(Press());
    }

    IEnumerator Press()
    {
        // Down, hold, up, hold: the screen goes only after these steps, so that the press can be
        // seen. The game has heard of it before they begin.
        yield return m_Button.Transform.ScaleTo(Pressed, PressTime);
        yield return WaitFor.Seconds(PressTime);
        yield return m_Button.Transform.ScaleTo(Vector3.One, PressTime);
        yield return WaitFor.Seconds(PressTime);
        Finish();
    }

    /// <summary>
    /// Running out of time counts as a press, but without the animation. If the button was pressed
    /// already, Press finishes the screen and nothing is left to do here.
    /// </summary>
    void OnTimeUp()
    {
        if (!m_CanClickButton)
            return;
        m_CanClickButton = false;
        m_Dispatcher?.Dispatch(OneOnOneControllerEvent.ClickButton);
        Finish();
    }

    void Finish()
    {
        m_Button.Interactable = false;
        // Pops only when this screen is on top, as otherwise another one would be removed.
        if (Stacker.Peek() == (IStackableUI)this)
            Stacker.Pop();
    }
}
