namespace Brevant;

/// Decides with which view the room begins, and goes on with what the last scene asked for.
public class MyRoomBootState(MyRoomBootParam param) : MyRoomState
{
    bool m_IsFinished;

    /// Who explains the room stands in it, not before a small one.
    protected override void OnStart()
    {
        if (Owner.Tutorial == MyRoomTutorial.None)
            return;
        MyRoomCameraManager.I.SetViewPointTransform(MyRoomAvatarManager.I.GetBodyOffsetTransform());
        MyRoomCameraManager.I.ChangeCamera(MyRoomCameraManager.CameraType.Home);
    }

    protected override void Update()
    {
        if (m_IsFinished || Owner.Tutorial != MyRoomTutorial.None)
            return;
        m_IsFinished = true;
        Begin();
    }

    void Begin()
    {
        if (param.ToState == Transition.Entrance)
            Owner.CheckInnerTutorialEvent(MyRoomInnerTutorial.LiveArchiveForce);
        else if (param.ToState == Transition.Edit)
            Owner.CheckInnerTutorialEvent(MyRoomInnerTutorial.EditRoom);
        if (param.IsHomeState)
            Owner.ApplyEntranceSetting(isEntrance: true, isKeepBgm: false);
        else
        {
            Owner.ToEditState();
            Dispatcher.Dispatch(UIHome.ReceiveEvent.ChangeState, UIHome.AnimationName.MyRoom);
        }
        GoOn();
    }

    void GoOn()
    {
        Manager.Dispatch(param.ToState);
        MyRoomManager.I.SetupTransitionParam(param.TransitionEvent, param.TransitionParam);
        if (MenuController.NeedDispatchTransitionEvent(param.TransitionEvent))
            Dispatcher.Dispatch(param.TransitionEvent, param.TransitionParam);
        Dispatcher.Dispatch(NoticeController.ReceiveEvent.FirstTime, param.LiveRewards);
    }
}
