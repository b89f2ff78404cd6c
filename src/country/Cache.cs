using System.Collections.Concurrent;

namespace Country;

/// <summary>Caches recently used values for any thread. `make` must always return the same value for a key, since forgotten ones are made again.</summary>
sealed class Cache<TKey, TValue>(int most, Func<TKey, TValue> make)
    where TKey : notnull
{
    /// <summary>When `young` holds half of `most`, it replaces `old`; entries of `old` that weren't used since are dropped.</summary>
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
