/*
 * Routes a message by its runtime class: Add files an action under typeof(T), and Dispatch looks
 * up the message's GetType() and calls what it finds there in the order of adding.
 */
namespace Quorix.Pelloma;

/// <summary>Passes a message to the handlers of exactly its class, not of its base classes.</summary>
public sealed class TypeEventHandler
{
    readonly Dictionary<Type, IHandle> m_Handles = [];

    interface IHandle
    {
        void Dispatch(object message);
    }

    sealed class Handle<T> : IHandle
    {
        public event Action<T>? OnResponse;

        /// <summary>
        /// The cast holds because the outer Dispatch finds this handle only under the message's
        /// exact class, which is T.
        /// </summary>
        public void Dispatch(object message) => OnResponse?.Invoke((T)message);
    }

    public void Add<T>(Action<T> action)
    {
        if (!m_Handles.TryGetValue(typeof(T), out var handle))
            m_Handles.Add(typeof(T), handle = new Handle<T>());
        ((Handle<T>)handle).OnResponse += action;
    }

    /// <summary>
    /// Needs a delegate equal to the added one; otherwise nothing changes.
    /// </summary>
    public void Remove<T>(Action<T> action)
    {
        if (m_Handles.TryGetValue(typeof(T), out var handle))
            ((Handle<T>)handle).OnResponse -= action;
    }

    public void RemoveAll() => m_Handles.Clear();

    public void Dispatch(object? message)
    {
        if (message is not null && m_Handles.TryGetValue(message.GetType(), out var handle))
            handle.Dispatch(message);
    }
}
