namespace Quorix;

/// <summary>A transition from one state to another, triggered by a message.</summary>
public sealed class TransitionEntry
{
    Action<object?>? m_Action;
    State? m_SharedRoot;
    bool m_SharedRootCached;

    internal TransitionEntry(int code, Type? codeType, State from, State to)
    {
        Code = code;
        CodeType = codeType;
        From = from;
        To = to;
    }

    public int Code { get; }

    /// <summary>The enum that the message must have; null for any.</summary>
    public Type? CodeType { get; }
    public State From { get; }
    public State To { get; }

    /// <summary>The innermost state that stays active; null when all are left.</summary>
    internal State? SharedRoot
    {
        get
        {
            if (!m_SharedRootCached)
                m_SharedRoot = FindSharedRoot();
            m_SharedRootCached = true;
            return m_SharedRoot;
        }
    }

    /// <summary>Runs when the transition fires, before anything is left.</summary>
    public void Action(Action callback) => m_Action = _ => callback();

    /// <summary>An argument of another kind arrives as the default value.</summary>
    public void Action<T>(Action<T> callback) =>
        m_Action = argument => callback(argument is T value ? value : default!);

    internal void InvokeAction(object? argument) => m_Action?.Invoke(argument);

    State? FindSharedRoot()
    {
        for (var root = To; root is not null; root = root.Parent)
        for (var above = From.Parent; above is not null; above = above.Parent)
            if (above == root)
                return root;
        return null;
    }
}
