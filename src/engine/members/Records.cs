namespace Engine;

internal static class Records
{
    /// <summary>A record as its constructor leaves it, or an empty list or array.</summary>
    public static object Create(Type type)
    {
        if (Carried.ItemOf(type) is not { } item)
            return Activator.CreateInstance(type, nonPublic: true)!;
        return type.IsArray
            ? Array.CreateInstance(item, 0)
            : Activator.CreateInstance(typeof(List<>).MakeGenericType(item))!;
    }
}
