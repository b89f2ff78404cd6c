namespace Brevant;

/// <summary>Starts a visit to somebody else's room.</summary>
public class MyRoomOtherBootState : MyRoomState
{
    protected override void OnStart()
    {
        Owner.ToEditState();
        Dispatcher.Dispatch(UIHome.ReceiveEvent.ChangeState, UIHome.AnimationName.MyRoom);
        Manager.Dispatch(Transition.Edit);
    }
}
