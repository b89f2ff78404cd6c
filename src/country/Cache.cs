using System.Collections.Concurrent;

namespace Country;

/// <summary>Keeps what was asked for last, up to a number, for any thread. What is forgotten is made again, the same as before.</summary>
sealed class Cache<TKey, TValue>(int most, Func<TKey, TValue> make)
    where TKey : notnull
{
    /// <summary>When the young are half of all, they become the old ones, and what nobody has asked for since goes.</summary>
    volatile ConcurrentDictionary<TKey, TValue> young = new(),
        old = new();
    int count;

    public TValue this[TKey key]
    {
        get
        {
            if (young.TryGetValue(key, out var value))
                return value;
            if (Interlocked.Increment(ref count) > most / 2)
            {
                count = 0;
                old = young;
                young = new();
            }
            return young.GetOrAdd(key, old.TryGetValue(key, out var known) ? known : make(key));
        }
    }
}
