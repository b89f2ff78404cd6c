using System.Collections;

namespace Engine;

/// <summary>Makes lists for what is looked up again with each use. At the end of each frame they forget it, so that they keep nothing that is gone.</summary>
public static class Scratch
{
    static readonly List<IList> All = [];

    /// <summary>For a static field.</summary>
    public static List<T> List<T>()
    {
        List<T> made = [];
        All.Add(made);
        return made;
    }

    internal static void Clear()
    {
        foreach (var list in All)
            list.Clear();
    }
}
