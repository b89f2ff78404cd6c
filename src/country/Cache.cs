using System.Collections.Concurrent;

namespace Country;

/// <summary>Keeps what was made, up to a number, for any thread. What is forgotten is made again, the same as before.</summary>
sealed class Cache<TKey, TValue>(int most, Func<TKey, TValue> make)
    where TKey : notnull
{
    readonly ConcurrentDictionary<TKey, TValue> known = new();
    int count;

    public TValue this[TKey key]
    {
        get
        {
            if (known.TryGetValue(key, out var value))
                return value;
            if (Interlocked.Increment(ref count) > most)
            {
                known.Clear();
                count = 0;
            }
            return known.GetOrAdd(key, make(key));
        }
    }
}
