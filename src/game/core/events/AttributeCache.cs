using System.Reflection;

namespace Quorix.SimpleEvent;

/// <summary>The marked methods of each receiver class, looked up once.</summary>
static class AttributeCache<EventType>
    where EventType : EventHandlerAttribute
{
    static readonly Dictionary<Type, Entry[]> s_Dic = [];

    /// <summary>Returns the class's own methods first, then those of its bases.</summary>
    public static Entry[] Get(Type type)
    {
        if (s_Dic.TryGetValue(type, out var known))
            return known;
        return s_Dic[type] = (
            from method in Methods(type)
            from EventType mark in Attribute.GetCustomAttributes(method, typeof(EventType), true)
            select new Entry(method, mark.Name!)
        ).ToArray();
    }

    static IEnumerable<MethodInfo> Methods(Type type)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        IEnumerable<MethodInfo> methods = type.GetMethods(Own);
        // the private ones of bases aren't among them
        for (var parent = type.BaseType; parent is not null; parent = parent.BaseType)
            methods = methods.Concat(
                parent.GetMethods(Own | BindingFlags.DeclaredOnly).Where(static method => method.IsPrivate)
            );
        return methods;
    }

    public readonly record struct Entry(MethodInfo Method, string Name);
}
