/*
 * Connects `await` to futures: a pending one gets the continuation as an observer, and `GetResult`
 * then returns the value or throws the error. A `Future` disposed while it is awaited drops its
 * observers, so the awaiting method isn't resumed.
 */
using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;

namespace Quorix.FutureEx;

/// <summary>Lets `async` methods await futures. They go on inside the call that completes the future.</summary>
public readonly struct FutureAwaiter(IFuture future) : INotifyCompletion
{
    readonly IFuture m_Future = future;

    public bool IsCompleted => m_Future.Completed;

    public void OnCompleted(Action continuation) => m_Future.Observe(_ => continuation());

    public void GetResult()
    {
        // `ExceptionDispatchInfo` keeps the exception's earlier stack trace, which a plain `throw`
        // would overwrite.
        if (m_Future.Failed)
            ExceptionDispatchInfo.Throw(m_Future.Error!);
    }
}

public readonly struct FutureAwaiter<T>(IFuture<T> future) : INotifyCompletion
{
    readonly IFuture<T> m_Future = future;

    public bool IsCompleted => m_Future.Completed;

    public void OnCompleted(Action continuation) => m_Future.Observe((_, _) => continuation());

    public T GetResult()
    {
        if (m_Future.Failed)
            ExceptionDispatchInfo.Throw(m_Future.Error!);
        return m_Future.Value;
    }
}

public static class IFutureAwaitableExtensions
{
    public static FutureAwaiter GetAwaiter(this IFuture self) => new(self);

    public static FutureAwaiter<T> GetAwaiter<T>(this IFuture<T> self) => new(self);
}
