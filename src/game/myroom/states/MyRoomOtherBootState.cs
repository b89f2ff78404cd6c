namespace Brevant;

/// The player comes to see somebody else's room.
public class MyRoomOtherBootState : MyRoomState
{
    protected override void OnStart()
    {
        Owner.ToEditState();
        Dispatcher.Dispatch(UIHome.ReceiveEvent.ChangeState, UIHome.AnimationName.MyRoom);
        Manager.Dispatch(Transition.Edit);
    }
}
