/*
 * Puts the chosen decoration into the room at once and keeps the one it replaced. Cancelling puts
 * that one back. Deciding buys the new one, then sets it by the id from the purchase, and only the
 * second answer leads back to idle. The panel is closed while a finger is down, which leaves the
 * room in view.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>A wallpaper or floor of the shop is tried on.</summary>
public class MyRoomEditDecorationState : MyRoomState<MyRoomEditState>
{
    /// <summary>What the room had before.</summary>
    MyRoomDecoration? m_currentDecoration;

    static MyRoomFloorManager Floor => MyRoomFloorManager.I;

    protected override void OnStart()
    {
        // Pieces can't be touched until the idle state, entered with true, allows it again.
        MyRoomObjectManager.I.DisableObjectTouch();
        ParentState.SetCockpitEnable(false);
        ParentState.OnPanelOpenFromDecoration();
        m_currentDecoration = Floor.ChangeDecoration(ParentState.SelectItem!.Decoration!);
    }

    [EventHandler(MyRoomScene.Event.TouchDown)]
    public void OnTouchDownEvent() => ParentState.ClosePanel();

    [EventHandler(MyRoomScene.Event.TouchRelease)]
    public void OnTouchReleaseEvent(Vector3 drag) => ParentState.OnPanelOpenFromDecoration();

    [EventHandler(UIMyRoomEdit.Event.PanelCancel)]
    public void OnPanelCancelEditEvent()
    {
        // Null when the change gave nothing back to restore.
        if (m_currentDecoration is not null)
            Floor.ChangeDecoration(m_currentDecoration);
        ParentState.ClosePanel();
        Manager.Dispatch(Transition.EditIdle, true);
    }

    [EventHandler(UIMyRoomEdit.Event.PanelDecide)]
    public void OnPanelDecideEditEvent()
    {
        ParentState.ClosePanel();
        var decoration = ParentState.SelectItem!;
        // The requests are nested because the second needs the storage entry that the first one's
        // answer brings.
        MyRoomManager.I.SendBuyRequest(decoration.MyRoomShopItemId, MyRoomConstants.BuyCount, response =>
            MyRoomManager.I.SendSetDecorationRequest(
                response.UserDataSet!.UserMyRoomStorageList![0].MyRoomItemId,
                OnSetDecorationSuccess
            )
        );
    }

    void OnSetDecorationSuccess(MyRoomSetDecorationResponse response)
    {
        // An answer without a list counts as an empty storage.
        MyRoomManager.I.GenerateStoreList(response.UserDataSet?.UserMyRoomStorageList ?? []);
        Floor.ChangeDecorationEffect(ParentState.SelectItem!.Decoration!.Type);
        Manager.Dispatch(Transition.EditIdle, true);
    }
}
