namespace Quorix.Pelloma;

/// <summary>An action that is to run once.</summary>
public interface IObserverContext
{
    bool Canceled { get; }
    bool Completed { get; }

    /// <summary>The action never runs after this.</summary>
    void Cancel();

    /// <summary>Runs another action after this one, or at once when this one has run.</summary>
    void Join(Action action);
}

sealed class ObserverContext(Action? action) : IObserverContext
{
    Action? m_OnAction = action;

    public bool Canceled { get; private set; }
    public bool Completed { get; private set; }

    public void Invoke()
    {
        if (Canceled)
            return;
        Completed = true;
        m_OnAction?.Invoke();
    }

    public void Cancel() => Canceled = true;

    public void Join(Action action)
    {
        if (Canceled)
            return;
        if (Completed)
            action();
        else
            m_OnAction += action;
    }
}
