namespace Brevant;

/// <summary>Atlases by the names that the engine and the files use, in any case of letters.</summary>
public static class AtlasUtility
{
    static readonly Dictionary<string, AtlasType> Types = Enum.GetValues<AtlasType>()
        .ToDictionary(type => type.ToString(), StringComparer.OrdinalIgnoreCase);

    /// <summary>Returns `None` for an unknown name.</summary>
    public static AtlasType GetType(string name) => Types.GetValueOrDefault(name);

    /// <summary>Returns the name as the atlas spells it; an unknown name unchanged.</summary>
    public static string GetAssetName(string name) => Types.TryGetValue(name, out var type) ? type.ToString() : name;
}
