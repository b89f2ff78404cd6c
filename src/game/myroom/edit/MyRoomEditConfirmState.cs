namespace Brevant;

/// <summary>The piece stays in the room, so it is bought now. It passes through the storage.</summary>
public class MyRoomEditConfirmState : MyRoomState<MyRoomEditState>
{
    protected override void OnStart() =>
        MyRoomManager.I.SendBuyRequest(ParentState.SelectItem!.MyRoomShopItemId, MyRoomConstants.BuyCount, response =>
        {
            MyRoomManager.I.AddStoreList(response.UserDataSet!.UserMyRoomStorageList![0]);
            MyRoomObjectManager.I.SetObjectSelectMode(MyRoomConstants.ObjectSelect.Storage);
            Manager.Dispatch(Transition.EditObjDecide);
        });
}
