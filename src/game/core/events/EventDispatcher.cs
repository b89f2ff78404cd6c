/*
 * Routes events by name to the methods that receivers have marked with `EventType`. `Bind` takes
 * these methods from `AttributeCache` and joins them to one holder for each name; the `Dispatch`
 * overloads resolve their event to the same kind of name and meet in `DispatchByName`, which calls
 * the holder. A holder is typed by the parameter of its handlers, so binding decides what a later
 * dispatch may bring.
 */
using System.Reflection;
using System.Text;

namespace Quorix.SimpleEvent;

/// <summary>The dispatcher that a feature's owner keeps and hands to its parts as an `IDispatcher`. Main thread only.</summary>
public sealed class EventDispatcher<EventType> : IDispatcher
    where EventType : EventHandlerAttribute
{
    readonly Dictionary<string, IHolder> m_EventCache = [];

    /// <summary>How many names have been bound.</summary>
    public int CacheCount => m_EventCache.Count;

    /// <summary>
    /// Drops the holders without emptying them, so a dispatch that is already running still calls
    /// its remaining handlers.
    /// </summary>
    public void Clear() => m_EventCache.Clear();

    public void Bind(object receiver)
    {
        foreach (var (method, name) in AttributeCache<EventType>.Get(receiver.GetType()))
        {
            if (m_EventCache.TryGetValue(name, out var holder))
            {
                // A plain `Holder` means that no handler so far takes a parameter. The first one
                // that does replaces it: after `OnOpen()`, binding `OnOpen(int)` makes a
                // `Holder<int>` that takes over the earlier handlers in their order.
                if (holder is Holder plain && method.GetParameters() is [var parameter, ..])
                    m_EventCache[name] = holder = plain.WithParameter(parameter.ParameterType);
                holder.Join(receiver, method);
            }
            else if (CreateHolder(receiver, method, name) is { } created)
                m_EventCache.Add(name, created);
        }
    }

    public void Unbind(object receiver)
    {
        // `Dictionary` allows `Remove` during its enumeration, but not `Add`. A holder that is
        // being invoked only marks its entries, so it isn't empty yet, and its name stays until a
        // later `Unbind`.
        foreach (var (name, holder) in m_EventCache)
        {
            holder.Remove(receiver);
            if (holder.IsEmpty)
                m_EventCache.Remove(name);
        }
    }

    /// <summary>
    /// Names whose holders become empty here stay until the next `Unbind`.
    /// </summary>
    public void RemoveNullObject()
    {
        foreach (var holder in m_EventCache.Values)
            holder.RemoveNullObjectAction();
    }

    public void Dispatch<T>(object eventName, T parameter) =>
        DispatchByName(EventHandlerAttribute.Resolve(eventName)!, parameter);

    public void Dispatch(object eventName, object? parameter) =>
        DispatchByName(EventHandlerAttribute.Resolve(eventName)!, parameter);

    public void Dispatch(object eventName) => DispatchByName<object?>(EventHandlerAttribute.Resolve(eventName)!, null);

    public void Dispatch<TEvent, T>(TEvent eventName, T parameter)
        where TEvent : struct, Enum => DispatchByName(EventNames<TEvent>.Of(eventName), parameter);

    public void Dispatch<TEvent>(TEvent eventName)
        where TEvent : struct, Enum => DispatchByName<object?>(EventNames<TEvent>.Of(eventName), null);

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var (name, holder) in m_EventCache)
            text.AppendLine($"{name}--------------").Append(holder).AppendLine();
        return text.ToString();
    }

    void DispatchByName<T>(string name, T parameter)
    {
        if (!m_EventCache.TryGetValue(name, out var holder))
            return;
        // `T` is the type known at the call: 5 passed as an `int` reaches a `Holder<int>` without
        // boxing, while 5 passed as an `object` takes the other branch and is cast back. Without a
        // parameter, `T` is `object` and the value null, which a plain `Holder` takes directly.
        if (holder is Holder<T> typed)
            typed.Invoke(parameter);
        else
            holder.Invoke(parameter);
    }

    // The first handler with a parameter determines its type.
    static IHolder? CreateHolder(object receiver, MethodInfo method, string name)
    {
        try
        {
            var parameters = method.GetParameters();
            var holder =
                parameters.Length == 0
                    ? new Holder()
                    : (IHolder)Activator.CreateInstance(typeof(Holder<>).MakeGenericType(parameters[0].ParameterType))!;
            // Throws an `ArgumentException` for a method that doesn't fit `Action<T>`, such as one
            // with two parameters. `Bind` then adds no holder, and the receiver's other methods
            // are still bound.
            holder.Join(receiver, method);
            return holder;
        }
        catch (ArgumentException error)
        {
            EngineLog.Write(
                LogKind.Warning,
                $"発行されないイベントです\n{receiver.GetType().Name}.{method.Name}[{name}]\n{error.Message}"
            );
            return null;
        }
    }
}
