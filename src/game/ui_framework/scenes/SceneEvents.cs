using System.Reflection;
using Quorix.SimpleEvent;

namespace Quorix;

/// <summary>Marks a public method of a scene that handles an event: a text, a value of an enum, or any event. Its answer true keeps the event from the scenes below.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public class SceneEventHandlerAttribute(object? eventValue = null) : Attribute
{
    public string? Name { get; } = Resolve(eventValue);
    public object? Source => eventValue is string ? null : eventValue;

    /// <summary>"MapScene+Event.ChangeStory" for the enum value.</summary>
    public static string? Resolve(object? eventValue) => EventHandlerAttribute.Resolve(eventValue);

    internal bool CanRespondTo(ParameterInfo[] parameters, string? eventName, object? param)
    {
        if (!string.IsNullOrEmpty(Name) && Name != eventName)
            return false;
        if (parameters.Length != 1)
            return parameters.Length == 0;
        var type = parameters[0].ParameterType;
        return param is null ? !type.IsValueType : type.IsInstanceOfType(param);
    }
}

/// <summary>The handlers of each class of scenes: its own first, then those that it inherits.</summary>
class SceneEventHandlers
{
    record Entry(MethodInfo Method, SceneEventHandlerAttribute Attribute, ParameterInfo[] Parameters);

    readonly Dictionary<Type, Entry[]> m_Entries = [];

    /// <summary>Calls the first handler that can take the event, and returns its answer.</summary>
    public bool Invoke(GameScene scene, string? eventName, object? param)
    {
        var handler = Array.Find(Get(scene.GetType()), entry =>
            entry.Attribute.CanRespondTo(entry.Parameters, eventName, param)
        );
        return handler?.Method.Invoke(
            scene,
            BindingFlags.DoNotWrapExceptions,
            null,
            handler.Parameters.Length == 0 ? null : [param],
            null
        )
            is true;
    }

    Entry[] Get(Type type)
    {
        if (!m_Entries.TryGetValue(type, out var entries))
            m_Entries.Add(type, entries = [.. Find(type)]);
        return entries;
    }

    static IEnumerable<Entry> Find(Type type) =>
        from method in type.GetMethods(
            BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.FlattenHierarchy
        )
        from attribute in method.GetCustomAttributes<SceneEventHandlerAttribute>()
        select new Entry(method, attribute, method.GetParameters());
}
