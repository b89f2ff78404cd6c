using System.Collections;

namespace Engine;

/// <summary>Makes lists that are filled anew at each use. They are emptied at the end of each frame, so that they keep nothing alive that was destroyed.</summary>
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
