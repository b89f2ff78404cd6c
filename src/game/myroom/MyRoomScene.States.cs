/*
 * Builds the state machine that decides what the player can do in a room, as a graph in which just
 * the connected moves are registered. The user's own room gets the full set of states, with the
 * steps of furnishing nested under the edit state; a visited room gets three. States are added
 * first and connected afterwards, because a connection uses the message that adding gives its
 * target.
 */
using Transition = Brevant.MyRoomState.Transition;

namespace Brevant;

// The states of the room, and the transitions between them.
public partial class MyRoomScene
{
    /// <summary>
    /// Looks at the top level, so while a step such as `EditIdle` runs under edit this is the edit
    /// state. When it is null, the callers fall back to `None`, which counts as home and not as
    /// edit.
    /// </summary>
    MyRoomState? ActiveState => StateManager?.ActiveChild as MyRoomState;

    protected override bool CreateStateMachineImpl()
    {
        // A visited room that could not be loaded leaves no room to act in, so no states are made.
        if (m_manager is null)
            return false;
        if (m_OtherUserId is null)
            CreateSelfState();
        else
            CreateOtherState();
        return true;
    }

    void CreateSelfState()
    {
        // The boot state holds the same parameter object that the scene fills while it prepares
        // and sets up the room.
        var boot = AddState(new MyRoomBootState(m_bootParam), Transition.Boot);
        var entrance = AddState(new MyRoomEntranceState(), Transition.Entrance);
        var edit = AddState(new MyRoomEditState(), Transition.Edit);
        var photo = AddState(new MyRoomPhotoState(), Transition.Photo);
        var unlock = AddState(new MyRoomUnlockState(), Transition.Unlock);
        var ar = AddState(new MyRoomARState(), Transition.AR);
        var change = AddState(new MyRoomChangeState(), Transition.Change);
        var help = AddState(new MyRoomHelpState(), Transition.Help);
        AddEditSteps(edit);
        // The three targets are the states a visit may start in; the others are reached through
        // edit.
        Connect(boot, entrance, edit, photo);
        Connect(entrance, edit);
        Connect(edit, entrance, unlock, photo, ar, change, help);
        foreach (var back in (MyRoomState[])[photo, unlock, ar, change, help])
            Connect(back, edit);
    }

    /// <summary>Adds the steps of furnishing. The first one is entered together with `edit`.</summary>
    void AddEditSteps(MyRoomEditState edit)
    {
        var boot = AddSubState(edit, new MyRoomEditBootState(), Transition.EditBoot);
        var idle = AddSubState(edit, new MyRoomEditIdleState(), Transition.EditIdle);
        var select = AddSubState(edit, new MyRoomEditObjectSelectState(), Transition.EditObjSelect);
        var store = AddSubState(edit, new MyRoomEditObjectStoreState(), Transition.EditObjStore);
        var cancel = AddSubState(edit, new MyRoomEditObjectCancelState(), Transition.EditObjCancel);
        var rotate = AddSubState(edit, new MyRoomEditObjectRotateState(), Transition.EditObjRotate);
        var decide = AddSubState(edit, new MyRoomEditObjectDecideState(), Transition.EditObjDecide);
        var move = AddSubState(edit, new MyRoomEditObjectMoveState(), Transition.EditObjMove);
        var jump = AddSubState(edit, new MyRoomEditObjectJumpState(), Transition.EditObjJump);
        var decoration = AddSubState(edit, new MyRoomEditDecorationState(), Transition.EditDeco);
        var shop = AddSubState(edit, new MyRoomEditShopListState(), Transition.EditShopList);
        var storage = AddSubState(edit, new MyRoomEditStoreListState(), Transition.EditStoreList);
        var confirm = AddSubState(edit, new MyRoomEditConfirmState(), Transition.EditConfirm);
        Connect(boot, idle);
        Connect(idle, select, shop, storage);
        Connect(select, store, cancel, decide, rotate, move, jump);
        Connect(store, idle);
        Connect(cancel, idle);
        Connect(decide, idle, confirm);
        // These three adjust the selected piece and lead back to the selection; idle is reached
        // from there by storing, cancelling or deciding.
        foreach (var back in (MyRoomState[])[rotate, move, jump])
            Connect(back, select);
        Connect(shop, idle, select, decoration);
        Connect(decoration, idle);
        Connect(storage, idle, select);
        Connect(confirm, decide);
    }

    /// <summary>
    /// Reuses the messages `Boot`, `Edit` and `AR`, so checks such as `IsHomeState` treat both
    /// kinds of room alike.
    /// </summary>
    void CreateOtherState()
    {
        var boot = AddState(new MyRoomOtherBootState(), Transition.Boot);
        var edit = AddState(new MyRoomOtherEditState(), Transition.Edit);
        var ar = AddState(new MyRoomARState(), Transition.AR);
        Connect(boot, edit);
        Connect(edit, ar);
        Connect(ar, edit);
    }

    T AddState<T>(T state, Transition transition)
        where T : MyRoomState
    {
        StateManager!.Add(state);
        state.SetState(transition);
        // Must be set before the state starts, since `Start` binds the state to it.
        state.SetDispatcher(m_dispatcher);
        return state;
    }

    T AddSubState<T, TParent>(TParent parent, T state, Transition transition)
        where T : MyRoomState<TParent>
        where TParent : MyRoomState
    {
        parent.Add(state);
        state.SetState(transition);
        state.SetDispatcher(m_dispatcher);
        state.SetParentState(parent);
        return state;
    }

    /// <summary>A state is entered by its own message.</summary>
    void Connect(MyRoomState from, params ReadOnlySpan<MyRoomState> targets)
    {
        // `to.State` is read here, once, so the target must already have its message.
        foreach (var to in targets)
            StateManager!.StrictTransition(from, to, to.State);
    }
}
