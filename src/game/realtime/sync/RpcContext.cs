namespace Quorix.Sync;

/// <summary>Marks a public method of a behaviour that other devices may call. Its name must be the only one of its class.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RpcAttribute : Attribute;

/// <summary>Waits for the result of a remote call.</summary>
public interface IRpcContext
{
    void Fail(Exception error);
    void Success(object? result);
    RpcEntry? Entry { get; set; }
}

public static class RpcContext
{
    /// <summary>The peer that made the current call. Valid only within the called method.</summary>
    public static Peer? Caller
    {
        get => caller;
        internal set => caller = value;
    }

    [ThreadStatic]
    static Peer? caller;
}

public sealed class RpcContext<T> : Future<T>, IRpcContext
{
    public RpcEntry? Entry { get; set; }

    void IRpcContext.Fail(Exception error) => Fail(error);

    void IRpcContext.Success(object? result) => Success(result is null ? default! : (T)result);
}
