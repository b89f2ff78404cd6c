namespace Brevant;

/// <summary>Chooses the room's first view, and continues with what the last scene requested.</summary>
public class MyRoomBootState(MyRoomBootParam param) : MyRoomState
{
    bool m_IsExplained,
        m_IsFinished;

    /// <summary>Places the character who explains something beside the robot: in his room, or in front of it until that has opened.</summary>
    protected override void OnStart()
    {
        if (Owner.Tutorial == MyRoomTutorial.None)
            return;
        MyRoomCameraManager.I.SetViewPointTransform(MyRoomAvatarManager.I.GetBodyOffsetTransform());
        if (MyRoomScene.IsRoomEntered || Owner.Tutorial == MyRoomTutorial.OpenMyRoom)
            MyRoomCameraManager.I.ChangeCamera(MyRoomCameraManager.CameraType.Home);
        else
            Owner.ShowSquare();
    }

    protected override void Update()
    {
        if (m_IsFinished || Owner.IsPlayingBootTutorial)
            return;
        // Opens the home after the stories, which hide it while somebody speaks.
        if (!m_IsExplained && param.ToState == Transition.Entrance)
        {
            m_IsExplained = true;
            if (Owner.CheckInnerTutorialEvent(MyRoomInnerTutorial.LiveArchiveForce) is not null)
                return;
        }
        m_IsFinished = true;
        Begin();
    }

    void Begin()
    {
        if (param.ToState == Transition.Edit)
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
