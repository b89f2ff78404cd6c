/*
 * Undoes the edit of the touched piece, closes its panel and has the idle state reset the room.
 */
namespace Brevant;

/// <summary>Cancels the changes to the piece.</summary>
public class MyRoomEditObjectCancelState : MyRoomState<MyRoomEditState>
{
    protected override void OnStart()
    {
        MyRoomObjectManager.I.CancelTouchObject();
        ParentState.ClosePanel();
        Manager.Dispatch(Transition.EditIdle, true);
    }
}
