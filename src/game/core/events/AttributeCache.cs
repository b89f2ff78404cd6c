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
            from method in MethodsOf(type)
            from EventType mark in Attribute.GetCustomAttributes(method, typeof(EventType), true)
            select new Entry(method, mark.Name!)
        ).ToArray();
    }

    /// A class doesn't list its bases' private ones by itself.
    static IEnumerable<MethodInfo> MethodsOf(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (var method in type.GetMethods(own))
            yield return method;
        for (var above = type.BaseType; above != null; above = above.BaseType)
            foreach (var method in above.GetMethods(own | BindingFlags.DeclaredOnly))
                if (method.IsPrivate)
                    yield return method;
    }

    public readonly record struct Entry(MethodInfo Method, string Name);
}
