/*
 * Keeps the names that are on and, for each shader asked about, the mask they make there, with bit
 * i for its keyword i. These masks hold only until the set of names changes.
 */
namespace Engine;

/// Keywords that are on for every shader that has them.
internal static class GlobalKeywords
{
    static readonly HashSet<string> On = [];
    static readonly Dictionary<Shader, uint> Known = [];

    public static void Set(string name, bool on)
    {
        // Add and Remove return false when nothing changed, so repeating a setting keeps the
        // masks.
        if (on ? On.Add(name) : On.Remove(name))
            Known.Clear();
    }

    public static uint In(Shader shader)
    {
        if (On.Count == 0)
            return 0;
        if (Known.TryGetValue(shader, out uint known))
            return known;
        uint found = 0;
        for (int i = 0; i < shader.Source.Keywords.Count; i++)
            if (On.Contains(shader.Source.Keywords[i]))
                found |= 1u << i;
        return Known[shader] = found;
    }

    public static void Clear()
    {
        On.Clear();
        Known.Clear();
    }
}
