namespace Quorix.SimpleEvent;

/// <summary>The event names of one enum, each made once.</summary>
static class EventNames<TEvent>
    where TEvent : struct, Enum
{
    static readonly Dictionary<TEvent, string> s_Names = [];

    public static string Of(TEvent value)
    {
        if (!s_Names.TryGetValue(value, out var name))
            s_Names[value] = name = EventHandlerAttribute.Resolve(value)!;
        return name;
    }
}
