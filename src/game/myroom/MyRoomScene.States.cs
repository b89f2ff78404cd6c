using Transition = Brevant.MyRoomState.Transition;

namespace Brevant;

// What the player can do in the room, and from where.
public partial class MyRoomScene
{
    MyRoomState? ActiveState => StateManager?.ActiveChild as MyRoomState;

    protected override bool CreateStateMachineImpl()
    {
        if (m_OtherUserId == null)
            CreateSelfState();
        else
            CreateOtherState();
        return true;
    }

    void CreateSelfState()
    {
        var boot = AddState(new MyRoomBootState(m_bootParam), Transition.Boot);
        var entrance = AddState(new MyRoomEntranceState(), Transition.Entrance);
        var edit = AddState(new MyRoomEditState(), Transition.Edit);
        Connect(boot, entrance, edit);
        Connect(entrance, edit);
        Connect(edit, entrance);
    }

    void CreateOtherState()
    {
        var boot = AddState(new MyRoomOtherBootState(), Transition.Boot);
        var edit = AddState(new MyRoomOtherEditState(), Transition.Edit);
        Connect(boot, edit);
    }

    T AddState<T>(T state, Transition transition)
        where T : MyRoomState
    {
        StateManager!.Add(state);
        state.SetState(transition);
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

    /// A state is entered by its own message.
    void Connect(MyRoomState from, params ReadOnlySpan<MyRoomState> targets)
    {
        foreach (var to in targets)
            StateManager!.StrictTransition(from, to, to.State);
    }
}
