using System.Diagnostics.CodeAnalysis;

namespace Engine;

public interface IDestroyable
{
    bool IsDestroyed { get; }
}

public static class Existence
{
    /// <summary>The one test for "is there": false for none and for what was destroyed, also through an interface.</summary>
    public static bool Exists<T>([NotNullWhen(true)] this T? thing)
        where T : class => thing is not (null or IDestroyable { IsDestroyed: true });
}
