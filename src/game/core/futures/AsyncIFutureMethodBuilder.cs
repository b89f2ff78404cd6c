/*
 * Backs `async` methods that return `IFuture` or `IFuture<T>`. The generated code calls `Create`,
 * runs the body up to its first pending await in `Start`, and hands `Task` to the caller. Each
 * pending await registers a callback from `Continue` that resumes the body, until `SetResult` or
 * `SetException` completes the future. The builder holds only a reference to that future, so
 * copies of the struct complete the same one.
 */
using System.Runtime.CompilerServices;

namespace Quorix.FutureEx;

/// <summary>Lets `async` methods return futures. Once its future is disposed, a method never goes on: what follows its `await`, clean-up included, doesn't run.</summary>
public readonly struct AsyncIFutureMethodBuilder
{
    readonly Future m_Future;

    AsyncIFutureMethodBuilder(Future future) => m_Future = future;

    public static AsyncIFutureMethodBuilder Create() => new(new Future());

    public IFuture Task => m_Future;

    /// <summary>
    /// Has no effect when the future was disposed while the body ran, since a disposed future
    /// counts as completed.
    /// </summary>
    public void SetResult() => m_Future.Success();

    public void SetException(Exception exception) => m_Future.Fail(exception);

    /// <summary>
    /// Empty because the builder keeps no state machine: `Continue` captures it in the callback
    /// instead.
    /// </summary>
    public void SetStateMachine(IAsyncStateMachine stateMachine) { }

    public void Start<TStateMachine>(ref TStateMachine stateMachine)
        where TStateMachine : IAsyncStateMachine => stateMachine.MoveNext();

    public void AwaitOnCompleted<TAwaiter, TStateMachine>(ref TAwaiter awaiter, ref TStateMachine stateMachine)
        where TAwaiter : INotifyCompletion
        where TStateMachine : IAsyncStateMachine
    {
        // Reached only when the awaiter isn't complete yet. If the future is disposed, nothing is
        // registered and the body stays suspended.
        if (!m_Future.Disposed)
            awaiter.OnCompleted(Continue(m_Future, stateMachine));
    }

    public void AwaitUnsafeOnCompleted<TAwaiter, TStateMachine>(ref TAwaiter awaiter, ref TStateMachine stateMachine)
        where TAwaiter : ICriticalNotifyCompletion
        where TStateMachine : IAsyncStateMachine
    {
        if (!m_Future.Disposed)
            awaiter.UnsafeOnCompleted(Continue(m_Future, stateMachine));
    }

    /// <summary>
    /// Converting a struct state machine to the interface boxes it, so the callback resumes a copy.
    /// The generated code saves its position and awaiter before it gets here, so the copy can go on
    /// from there.
    /// </summary>
    static Action Continue(Future future, IAsyncStateMachine method) =>
        () =>
        {
            // Asked again because the future may be disposed between registration and this call.
            if (!future.Disposed)
                method.MoveNext();
        };
}

/// <summary>
/// Works as the builder above, but `SetResult` also carries the returned value into the future.
/// </summary>
public readonly struct AsyncIFutureMethodBuilder<T>
{
    readonly Future<T> m_Future;

    AsyncIFutureMethodBuilder(Future<T> future) => m_Future = future;

    public static AsyncIFutureMethodBuilder<T> Create() => new(new Future<T>());

    public IFuture<T> Task => m_Future;

    public void SetResult(T result) => m_Future.Success(result);

    public void SetException(Exception exception) => m_Future.Fail(exception);

    public void SetStateMachine(IAsyncStateMachine stateMachine) { }

    public void Start<TStateMachine>(ref TStateMachine stateMachine)
        where TStateMachine : IAsyncStateMachine => stateMachine.MoveNext();

    public void AwaitOnCompleted<TAwaiter, TStateMachine>(ref TAwaiter awaiter, ref TStateMachine stateMachine)
        where TAwaiter : INotifyCompletion
        where TStateMachine : IAsyncStateMachine
    {
        if (!m_Future.Disposed)
            awaiter.OnCompleted(Continue(m_Future, stateMachine));
    }

    public void AwaitUnsafeOnCompleted<TAwaiter, TStateMachine>(ref TAwaiter awaiter, ref TStateMachine stateMachine)
        where TAwaiter : ICriticalNotifyCompletion
        where TStateMachine : IAsyncStateMachine
    {
        if (!m_Future.Disposed)
            awaiter.UnsafeOnCompleted(Continue(m_Future, stateMachine));
    }

    static Action Continue(Future<T> future, IAsyncStateMachine method) =>
        () =>
        {
            if (!future.Disposed)
                method.MoveNext();
        };
}
