namespace Quorix.Sync;

/// <summary>Maps the full names used in messages to the classes of synced behaviours. Other classes can't be created by a message.</summary>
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
