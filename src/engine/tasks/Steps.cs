namespace Engine;

/// Work in steps yields none until its result is there.
internal static class Steps
{
    /// What takes a single one.
    public static IEnumerator<T?> Once<T>(Func<T?> work)
    {
        yield return work();
    }
}
