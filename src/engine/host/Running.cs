namespace Engine;

/// All running components of one kind, in the order of their creation.
internal static class Running<T>
    where T : class
{
    static readonly Roll<T> Members = new();

    static Running() => ComponentType.AddKind(typeof(T), Members);

    /// Use it for walks in which nothing of this kind comes or goes.
    public static Listing<T> All => new(Members.Members);

    /// For walks that may call the game's code: who leaves meanwhile isn't called any more, who joins is called from the next walk on.
    public static void Walk(Action<T> call) => Members.Walk(call);
}
