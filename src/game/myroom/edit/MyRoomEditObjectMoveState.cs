/*
 * Compares the touched cell with the last one on each update and moves the piece when it changes.
 * Camera input is off from start to finish, so the drag doesn't turn the view. Releasing the
 * finger returns to the selection, and OnFinish saves the place.
 */
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>The piece follows the finger, cell by cell.</summary>
public class MyRoomEditObjectMoveState : MyRoomState<MyRoomEditState>
{
    RoomCell m_grid;
    int m_direction;

    static MyRoomObjectManager Objects => MyRoomObjectManager.I;

    protected override void OnStart()
    {
        m_grid = ParentState.TouchStartGrid;
        m_direction = ParentState.TouchDirection;
        MyRoomCameraManager.I.SetInputEnable(false);
        ParentState.ClosePanel();
    }

    protected override void OnFinish()
    {
        Objects.SaveEditData();
        MyRoomCameraManager.I.SetInputEnable(true);
        ParentState.OnPanelOpenFromObject();
    }

    protected override void Update()
    {
        var (to, direction) = (ParentState.TouchCurrentGrid, ParentState.TouchDirection);
        if (to == m_grid && direction == m_direction)
            return;
        // Stored even if the move fails, so a refused cell isn't tried again on every frame.
        m_grid = to;
        m_direction = direction;
        if (Objects.IsTouchObjectCategoryWall ? Objects.MoveTouchWallObject(to, direction) : MoveOnFloor(to))
            SoundManager.I.PlaySe(SoundId.SE.MyRoomObjectMove);
    }

    /// <summary>Moves the piece by as many cells as the finger, wherever on the piece it went down.</summary>
    bool MoveOnFloor(RoomCell to)
    {
        // With EditPosition.X at 5, a touch that began in cell 6 and is now in 8 asks for 7. The
        // height stays.
        var (from, start) = (Objects.EditPosition, ParentState.TouchStartGrid);
        return Objects.MoveTouchFloorObject((from.X + to.X - start.X, from.Y, from.Z + to.Z - start.Z));
    }

    [EventHandler(MyRoomScene.Event.TouchRelease)]
    public void OnTouchReleaseEvent(Vector3 drag) => Manager.Dispatch(Transition.EditObjSelect, false);
}
