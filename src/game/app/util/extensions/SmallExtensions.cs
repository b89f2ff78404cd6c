namespace Brevant;

/// <summary>Calls actions that may be absent.</summary>
public static class ActionExtensions
{
    public static void SafeInvoke(this Action? self) => self?.Invoke();

    public static void SafeInvoke<T>(this Action<T>? self, T arg) => self?.Invoke(arg);

    public static void SafeInvoke<T1, T2>(this Action<T1, T2>? self, T1 arg1, T2 arg2) => self?.Invoke(arg1, arg2);

    public static void SafeInvoke<T1, T2, T3>(this Action<T1, T2, T3>? self, T1 arg1, T2 arg2, T3 arg3) =>
        self?.Invoke(arg1, arg2, arg3);
}

public static class ArrayExtensions
{
    public static T? Find<T>(this T[] self, Predicate<T> match) => Array.Find(self, match);
}

public static class DictionaryExtensions
{
    /// <summary>Returns the type's default when the key is missing.</summary>
    public static TValue? GetValue<TKey, TValue>(this Dictionary<TKey, TValue> self, TKey key)
        where TKey : notnull => self.GetValueOrDefault(key);

    /// <summary>True when it is empty, or holds only default values.</summary>
    public static bool IsDefault<TKey, TValue>(this Dictionary<TKey, TValue> self)
        where TKey : notnull => self.Values.All(value => EqualityComparer<TValue>.Default.Equals(value, default));

    public static bool IsNotDefault<TKey, TValue>(this Dictionary<TKey, TValue> self)
        where TKey : notnull => !self.IsDefault();
}

public static class SpriteExtension
{
    /// <summary>Frees a sprite that was made at run time, and its texture.</summary>
    public static void Dispose(this Sprite? self)
    {
        if (self is null)
            return;
        self.Texture.Free();
        self.Free();
    }

    /// <summary>Frees a sprite that was loaded, and its texture; the next load makes it anew.</summary>
    public static void Unload(this Sprite? self) => self.Dispose();
}
