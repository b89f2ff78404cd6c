namespace Quorix.SimpleEvent;

/// <summary>Marks the method that handles an event, or several. An event is named by an enum value (or by its text), and equal member names of two enums are two events.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public class EventHandlerAttribute : Attribute
{
    readonly string? m_Name;
    readonly object? m_Source;

    public EventHandlerAttribute(string name) => m_Name = name;

    public EventHandlerAttribute(object source)
    {
        m_Source = source;
        m_Name = Resolve(source);
    }

    public string? Name => m_Name;
    public object? Source => m_Source;

    /// <summary>"MapScene+Event.ChangeStory" for the enum value.</summary>
    public static string? Resolve(object? value) =>
        value switch
        {
            null => null,
            string name => name,
            Enum member => $"{member.GetType().FullName}.{member}",
            _ => throw new ArgumentException($"invalid event name: {value} : {value.GetType()}"),
        };
}
