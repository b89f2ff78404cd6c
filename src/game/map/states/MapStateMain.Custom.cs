/*
 * Pairs the Custom sub state with the pages shown over it: EnterGarage pushes the sub state before
 * a page opens, and LeaveGarage takes it back after the page has been popped. The garage is
 * entered either from the menu or, when legs have broken, through a list of legs fetched from the
 * server. In the second case closing the list first sends a request, either to equip or to cancel,
 * and both its outcomes end in CloseLegs.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The way into the garage and out of it.</summary>
public partial class MapStateMain
{
    [EventHandler(MapPlayerManager.Event.ShowCustomMenu)]
    void OnClickCustom(MapStateMainCustom.Param param)
    {
        EnterGarage(param);
        param.MapUIStacker.Push<UIMapCustomMenu>(
            UIMapCustomMenu.AssetPath,
            new UIMapCustomMenu.Param
            {
                Dispatcher = m_Dispatcher,
                IsSinking = param.IsSinking,
                UsedItems = param.UsedItems,
                OnClose = () =>
                {
                    param.MapUIStacker.Pop();
                    LeaveGarage();
                },
            }
        );
    }

    void EnterGarage(MapStateMainCustom.Param param)
    {
        // The camera goes into the parameter before the push, because the sub state is handed this
        // same object.
        param.MainCamera = MainCamera;
        PushSubTransition(SubTransition.Custom, param);
    }

    void LeaveGarage()
    {
        // If another sub state is current by now, going back would leave the wrong one, so nothing
        // is done and CloseCustomUI isn't sent.
        if (m_CurrentSub != SubTransition.Custom)
            return;
        BackSubState();
        m_Dispatcher.Dispatch(Event.CloseCustomUI);
    }

    /// <summary>Opens the list of legs after the last pair has broken.</summary>
    [EventHandler(MapPlayerManager.Event.ShowLegCustomUI)]
    void OnDestructLeg(MapStateMainCustom.Param param) =>
        MapNetworkCustomPartsList.Request(
            new()
            {
                EqipmentType = EquipmentType.Leg,
                OnSuccess = response => ChooseLeg(param, response.UserEquipmentSetList),
                // The robot stands on its first legs, and walks on with them.
                OnNotification = () =>
                {
                    // The garage was never entered on this path and no page is open, so only the
                    // caller's callbacks are run, with nothing to pop or leave.
                    param.OnCloseComplete?.Invoke();
                    param.OnSuccessEquipment?.Invoke();
                },
            }
        );

    void ChooseLeg(MapStateMainCustom.Param param, UserEquipmentSet[]? legs)
    {
        EnterGarage(param);
        // One list goes to the page and is read again when it closes, so ids that the page puts in
        // it reach the server with either request.
        List<string> looked = [];
        param.MapUIStacker.Push<UIMapCustomListLeg>(
            UIMapCustomListLeg.AssetPath,
            new UIMapCustomPartsListParam
            {
                Dispatcher = m_Dispatcher,
                RoboController = param.RoboController,
                PartsType = EquipmentType.Leg,
                NotNewUserEquipIdList = looked,
                SinkInfo = param.SinkInfo,
                ElevationInfo = param.ElevationInfo,
                ItemAmount = UserManager.I.CalcConsumeItemAmount(ConsumableItemType.Map),
                UsedItems = param.UsedItems ?? [],
                UserEquipmentSets = legs ?? [],
                CurrentEquipmentId = UserManager.I.GetCurrentUserEquipment(EquipmentType.Leg)?.UserEquipmentId ?? "",
                OnClose = (isChanged, revert) =>
                {
                    // Leaving without a change still reports the legs looked at, and closes the
                    // page whether or not that succeeds.
                    if (isChanged)
                        KeepLeg(param, looked, revert);
                    else
                        MapNetworkCustomCancel.Request(
                            new()
                            {
                                UserEquipmentIds = [.. looked],
                                OnSuccess = _ => CloseLegs(param),
                                OnNotification = () => CloseLegs(param),
                            }
                        );
                },
            }
        );
    }

    void KeepLeg(MapStateMainCustom.Param param, List<string> looked, Action revert) =>
        m_Dispatcher.Dispatch(
            MapPlayerManager.ReceiveEvent.RequestCustomEquip,
            new MapNetworkCustomEquipParam
            {
                UserCharacter = UserManager.I.UserCharacter!,
                UserEquipmentIds = [.. looked],
                OnSuccess = _ => CloseLegs(param),
                OnNotification = () =>
                {
                    // The choice wasn't accepted, so the page's change is undone before it closes.
                    revert();
                    CloseLegs(param);
                },
            }
        );

    /// <summary>Whatever the server says, the robot stands on legs and walks on.</summary>
    void CloseLegs(MapStateMainCustom.Param param)
    {
        // OnCloseComplete is left to the stacker, to go with the closing of the page, while
        // OnSuccessEquipment is called here once the garage has been left.
        param.MapUIStacker.Pop(param.OnCloseComplete);
        m_Dispatcher.Dispatch(MapCameraManager.ReceiveEvent.EndChangeParts, EquipmentType.Leg);
        LeaveGarage();
        param.OnSuccessEquipment?.Invoke();
    }
}
