using System.Reflection;
using System.Text;

namespace Quorix.SimpleEvent;

/// The handlers of one event.
interface IHolder
{
    bool IsEmpty { get; }

    /// An error when the method doesn't fit the event's first handler. A receiver joins once.
    void Join(object observer, MethodInfo method);
    void Remove(object observer);
    void RemoveNullObjectAction();
    void Invoke(object? parameter);
}

/// Handlers may bind, unbind and dispatch while they are called: who leaves is called no more, who joins is called from the next dispatch on.
class Holder<T> : IHolder
{
    readonly List<ActionEntry> m_ActionList = [];

    /// The one that this one replaced: its handlers may still be being called.
    readonly Holder? m_Former;
    int m_InvokeCount;
    bool m_RemoveSchedule;

    public bool IsEmpty => m_ActionList.Count == 0;

    public Holder() { }

    public Holder(Holder former)
    {
        m_Former = former;
        foreach (var entry in former.m_ActionList)
            if (!entry.Removed)
                m_ActionList.Add(new ActionEntry(entry.Observer, entry.MethodName, _ => entry.Action(null)));
    }

    public void Join(object observer, MethodInfo method)
    {
        foreach (var entry in m_ActionList)
            if (!entry.Removed && entry.Observer == observer)
                return;
        m_ActionList.Add(new ActionEntry(observer, method.Name, ToAction(observer, method)));
    }

    public void Remove(object observer)
    {
        RemoveAll(entry => entry.Observer == observer);
        m_Former?.Remove(observer);
    }

    public void RemoveNullObjectAction() => RemoveAll(entry => entry.Observer is IDestroyable { IsDestroyed: true });

    public void Invoke(object? parameter) => Invoke(Convert(parameter));

    public void Invoke(T parameter)
    {
        m_InvokeCount++;
        try
        {
            for (int i = 0, count = m_ActionList.Count; i < count; i++)
            {
                var entry = m_ActionList[i];
                if (entry.Observer is IDestroyable { IsDestroyed: true })
                    m_RemoveSchedule = entry.Removed = true;
                if (!entry.Removed)
                    entry.Action(parameter);
            }
        }
        finally
        {
            if (--m_InvokeCount == 0 && m_RemoveSchedule)
            {
                m_RemoveSchedule = false;
                m_ActionList.RemoveAll(entry => entry.Removed);
            }
        }
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var entry in m_ActionList)
            text.AppendLine($"{entry.Observer}.{entry.MethodName}");
        return text.ToString();
    }

    static Action<T> ToAction(object observer, MethodInfo method)
    {
        if (method.GetParameters().Length > 0)
            return method.CreateDelegate<Action<T>>(observer);
        var action = method.CreateDelegate<Action>(observer);
        return _ => action();
    }

    protected virtual T Convert(object? parameter) => (T)parameter!;

    // While handlers are being called, places in the list must not move.
    void RemoveAll(Predicate<ActionEntry> leaves)
    {
        if (m_InvokeCount == 0)
        {
            m_ActionList.RemoveAll(leaves);
            return;
        }
        foreach (var entry in m_ActionList)
            if (leaves(entry))
                m_RemoveSchedule = entry.Removed = true;
    }

    sealed class ActionEntry(object observer, string methodName, Action<T> action)
    {
        public readonly object Observer = observer;
        public readonly string MethodName = methodName;
        public readonly Action<T> Action = action;
        public bool Removed;
    }
}

/// Only handlers without a parameter; one that is dispatched all the same is ignored.
sealed class Holder : Holder<object?>
{
    /// The same handlers, beside those that take that parameter.
    public IHolder ToHolderOf(Type parameter) =>
        (IHolder)Activator.CreateInstance(typeof(Holder<>).MakeGenericType(parameter), this)!;
}
