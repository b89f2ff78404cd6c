namespace Quorix.Sync;

/// All classes of synced behaviours, by the full names under which they travel. Nothing else can be named from outside.
public static class TypeMap
{
    static readonly Lazy<Dictionary<string, Type>> Types = new(() =>
        AppDomain
            .CurrentDomain.GetAssemblies()
            .Where(assembly =>
                assembly == typeof(TypeMap).Assembly
                || assembly.GetReferencedAssemblies().Any(name => name.Name == typeof(TypeMap).Assembly.GetName().Name)
            )
            .SelectMany(assembly => assembly.GetTypes())
            .Where(type => type.IsAssignableTo(typeof(ISyncBehaviour)) && type.FullName is not null)
            .ToDictionary(type => type.FullName!)
    );

    public static Type? Get(string name) => Types.Value.GetValueOrDefault(name);
}
