using System.Runtime.CompilerServices;
using Quorix.FutureEx;

namespace Quorix;

/// <summary>
/// The result of work that finishes later: it completes once, with success or an error, and then tells its observers in their order.
/// Methods that return one may be `async`, and can await others.
/// </summary>
[AsyncMethodBuilder(typeof(AsyncIFutureMethodBuilder))]
public interface IFuture
{
    bool Succeeded { get; }

    /// <summary>True also when the future was disposed.</summary>
    bool Completed { get; }
    bool Failed { get; }
    Exception? Error { get; }

    /// <summary>Ignored when it is complete already.</summary>
    void Fail(Exception? ex);
    void Observe(Action<Exception?> callback);
}

[AsyncMethodBuilder(typeof(AsyncIFutureMethodBuilder<>))]
public interface IFuture<T> : IFuture
{
    /// <summary>The default value until it has succeeded.</summary>
    T Value { get; }
    void Observe(Action<T, Exception?> callback);

    /// <summary>Ignored when it is complete already.</summary>
    void Success(T value);
}
