using System.Reflection;

namespace Quorix.SimpleEvent;

/// The marked methods of each receiver class, looked up once.
static class AttributeCache<EventType>
    where EventType : EventHandlerAttribute
{
    static readonly Dictionary<Type, Entry[]> s_Dic = [];

    /// The class's own methods first, then those of its bases.
    public static Entry[] Get(Type type)
    {
        if (s_Dic.TryGetValue(type, out var known))
            return known;
        return s_Dic[type] = (
            from method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            from EventType mark in Attribute.GetCustomAttributes(method, typeof(EventType), true)
            select new Entry(method, mark.Name!)
        ).ToArray();
    }

    public readonly record struct Entry(MethodInfo Method, string Name);
}
