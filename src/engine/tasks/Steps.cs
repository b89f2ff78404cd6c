namespace Engine;

/// <summary>Work in steps yields null until its result is there.</summary>
internal static class Steps
{
    /// <summary>Work that takes a single step.</summary>
    public static IEnumerator<T?> Once<T>(Func<T?> work)
    {
        yield return work();
    }
}
