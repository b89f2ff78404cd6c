/*
 * Passes events on the map to the parts of the main screen that show them. The handlers work once
 * `OnOpen` has bound the screen to the dispatcher. They hold no state of their own, apart from the
 * message queue that `OnFrame` empties.
 */
using Brevant;
using Quorix.SimpleEvent;

/// <summary>The main screen's reactions to events on the map.</summary>
public partial class UIMapMain
{
    /// <summary>
    /// Only queues the message. `OnFrame` shows the next one when the last has closed, so messages
    /// that arrive together appear one after another.
    /// </summary>
    [EventHandler(ReceiveEvent.SetMessage)]
    void SetMessage(UIMapMessage.Param message) => m_MessageQueue.Enqueue(message);

    /// <summary>In the tutorial about charging, the player presses the charge button through the tutorial's highlight.</summary>
    [EventHandler(BgFocusButton.Event.Push)]
    void OnFocusPushEvent(FocusButton button)
    {
        // `OnClickCharge` is handed over, not called, so the usual charge event goes out only when
        // the receiver invokes it.
        if (button == FocusButton.Charge)
            m_Dispatcher!.Dispatch(Event.OnClickQuickChargeTutorialBtn, (Action)OnClickCharge);
    }

    [EventHandler(ReceiveEvent.BreakBoostItem)]
    void BreakBoostItem(UIRoboUsedItemParam param)
    {
        UIMapPopup.Create(m_UIPopup, m_MainRoot, param.PopupParam);
        m_UIUsedItemList.RemoveItem(param.RoboUsedItem);
    }

    /// <summary>
    /// The camera's turn about the vertical axis becomes a roll of the flat compass, whose other
    /// angles stay.
    /// </summary>
    [EventHandler(MapControllerCameraInput.Event.UpdateTargetCamera)]
    void OnCameraMoved(Transform camera) => m_Compass.LocalAngles = m_Compass.LocalAngles with { Z = camera.Angles.Y };

    [EventHandler(Event.UpdateFisshingButton)]
    void OnFishingPossible(bool isPossible) => m_UIFishingButton.ShowButton(isPossible);

    /// <summary>
    /// `ShowPlace` hides this button too, when the robot rests or leaves the outdoors.
    /// </summary>
    [EventHandler(MapPlayerManager.Event.ShowCharge)]
    void OnShowCharge(bool isShow) => m_UIChargeButton.ShowButton(isShow);

    // Warnings about slopes and water.

    [EventHandler(MapControllerSlipController.Event.EnterNormalHeight)]
    void OnNormalHeight() => m_UIMapElevation.ApplyNormalHeightColor();

    /// <summary>
    /// Each of the three height events sets the label's colour outright, so they need no reset
    /// between them and may come in any order.
    /// </summary>
    [EventHandler(MapControllerSlipController.Event.EnterSlowHeight)]
    void OnSlowHeight() => m_UIMapElevation.ApplySlowHeightColor();

    [EventHandler(MapControllerSlipController.Event.EnterSlipHeight)]
    void OnSlipHeight() => m_UIMapElevation.ApplySlipHeightColor();

    [EventHandler(MapControllerSlipController.Event.StartSlipDown)]
    void OnSlipDown() => m_MoveButton.Center();

    /// <summary>
    /// Water and high land share one warning display, here and in the two handlers below.
    /// </summary>
    [EventHandler(MapPlayerEventCheck.Event.AlertSink)]
    [EventHandler(MapPlayerEventCheck.Event.AlertHighLand)]
    void OnAlert() => m_UIMoveAlert.PlayCaution();

    [EventHandler(MapPlayerEventCheck.Event.DangerSink)]
    [EventHandler(MapPlayerEventCheck.Event.DangerHighLand)]
    void OnDanger() => m_UIMoveAlert.PlayDanger();

    [EventHandler(MapPlayerEventCheck.Event.HideSink)]
    [EventHandler(MapPlayerEventCheck.Event.HideHighLand)]
    void OnSafe() => m_UIMoveAlert.Hide();

    /// <summary>
    /// `OnOpen` gave the warning display the legs worn at that time; this keeps it up to date after
    /// a change.
    /// </summary>
    [EventHandler(MapPlayerEventCheck.Event.ChangeParts)]
    void OnChangeLeg(MapPlayerEventCheck.ChangeLegParam change) => m_UIMoveAlert.OnChangeLeg(change);
}
