namespace Brevant;

/// All stays as it was.
public class MyRoomEditObjectCancelState : MyRoomState<MyRoomEditState>
{
    protected override void OnStart()
    {
        MyRoomObjectManager.I.CancelTouchObject();
        ParentState.ClosePanel();
        Manager.Dispatch(Transition.EditIdle, true);
    }
}
