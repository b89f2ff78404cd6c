/*
 * Routes untyped records to typed handlers. Add and Remove file a handler under its type argument,
 * while InitializeValue and Receive look up the record's runtime class and cast it back.
 * SyncTrackBehaviour drives this when it binds handlers, applies data, syncs or changes authority.
 */
using Quorix.Sync;

namespace Brevant.Realtime;

/// <summary>The handlers of a shared object, by the class of their records.</summary>
public sealed class EventHandler
{
    readonly Dictionary<Type, IHandle> m_Handles = [];

    interface IHandle
    {
        void InitializeValue(object value);
        void Receive(object value);
        void BeforeSync();
        void ChangeAuthority(Authority authority);
    }

    sealed class Handle<T> : IHandle
    {
        public readonly List<ISyncTrackHandler<T>> m_Handlers = [];

        /// <summary>
        /// List.ForEach throws if the list changes meanwhile, so a handler must not bind or unbind
        /// one of its own type from inside these calls.
        /// </summary>
        public void InitializeValue(object value) => m_Handlers.ForEach(handler => handler.InitializeValue((T)value));

        public void Receive(object value) => m_Handlers.ForEach(handler => handler.Receive((T)value));

        public void BeforeSync() => m_Handlers.ForEach(handler => handler.BeforeSync());

        public void ChangeAuthority(Authority authority) =>
            m_Handlers.ForEach(handler => handler.ChangeAuthority(authority));
    }

    public void Add<T>(ISyncTrackHandler<T> handler)
    {
        if (!m_Handles.TryGetValue(typeof(T), out var handle))
            m_Handles.Add(typeof(T), handle = new Handle<T>());
        ((Handle<T>)handle).m_Handlers.Add(handler);
    }

    public void Remove<T>(ISyncTrackHandler<T> handler)
    {
        if (m_Handles.TryGetValue(typeof(T), out var handle))
            ((Handle<T>)handle).m_Handlers.Remove(handler);
    }

    public bool Contains<T>() => m_Handles.ContainsKey(typeof(T));

    public void InitializeValue(object value) => m_Handles.GetValueOrDefault(value.GetType())?.InitializeValue(value);

    /// <summary>
    /// Only the exact class matches: a handler for a base class gets nothing, and a record without
    /// handlers is dropped silently.
    /// </summary>
    public void Receive(object value) => m_Handles.GetValueOrDefault(value.GetType())?.Receive(value);

    public void BeforeSync()
    {
        foreach (var handle in m_Handles.Values)
            handle.BeforeSync();
    }

    public void ChangeAuthority(Authority authority)
    {
        foreach (var handle in m_Handles.Values)
            handle.ChangeAuthority(authority);
    }
}
