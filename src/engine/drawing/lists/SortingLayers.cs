namespace Engine;

/// <summary>The sorting layers from back to front, as the program names them.</summary>
internal static class SortingLayers
{
    static IReadOnlyList<string> names = [];

    public static void Name(IReadOnlyList<string> layers) => names = layers;

    /// <summary>An empty or unknown name counts as "Default", or as the first one.</summary>
    public static int Find(string name)
    {
        var standard = 0;
        for (var i = 0; i < names.Count; i++)
        {
            if (names[i] == name)
                return i;
            if (names[i] == "Default")
                standard = i;
        }
        return standard;
    }
}
