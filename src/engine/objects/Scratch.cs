using System.Collections;

namespace Engine;

/// Makes lists for what is looked up again with each use. At the end of each frame they forget it, so that they keep nothing that is gone.
public static class Scratch
{
    static readonly List<IList> All = [];

    /// For a static field.
    public static List<T> List<T>()
    {
        List<T> made = [];
        All.Add(made);
        return made;
    }

    internal static void Clear()
    {
        foreach (IList list in All)
            list.Clear();
    }
}
