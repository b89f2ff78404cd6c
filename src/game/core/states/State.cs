/*
 * Links the states of a tree and walks its active part. AddChild and AddOrthoChild register a
 * child with the Manager that Join has set, so a tree grows from the top down. On a message,
 * StateManager looks for a transition from the active top-level state, finishes the branch below
 * the shared root and calls Enter on the target. Updates and searches pass from a state to its
 * ActiveChild, then to its m_OrthoStates.
 */
namespace Quorix;

/// <summary>Runs beside its parent's active child, for as long as the parent is active.</summary>
public interface IOrthoState;

public abstract class State
{
    readonly List<State> m_OrthoStates = [];

    /// <summary>Transitions, the last declared first.</summary>
    readonly List<TransitionEntry> m_Transitions = [];

    /// <summary>The first child.</summary>
    State? m_Child;

    /// <summary>
    /// Null until Join runs, so a state can't add children in its constructor or before it is in
    /// the tree itself.
    /// </summary>
    public StateManager Manager { get; private set; }
    public State? Parent { get; private set; }

    /// <summary>Null for states that run beside others.</summary>
    public State? ActiveChild { get; private set; }

    /// <summary>Called on entering, after every state that is entered has its parameter; parents start first.</summary>
    protected virtual void Start() { }

    protected virtual void Update() { }

    protected virtual void LateUpdate() { }

    /// <summary>Called on leaving; children finish first.</summary>
    protected virtual void Finish() { }

    public IEnumerable<State> GetActiveChildren() =>
        ActiveChild is null ? m_OrthoStates : m_OrthoStates.Prepend(ActiveChild);

    /// <summary>The deepest first child.</summary>
    public State ResolveDefaultState()
    {
        var state = this;
        while (state.m_Child is not null)
            state = state.m_Child;
        return state;
    }

    internal void Join(StateManager manager, State? parent)
    {
        Manager = manager;
        Parent = parent;
    }

    protected void AddChild(State state)
    {
        m_Child ??= state;
        Manager.AddWithParent(state, this);
    }

    protected void AddOrthoChild(State state)
    {
        m_OrthoStates.Add(state);
        Manager.AddWithParent(state, this);
    }

    internal TransitionEntry AddTransition(int code, State to, Type? codeType)
    {
        var transition = new TransitionEntry(code, codeType, this, to);
        m_Transitions.Insert(0, transition);
        return transition;
    }

    /// <summary>
    /// Looks here first, then in the active child, then in the ortho states; the first hit wins, so
    /// an outer state overrides an inner one. A transition with a null CodeType matches by number
    /// alone: code 1 fires for the value 1 of any enum.
    /// </summary>
    internal TransitionEntry? FindTransition(int code, Type codeType)
    {
        foreach (var transition in m_Transitions)
            if (transition.Code == code && (transition.CodeType is null || transition.CodeType == codeType))
                return transition;
        if (ActiveChild?.FindTransition(code, codeType) is { } inner)
            return inner;
        foreach (var state in m_OrthoStates)
            if (state.FindTransition(code, codeType) is { } beside)
                return beside;
        return null;
    }

    /// <summary>Makes the path from below `root` down to this state active and starts it, with what runs beside it.</summary>
    internal void Enter(State? root, object? argument)
    {
        // Climbs from the target, marking each state in its parent, and stops at the child of
        // root. With root A and target C on the path A, B, C, it marks C and B and starts from B;
        // A is active already and isn't started again. A null root leads up to the top level.
        var highest = this;
        highest.Mark();
        while (highest.Parent != root && highest.Parent is not null)
        {
            highest = highest.Parent;
            highest.Mark();
        }
        highest.DoSetParameter(argument);
        highest.DoStart();
    }

    void Mark()
    {
        // An ortho state is reached through its parent's list; marking it would displace the
        // active child that it runs beside.
        if (this is IOrthoState)
            return;
        if (Parent is null)
            Manager.ActiveChild = this;
        else
            Parent.ActiveChild = this;
    }

    void DoSetParameter(object? argument)
    {
        (this as IRequireParameter)?.SetParameter(argument);
        // Keeps the path that Enter marked and takes the first child where nothing is marked, as
        // below an ortho state.
        ActiveChild ??= m_Child;
        ActiveChild?.DoSetParameter(argument);
        foreach (var state in m_OrthoStates)
            state.DoSetParameter(argument);
    }

    void DoStart()
    {
        Start();
        (ActiveChild ??= m_Child)?.DoStart();
        foreach (var state in m_OrthoStates)
            state.DoStart();
    }

    internal void DoFinish()
    {
        // Children clear this state's ActiveChild as they finish, so it is null when Finish runs,
        // while the parent still points here until afterwards.
        ActiveChild?.DoFinish();
        foreach (var state in m_OrthoStates)
            state.DoFinish();
        Finish();
        if (Parent is null)
            Manager.ActiveChild = null;
        else
            Parent.ActiveChild = null;
    }

    internal void DoUpdate()
    {
        // ActiveChild is read after Update, so a child that Update has just switched to is updated
        // in the same frame.
        Update();
        ActiveChild?.DoUpdate();
        foreach (var state in m_OrthoStates)
            state.DoUpdate();
    }

    internal void DoLateUpdate()
    {
        LateUpdate();
        ActiveChild?.DoLateUpdate();
        foreach (var state in m_OrthoStates)
            state.DoLateUpdate();
    }

    internal S? FindActive<S>()
        where S : class
    {
        if (this is S found)
            return found;
        if (ActiveChild?.FindActive<S>() is { } inner)
            return inner;
        foreach (var state in m_OrthoStates)
            if (state.FindActive<S>() is { } beside)
                return beside;
        return null;
    }

    internal void Apply<S>(Action<S> callback)
        where S : class
    {
        if (this is S found)
            callback(found);
        ActiveChild?.Apply(callback);
        foreach (var state in m_OrthoStates)
            state.Apply(callback);
    }
}

/// <summary>A state that reaches the machine's owner.</summary>
public abstract class State<T> : State
{
    /// <summary>
    /// The cast throws when the tree belongs to a manager that isn't a StateManager of the same T.
    /// </summary>
    public new StateManager<T> Manager => (StateManager<T>)base.Manager;
    public new State<T>? Parent => (State<T>?)base.Parent;
    public T Owner => Manager.Owner;

    /// <summary>The first child is the one that is entered with this state.</summary>
    public S Add<S>()
        where S : State<T>, new() => Add(new S());

    public S Add<S>(S state)
        where S : State<T>
    {
        AddChild(state);
        return state;
    }

    public OrthoState<T> AddOrtho() => AddOrtho<OrthoState<T>>();

    public S AddOrtho<S>()
        where S : State<T>, IOrthoState, new()
    {
        var state = new S();
        AddOrthoChild(state);
        return state;
    }
}

public class OrthoState<T> : State<T>, IOrthoState;
