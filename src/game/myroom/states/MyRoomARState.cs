namespace Brevant;

/// <summary>The room stands in the player's own.</summary>
public class MyRoomARState : MyRoomState
{
    protected override void OnStart()
    {
        MyRoomCameraManager.I.ChangeCamera(MyRoomCameraManager.CameraType.Up);
        SetPlain(true);
    }

    protected override void OnFinish()
    {
        MyRoomObjectManager.I.RevertHitTranspanret();
        SetPlain(false);
    }

    protected override void OnARChangeOff() => Manager.Dispatch(Transition.Edit);

    /// <summary>Hides what doesn't belong to the room itself.</summary>
    void SetPlain(bool isPlain)
    {
        MyRoomUIManager.I.UIBack.SetEnable(!isPlain);
        MyRoomAvatarManager.I.Avatar.SetShow(!isPlain);
        Dispatcher.Dispatch(UIHome.ReceiveEvent.HeaderShow, !isPlain);
    }
}
