/*
 * Turns the touched piece, saves it and returns to selection with false, which skips that state's
 * setup.
 */
namespace Brevant;

/// <summary>The piece makes a quarter turn.</summary>
public class MyRoomEditObjectRotateState : MyRoomState<MyRoomEditState>
{
    protected override void OnStart()
    {
        var objects = MyRoomObjectManager.I;
        // Direction 3 wraps to 0, as (3 + 1) % 4 is 0.
        objects.RotateTouchObject((objects.EditDirection + 1) % 4);
        objects.SaveEditData();
        ParentState.OnPanelButtonUpdate();
        Manager.Dispatch(Transition.EditObjSelect, false);
    }
}
