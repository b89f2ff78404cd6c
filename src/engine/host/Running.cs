namespace Engine;

/// <summary>All running components of one kind, in the order of their creation.</summary>
internal static class Running<T>
    where T : class
{
    static readonly Roll<T> Members = new();

    static Running() => ComponentType.AddKind(typeof(T), Members);

    /// <summary>All of them, for loops during which no component of this kind comes or goes.</summary>
    public static Listing<T> All => new(Members.Members);

    /// <summary>Calls all of them. The calls may change the list: components that leave are skipped, new ones are called from the next time on.</summary>
    public static void Walk(Action<T> call) => Members.Walk(call);
}
