namespace Engine;

/// <summary>The objects of the phone behind the references that the game holds. Any thread may ask.</summary>
static class PhoneReferences
{
    static readonly Lock Gate = new();
    static readonly Dictionary<nint, object> Held = [];
    static nint last;

    /// <summary>The number of references that aren't deleted yet, for tests.</summary>
    public static int Count
    {
        get
        {
            lock (Gate)
                return Held.Count;
        }
    }

    public static nint Add(object? thing)
    {
        if (thing is null)
            return 0;
        lock (Gate)
        {
            Held.Add(++last, thing);
            return last;
        }
    }

    public static object? Get(nint reference)
    {
        if (reference == 0)
            return null;
        lock (Gate)
            return Held.TryGetValue(reference, out var thing)
                ? thing
                : throw new ArgumentException($"the phone's reference {reference} was deleted");
    }

    public static void Delete(nint reference)
    {
        lock (Gate)
            Held.Remove(reference);
    }
}
