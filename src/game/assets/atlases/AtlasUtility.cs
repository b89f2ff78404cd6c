namespace Brevant;

/// Atlases by the names that the engine and the files use, in any case of letters.
public static class AtlasUtility
{
    static readonly Dictionary<string, AtlasType> Types = Enum.GetValues<AtlasType>()
        .ToDictionary(type => type.ToString(), StringComparer.OrdinalIgnoreCase);

    /// `None` for any other name.
    public static AtlasType GetType(string name) => Types.GetValueOrDefault(name);

    /// The name as the atlas spells itself; any other name unchanged.
    public static string GetAssetName(string name) => Types.TryGetValue(name, out var type) ? type.ToString() : name;
}
