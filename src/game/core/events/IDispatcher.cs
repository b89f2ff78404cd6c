namespace Quorix.SimpleEvent;

/// <summary>
/// How the parts of one feature talk without knowing each other. A receiver binds itself, and its marked methods hear the events that they name, in the order of
/// binding, until it unbinds itself or is destroyed. An event that nobody handles is no error; a parameter that its handlers can't take is, before any of them runs.
/// </summary>
public interface IDispatcher
{
    void Bind(object receiver);
    void Unbind(object receiver);
    void Dispatch<T>(object eventName, T parameter);
    void Dispatch(object eventName, object? parameter);
    void Dispatch(object eventName);

    // The compiler takes these for an enum value: they allocate nothing.
    void Dispatch<TEvent, T>(TEvent eventName, T parameter)
        where TEvent : struct, Enum;
    void Dispatch<TEvent>(TEvent eventName)
        where TEvent : struct, Enum;
}
