namespace Brevant;

/// Atlases by the names that the engine and the files use, in any case of letters.
public static class AtlasUtility
{
    static readonly Dictionary<string, AtlasType> Types = Enum.GetValues<AtlasType>()
        .ToDictionary(type => type.ToString(), StringComparer.OrdinalIgnoreCase);

    /// Returns `None` for an unknown name.
    public static AtlasType GetType(string name) => Types.GetValueOrDefault(name);

    /// Returns the name as the atlas spells it; an unknown name unchanged.
    public static string GetAssetName(string name) => Types.TryGetValue(name, out var type) ? type.ToString() : name;
}
