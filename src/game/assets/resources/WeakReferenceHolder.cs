using System.Diagnostics.CodeAnalysis;

namespace Brevant;

/// <summary>Remembers things by name without keeping them alive.</summary>
public sealed class WeakReferenceHolder<T>
    where T : class
{
    readonly Dictionary<string, WeakReference<T>> m_Dic = [];

    public void Set(string key, T value) => m_Dic[key] = new WeakReference<T>(value);

    /// <summary>Returns false also for objects that were destroyed or freed.</summary>
    public bool TryGetValue(string key, [NotNullWhen(true)] out T? value)
    {
        value = null;
        return m_Dic.TryGetValue(key, out var reference) && reference.TryGetTarget(out value) && value.Exists();
    }

    public void Clear() => m_Dic.Clear();

    public List<string> GetAliveKeys() => [.. m_Dic.Keys.Where(key => TryGetValue(key, out _))];
}
