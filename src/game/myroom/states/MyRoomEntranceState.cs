/*
 * Prepares the home view of the room when the state begins and undoes it when the state ends. With
 * the room entered, OnStart switches to the home camera and stops the walls from fading; otherwise
 * it shows the square. OnFinish leaves the square and restores the walls in both cases. The button
 * and a dispatched Edit share one way out, the coroutine EnterRoom.
 */
using System.Collections;
using Brevant.Share.UserRoom;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>The home: the room from beside the robot, below the ways to everything else.</summary>
public partial class MyRoomEntranceState : MyRoomState
{
    /// <summary>No angle reaches this: the home hides whole walls instead of fading them.</summary>
    const float NeverFades = float.MaxValue;
    const float WallFadeSeconds = 0.5f;

    static MyRoomCameraManager Cameras => MyRoomCameraManager.I;
    static MyRoomAvatarManager Avatars => MyRoomAvatarManager.I;

    protected override void OnStart()
    {
        Cameras.ChangeViewEvent += OnChangeView;
        Avatars.DetachParentObject();
        Cameras.SetViewPointTransform(Avatars.GetBodyOffsetTransform());
        if (MyRoomScene.IsRoomEntered)
        {
            Cameras.ChangeCamera(MyRoomCameraManager.CameraType.Home);
            SetWallFade(0, NeverFades);
        }
        else
            Owner.ShowSquare();
        Dispatcher.Dispatch(UIHome.ReceiveEvent.Enter);
    }

    protected override void OnFinish()
    {
        // Pairs with the subscription in OnStart; without it, view changes would go on hiding
        // areas after the home has ended.
        Cameras.ChangeViewEvent -= OnChangeView;
        Owner.LeaveSquare();
        SetWallFade(WallFadeSeconds, ObjectTransparent.DefaultThreshold);
    }

    static void SetWallFade(float seconds, float threshold)
    {
        MyRoomFloorManager.I.SetWallTransparentDuration(seconds);
        MyRoomFloorManager.I.SetWallTransparentThreshold(threshold);
    }

    /// <summary>Nothing may stand between the camera and the robot.</summary>
    void OnChangeView(int view)
    {
        var room = MyRoomManager.I;
        // Takes floor cells, so both world positions are converted first; the view number plays no
        // part.
        MyRoomObjectManager.I.EnableHideArea(
            room.PositionToFloorGrid(Cameras.GetCameraHomeView().Position),
            room.PositionToFloorGrid(Avatars.GetTransform().Position)
        );
    }

    /// <summary>
    /// Reacts to Edit alone and ignores other transitions.
    /// </summary>
    public override void DispatchState(Transition transition)
    {
        if (transition == Transition.Edit)
            GotoEdit();
    }

    [EventHandler(UIHome.Event.MyRoom)]
    public void GotoEdit() => Owner.PlayTransition(EnterRoom());

    /// <summary>
    /// Waits for the tutorial, if one is due, before anything on the screen changes; the transition
    /// is dispatched last.
    /// </summary>
    IEnumerator EnterRoom()
    {
        if (Owner.CheckInnerTutorialEvent(MyRoomInnerTutorial.EditRoom) is { } tutorial)
            yield return tutorial.WaitForCompletion();
        Owner.ToEditState();
        MyRoomScene.ShowRoom(true);
        OutGameUIManager.I.UIStacker.AllPop();
        Manager.Dispatch(Transition.Edit);
    }
}
