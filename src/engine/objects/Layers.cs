namespace Engine;

public static class Layers
{
    static IReadOnlyList<string> names = [];

    internal static void Name(IReadOnlyList<string> layers) => names = layers;

    /// <summary>-1 when there is none.</summary>
    public static int Find(string name)
    {
        for (var layer = 0; layer < names.Count; layer++)
            if (names[layer] == name)
                return layer;
        return -1;
    }

    /// <summary>A mask with a bit for each of these layers.</summary>
    public static int Mask(params ReadOnlySpan<string> names)
    {
        var mask = 0;
        foreach (var name in names)
            if (Find(name) is >= 0 and var layer)
                mask |= 1 << layer;
        return mask;
    }
}
