using System.Reflection;
using System.Text;

namespace Quorix.SimpleEvent;

/// <summary>The handlers of one event.</summary>
interface IHolder
{
    bool IsEmpty { get; }

    /// <summary>Adds a handler. Throws when its parameter has another type than that of the others. A receiver joins once.</summary>
    void Join(object observer, MethodInfo method);
    void Remove(object observer);
    void RemoveNullObjectAction();
    void Invoke(object? parameter);
}

/// <summary>Handlers may bind, unbind and dispatch while they are called: who leaves is called no more, who joins is called from the next dispatch on.</summary>
class Holder<T> : IHolder
{
    readonly List<ActionEntry> m_ActionList = [];
    int m_InvokeCount;
    bool m_RemoveSchedule;

    public bool IsEmpty => m_ActionList.Count == 0;

    public void Join(object observer, MethodInfo method)
    {
        RemoveNullObjectAction();
        foreach (var entry in m_ActionList)
            if (!entry.Removed && entry.Observer == observer)
                return;
        m_ActionList.Add(new ActionEntry(observer, method, ToAction(observer, method)));
    }

    public void Remove(object observer) => RemoveAll(entry => entry.Observer == observer);

    public void RemoveNullObjectAction() =>
        RemoveAll(static entry => entry.Observer is IDestroyable { IsDestroyed: true });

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
            text.AppendLine($"{entry.Observer}.{entry.Method.Name}");
        return text.ToString();
    }

    /// <summary>Wraps a method, which may have no parameter.</summary>
    protected virtual Action<T> ToAction(object observer, MethodInfo method)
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

    protected void GiveTo(IHolder other)
    {
        foreach (var entry in m_ActionList)
            if (!entry.Removed)
                other.Join(entry.Observer, entry.Method);
    }

    sealed class ActionEntry(object observer, MethodInfo method, Action<T> action)
    {
        public readonly object Observer = observer;
        public readonly MethodInfo Method = method;
        public readonly Action<T> Action = action;
        public bool Removed;
    }
}

/// <summary>Handlers without a parameter; one that is dispatched all the same is ignored.</summary>
sealed class Holder : Holder<object?>
{
    /// <summary>Makes a holder with the same handlers, for an event that brings a parameter of this type.</summary>
    public IHolder WithParameter(Type type)
    {
        var holder = (IHolder)Activator.CreateInstance(typeof(Holder<>).MakeGenericType(type))!;
        GiveTo(holder);
        return holder;
    }
}
