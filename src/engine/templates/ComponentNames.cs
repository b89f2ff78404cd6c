using System.Reflection;

namespace Engine;

/// <summary>
/// Finds component classes by the names that templates use: those of the engine and of everything built on it.
/// Where several share a name, the last part of its namespace tells them apart: `Bird.GameCamera`.
/// </summary>
internal static class ComponentNames
{
    static readonly Dictionary<string, Type> Types = [];
    static readonly HashSet<Assembly> Searched = [];

    /// <summary>Null when nothing is called so.</summary>
    public static Type? Find(string name)
    {
        if (Types.TryGetValue(name, out var type))
            return type;
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            if (Searched.Add(assembly) && UsesEngine(assembly))
                foreach (var candidate in assembly.GetTypes())
                    if (
                        candidate is { IsAbstract: false, IsGenericType: false }
                        && candidate.IsSubclassOf(typeof(Component))
                    )
                    {
                        Types.TryAdd(candidate.Name, candidate);
                        Types.TryAdd($"{candidate.Namespace?.Split('.')[^1]}.{candidate.Name}", candidate);
                    }
        return Types.GetValueOrDefault(name);
    }

    public static bool UsesEngine(Assembly assembly) =>
        assembly == typeof(Component).Assembly
        || Array.Exists(assembly.GetReferencedAssemblies(), other =>
            other.Name == typeof(Component).Assembly.GetName().Name
        );
}
