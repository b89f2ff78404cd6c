/*
 * Leads a gift from the tap in the list to its landing on the stage. OnClickItem opens the
 * confirmation, OnConfirm turns the answer into a way of paying, OnConfirmSuccess swaps the list
 * for the throw screen, and Throw sends the gift. The steps talk through the dispatcher, bound in
 * the constructor and released in Dispose. They share the throw camera and its landing timer, so
 * each camera change has to go through EnableThrowCamera.
 */
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Takes a chosen gift through the confirmation and the throw onto the stage.</summary>
public sealed class ThrowGiftController : IDisposable
{
    /// <summary>Seconds after the throw in which the player sees his gift come onto the stage.</summary>
    const float LandingTime = 5;

    readonly IDispatcher m_dispacher;
    readonly UIThrowGiftBase m_gateUI,
        m_roomUI;
    /// <summary>
    /// Only handed on to the confirmation, which creates the gift's model with it and clears it on
    /// closing.
    /// </summary>
    readonly GiftRenderCamera m_renderCamera;
    Tween? m_Landing;
    bool m_IsAR;

    /// <summary>`roomUI` takes the place of the gate while the performers stand in the viewer's room.</summary>
    public ThrowGiftController(
        IDispatcher dispatcher,
        UIThrowGiftBase gateUI,
        UIThrowGiftBase roomUI,
        GiftRenderCamera renderCamera
    )
    {
        m_dispacher = dispatcher;
        m_gateUI = gateUI;
        m_roomUI = roomUI;
        m_renderCamera = renderCamera;
        dispatcher.Bind(this);
    }

    public void Dispose()
    {
        // Stops the timer, which would otherwise still dispatch a camera change after the
        // controller is gone.
        m_Landing?.Kill();
        m_dispacher.Unbind(this);
    }

    [EventHandler(ARController.Event.AROn)]
    void OnAROn() => m_IsAR = true;

    [EventHandler(UILiveHeader.Event.AROff)]
    void OnAROff() => m_IsAR = false;

    [EventHandler(UILiveGiftSelectItem.Event.OnClick)]
    public void OnClickItem(GiftData gift)
    {
        if (TransitionManager.IsValid() && TransitionManager.I.IsTransitioning)
            return;
        // The confirmation calls Success with the chosen result when it closes, and that runs
        // OnConfirm.
        var answer = new Future<UILiveGiftConfirm.ResultType>();
        answer.ObserveSuccess(result => OnConfirm(result, gift));
        m_dispacher.Dispatch(
            UILiveStacker.ReceiveEvent.OpenGiftConfirm,
            new UILiveGiftConfirm.Param(gift, m_dispacher, answer.Success, m_renderCamera)
            {
                IsOpening = SaveData.I.Live.IsOpeningLive,
            }
        );
    }

    void OnConfirm(UILiveGiftConfirm.ResultType result, GiftData gift)
    {
        if (result == UILiveGiftConfirm.ResultType.Cancel)
            return;
        // A gift the player holds is paid with itself, whichever send button he chose. Otherwise
        // SendToStage pays with memorial pieces, which the confirmation has already counted, and
        // SendToMainStage pays with gold, which is checked here at a price of 0 in the opening
        // lives.
        if (gift.UserGiftItem is { } held)
        {
            if (held.Amount >= 1)
                OnConfirmSuccess(GiftItemTransmitType.UserItem, gift);
            else
                UIManager.I.OpenOkDialog("", MessageId.LiveData.LiveGiftError_NotEnoughYell);
        }
        else if (result == UILiveGiftConfirm.ResultType.SendToStage)
            OnConfirmSuccess(GiftItemTransmitType.MemorialPiece, gift);
        else if (CommonItem.Gold(SaveData.I.Live.IsOpeningLive ? 0 : gift.GoldPrice).IsEnoughItemWithNotice(null))
            OnConfirmSuccess(GiftItemTransmitType.Gold, gift);
    }

    void OnConfirmSuccess(GiftItemTransmitType type, GiftData gift)
    {
        m_dispacher.Dispatch(UILiveGiftSelect.Event.ChangeInteractive, false);
        m_dispacher.Dispatch(UILiveGiftSelect.RecieveEvent.Close);
        EnableThrowCamera(true);
        (m_IsAR ? m_roomUI : m_gateUI).Open(
            new ThrowGiftParam
            {
                GiftData = gift,
                GiftItemTransmitType = type,
                OnThrow = message => Throw(gift, type, message),
                OnCancel = ReturnToSelection,
                IsHideClose = ShareVR.IsVR,
            }
        );
    }

    void Throw(GiftData gift, GiftItemTransmitType type, string message)
    {
        m_dispacher.Dispatch(
            LiveGiftApiManager.RecieveEvent.SendGift,
            new LiveGiftApiManager.SendGiftParam(
                gift,
                message,
                type,
                AddLivePoint,
                () =>
                {
                    // The list comes back first, then the confirmation of the same gift opens over
                    // it, so the player can choose again.
                    ReturnToSelection();
                    OnClickItem(gift);
                },
                () => EnableThrowCamera(false)
            )
        );
        m_dispacher.Dispatch(UIThrowGiftBase.ReceiveEvent.Close);
        // Set after the send, so that the camera stays on for the landing and then goes off by
        // itself.
        m_Landing = Tween.Call(LandingTime, () => EnableThrowCamera(false));
    }

    void AddLivePoint(LivePointUpEvent pointUp)
    {
        m_dispacher.Dispatch(UILiveStacker.ReceiveEvent.OpenWorldSettingTutorial);
        // A gift that added 0 points plays no effect, though the tutorial request above still goes
        // out.
        if (pointUp.AddPoint >= 1)
            m_dispacher.Dispatch(LivePointEffectController.RecieveEvent.LivePointUp_Yell, pointUp);
    }

    void ReturnToSelection()
    {
        m_dispacher.Dispatch(UILiveGiftSelect.RecieveEvent.Open, new UILiveGiftSelect.OpenParam(-1, -1));
        EnableThrowCamera(false);
    }

    void EnableThrowCamera(bool isEnabled)
    {
        // Ends a landing timer that is still running. If the player opens the next throw 3 seconds
        // after the last, the old timer would otherwise turn the camera off 2 seconds later, while
        // he is aiming.
        m_Landing?.Kill();
        m_dispacher.Dispatch(LiveCameraManager.Event.EnableThrowCamera, isEnabled);
    }
}
