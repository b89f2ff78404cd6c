/*
 * Takes a rescue from the click through the fee dialog and the jump to the price of the next one.
 * Each step starts in a callback of the one before: the fee's answer opens the dialog, its consent
 * sends the request, and success starts the jump, whose second callback leads to a picture and
 * then the next fee. Both fee dialogs end in Close, which answers the OpenPopUpUI dispatched for
 * each.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using static MapPlayerManager;

/// <summary>Carries a robot that is stuck to the nearest town, for coins.</summary>
sealed class MapPlayerRescue(MapPlayerManager player, MapPlayerParam map) : MapPlayerAspect(player, map)
{
    const string RescueTips = "Textures/Map/Map/tips_map_rescue01";

    [EventHandler(UIMapOverhead.Event.OnClickRescue)]
    void AskForRescue() =>
        MapNetworkListRescueFee.Request(
            new()
            {
                OnSuccess = response =>
                {
                    UIManager.I.UIGameStacker.Push<UIMapRescueDialog>(
                        UIMapRescueDialog.AssetPath,
                        new RescueDialogParam
                        {
                            RescueFee = response.RescueFee,
                            OnClose = Close,
                            OnRescue = () => RequestRescue(response.RescueFee),
                        }
                    );
                    Dispatcher.Dispatch(MapStateMain.ReceiveEvent.OpenPopUpUI);
                },
            }
        );

    /// <summary>
    /// Pops whatever is on top of the stack, so the dialog to be closed must be topmost.
    /// </summary>
    void Close()
    {
        UIManager.I.UIGameStacker.Pop();
        Dispatcher.Dispatch(MapStateMain.ReceiveEvent.ClosePopUpUI);
    }

    /// <summary>
    /// Sends the number of the very fee that the dialog showed. Closing hangs on the request's
    /// OnComplete, not on the jump's callbacks.
    /// </summary>
    void RequestRescue(RescueFee fee) =>
        MapNetworkRequestRescue.Request(
            new()
            {
                Number = fee.Number,
                OnSuccess = response =>
                    m_Player.Legs.MapJumpNearTown(
                        () => Dispatcher.Dispatch(Event.CompleteRescureJump),
                        () => OnCompleteRescue(response.NextRescueFee)
                    ),
                OnComplete = _ => Close(),
            }
        );

    /// <summary>Tells who has carried the robot, and what the next rescue costs.</summary>
    void OnCompleteRescue(RescueFee nextFee)
    {
        // Covers the picture as well as the dialog after it; the Close that TellNextFee hands over
        // ends this state.
        Dispatcher.Dispatch(MapStateMain.ReceiveEvent.OpenPopUpUI);
        ResourceManager
            .I.Load<Sprite>(RescueTips)
            .AddOwner(m_Player)
            .ObserveSuccess(picture =>
                UIManager.I.OpenImageDialog(
                    UIImageDialog.AssetPath,
                    picture,
                    "",
                    onOKAction: () => TellNextFee(nextFee),
                    setNativeSize: false
                )
            );
    }

    void TellNextFee(RescueFee fee) =>
        UIManager.I.UIGameStacker.Push<UIMapNextRescueRequireDialog>(
            UIMapNextRescueRequireDialog.AssetPath,
            new NextRescueRequireDialogParam { NextRescueFee = fee, OnClose = Close }
        );
}
