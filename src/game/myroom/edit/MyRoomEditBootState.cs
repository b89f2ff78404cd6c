namespace Brevant;

/// <summary>Waits until the edit screen is there.</summary>
public class MyRoomEditBootState : MyRoomState<MyRoomEditState>
{
    protected override void Update()
    {
        if (ParentState.IsReady)
            Manager.Dispatch(Transition.EditIdle, false);
    }
}
