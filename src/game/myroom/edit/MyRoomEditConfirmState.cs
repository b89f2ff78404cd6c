namespace Brevant;

/// <summary>The piece stays in the room, so it is bought now. It passes through the storage.</summary>
public class MyRoomEditConfirmState : MyRoomState<MyRoomEditState>
{
    protected override void OnStart()
    {
        MyRoomInputManager.I.SetInputEnable(false);
        MyRoomManager.I.SendBuyRequest(ParentState.SelectItem!.MyRoomShopItemId, MyRoomConstants.BuyCount, response =>
        {
            var bought = response.UserDataSet!.UserMyRoomStorageList![0];
            MyRoomManager.I.AddStoreList(bought);
            MyRoomObjectManager.I.SetObjectSelectMode(MyRoomConstants.ObjectSelect.Storage);
            MyRoomInputManager.I.SetInputEnable(true);
            Manager.Dispatch(Transition.EditObjDecide);
        });
    }
}
