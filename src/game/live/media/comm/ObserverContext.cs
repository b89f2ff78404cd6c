namespace Quorix.Pelloma;

/// An action that is to run once.
public interface IObserverContext
{
    bool Canceled { get; }
    bool Completed { get; }

    /// The action never runs after this.
    void Cancel();

    /// Runs another action after this one, or at once when this one has run.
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
