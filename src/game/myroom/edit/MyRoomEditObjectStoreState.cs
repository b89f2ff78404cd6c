/*
 * Stores the touched piece, then sends its EditInfo, and goes idle without waiting for an answer.
 */
namespace Brevant;

/// <summary>The piece goes into storage.</summary>
public class MyRoomEditObjectStoreState : MyRoomState<MyRoomEditState>
{
    protected override void OnStart()
    {
        MyRoomObjectManager.I.StoreTouchObject();
        MyRoomManager.I.SendStoreRequest(MyRoomObjectManager.I.EditInfo);
        ParentState.ClosePanel();
        Manager.Dispatch(Transition.EditIdle, true);
    }
}
