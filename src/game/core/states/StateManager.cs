using System.Runtime.CompilerServices;
using System.Text;
using Quorix.Logging;

namespace Quorix;

/// <summary>
/// A tree of states, of which one path is active, with states that run beside it. Messages are enum values: the outermost active state that has a transition for one
/// takes it. The owner builds the tree once, starts it, and calls `Update` and `LateUpdate` each frame. Main thread only.
/// </summary>
public class StateManager
{
    public static readonly LogContext Log = LibraryLogs.Context.CreateContext("state", LogForwardMode.Mixed);

    readonly List<State> m_States = [];
    readonly Queue<Message> m_Messages = [];
    bool m_Dispatching;

    /// <summary>The active top-level state.</summary>
    public State? ActiveChild { get; internal set; }

    /// <summary>Raised after each change of state.</summary>
    public event Action<TransitionEntry>? OnChanged;

    /// <summary>The first state ever added is where the machine starts. Added this way, a state never becomes its parent's default.</summary>
    public State AddWithParent(State state, State? parent)
    {
        state.Join(this, parent);
        m_States.Add(state);
        return state;
    }

    /// <summary>Only a message of this very enum fires it. Of several for one message the last declared counts.</summary>
    public TransitionEntry StrictTransition<T>(State from, State to, T message)
        where T : struct, Enum => from.AddTransition(ConvertEnum(message), to, typeof(T));

    /// <summary>A message of any enum with the same number fires it.</summary>
    public TransitionEntry Transition<T>(State from, State to, T message)
        where T : struct, Enum => from.AddTransition(ConvertEnum(message), to, null);

    public void Start(object? argument = null) => m_States[0].ResolveDefaultState().Enter(null, argument);

    public void Update() => ActiveChild?.DoUpdate();

    public void LateUpdate() => ActiveChild?.DoLateUpdate();

    /// <summary>Sends a message; ignored when no active state has a transition for it. One that is sent while another is handled waits for that one.</summary>
    public void Dispatch<T>(T message, object? argument = null)
        where T : struct, Enum
    {
        m_Messages.Enqueue(new Message(ConvertEnum(message), typeof(T), argument));
        if (m_Dispatching)
            return;
        m_Dispatching = true;
        try
        {
            while (m_Messages.TryDequeue(out var next))
                DispatchOnce(next);
        }
        finally
        {
            m_Dispatching = false;
        }
    }

    public S? FindActive<S>()
        where S : class => ActiveChild?.FindActive<S>();

    public void Apply<S>(Action<S> callback)
        where S : class => ActiveChild?.Apply(callback);

    /// <summary>Returns the tree below the first state as text, a line for each state.</summary>
    public string Dump()
    {
        var text = new StringBuilder();
        if (m_States.Count > 0)
            Dump(m_States[0], 0, text);
        return text.ToString();
    }

    void Dump(State state, int depth, StringBuilder text)
    {
        text.Append(' ', 2 * depth).Append("+ ").Append(state).Append('\n');
        foreach (var child in m_States)
            if (child.Parent == state)
                Dump(child, depth + 1, text);
    }

    void DispatchOnce(in Message message)
    {
        if (ActiveChild?.FindTransition(message.Code, message.CodeType) is not { } transition)
            return;
        transition.InvokeAction(message.Argument);
        Change(transition, message.Argument);
        OnChanged?.Invoke(transition);
    }

    void Change(TransitionEntry transition, object? argument)
    {
        var root = transition.SharedRoot;
        (root is null ? ActiveChild : root.ActiveChild)?.DoFinish();
        transition.To.ResolveDefaultState().Enter(root, argument);
    }

    static int ConvertEnum<T>(T value)
        where T : struct, Enum =>
        Unsafe.SizeOf<T>() switch
        {
            1 => Unsafe.BitCast<T, byte>(value),
            2 => Unsafe.BitCast<T, ushort>(value),
            4 => Unsafe.BitCast<T, int>(value),
            _ => (int)Unsafe.BitCast<T, long>(value),
        };

    readonly record struct Message(int Code, Type CodeType, object? Argument);
}

/// <summary>A machine whose states reach the thing that it belongs to.</summary>
public class StateManager<T>(T owner) : StateManager
{
    public T Owner { get; } = owner;
    public new State<T>? ActiveChild => (State<T>?)base.ActiveChild;

    public S Add<S>()
        where S : State<T>, new() => Add(new S());

    public S Add<S>(S state)
        where S : State<T> => AddWithParent(state, null);

    public S AddWithParent<S>(S state, State<T>? parent)
        where S : State<T> => (S)base.AddWithParent(state, parent);
}
