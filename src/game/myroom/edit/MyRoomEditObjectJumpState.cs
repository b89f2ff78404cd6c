/*
 * Tries once to move the piece to the tapped cell and returns to the selection, whether it moved
 * or not.
 */
namespace Brevant;

/// <summary>The piece goes where the player tapped.</summary>
public class MyRoomEditObjectJumpState : MyRoomState<MyRoomEditState>
{
    static MyRoomObjectManager Objects => MyRoomObjectManager.I;

    protected override void OnStart()
    {
        // The sound plays only if a cell was found and the piece could move there.
        if (Objects.IsTouchObjectCategoryWall ? JumpOnWall() : JumpOnFloor())
            SoundManager.I.PlaySe(SoundId.SE.MyRoomObjectMove);
        Manager.Dispatch(Transition.EditObjSelect, false);
    }

    protected override void OnFinish()
    {
        // Leaving the state saves the place and opens the panel for it.
        Objects.SaveEditData();
        ParentState.OnPanelOpenFromObject();
    }

    static Vector3 TapPosition => InputManager.I.CurrentInfo.InputPosition;

    static bool JumpOnWall() =>
        MyRoomManager.I.ScreenPointToWallGrid(TapPosition, out var cell, out var direction)
        && Objects.MoveTouchWallObject(cell, direction);

    static bool JumpOnFloor() => Objects.FindPlaceForTap(TapPosition) is { } cell && Objects.MoveTouchFloorObject(cell);
}
