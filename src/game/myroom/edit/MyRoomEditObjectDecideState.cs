namespace Brevant;

/// <summary>The piece stays where it is now. What isn't the player's yet is bought first.</summary>
public class MyRoomEditObjectDecideState : MyRoomState<MyRoomEditState>
{
    static MyRoomObjectManager Objects => MyRoomObjectManager.I;

    protected override void OnStart()
    {
        ParentState.ClosePanel();
        if (Objects.IsTouchObjectFromTemporary)
        {
            Manager.Dispatch(Transition.EditConfirm);
            return;
        }
        if (Objects.ConfirmTouchObject())
            DeployRequest();
        Objects.SelectTouchObject(false);
        Manager.Dispatch(Transition.EditIdle, true);
    }

    /// <summary>The server gives a new piece its id.</summary>
    static void DeployRequest()
    {
        var info = Objects.OriginInfo;
        MyRoomManager.I.SendDeployRequest(Objects.GenerateEditString(), Objects.GetParentObjectID(), response =>
            info.UserMyRoomObjectId = response.UserDataSet!.UserMyRoomObjects![0].UserMyRoomObjectId
        );
    }
}
