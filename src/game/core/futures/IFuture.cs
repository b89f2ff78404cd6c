using System.Runtime.CompilerServices;
using Quorix.FutureEx;

namespace Quorix;

/// The result of work that finishes later: it completes once, with success or an error, and then tells its observers in their order.
/// Methods that return one may be `async`, and can await others.
[AsyncMethodBuilder(typeof(AsyncIFutureMethodBuilder))]
public interface IFuture
{
    bool Succeeded { get; }

    /// True also when the future was disposed.
    bool Completed { get; }
    bool Failed { get; }
    Exception? Error { get; }

    /// Ignored when it is complete already.
    void Fail(Exception? ex);
    void Observe(Action<Exception?> callback);
}

[AsyncMethodBuilder(typeof(AsyncIFutureMethodBuilder<>))]
public interface IFuture<T> : IFuture
{
    /// The default value until it has succeeded.
    T Value { get; }
    void Observe(Action<T, Exception?> callback);

    /// Ignored when it is complete already.
    void Success(T value);
}
