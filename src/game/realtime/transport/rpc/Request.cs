/*
 * Represents one call as its own awaiter, without a `Task`. The RPC client ages it with `Advance`
 * and ends it with `Success` or `Fail`; both lead to `Complete`, which stores the outcome and then
 * runs the continuations. `Request<T>` turns that outcome into a response or an exception in
 * `GetResult`. Nothing here locks, so awaiting a request and ending it must not race on different
 * threads.
 */
using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;
using Quorix.Vantu.Serialization;

namespace Quorix.Vantu.Rpc;

/// <summary>A call that waits for its response, or has ended. It ends once; what awaits it goes on inside the call that ends it.</summary>
public abstract class Request(short serviceId, short command, short requestId, TimeSpan timeout) : INotifyCompletion
{
    public short ServiceId { get; } = serviceId;
    public short Command { get; } = command;
    public short RequestId { get; } = requestId;
    public Status Status { get; private set; }
    public RpcError? Error { get; private set; }
    public bool IsCompleted { get; private set; }
    /// <summary>
    /// Compared with the whole time waited so far, so a change counts from the start of the wait:
    /// after 8 s, lowering it to 5 s makes the next `Advance` return true.
    /// </summary>
    public TimeSpan Timeout { get; set; } = timeout;

    protected ArraySegment<byte> Payload { get; private set; }

    TimeSpan m_Timer;
    Action? m_Complete;

    public void OnCompleted(Action continuation)
    {
        // `Complete` runs the stored continuations just once, so one that comes afterwards has to
        // run here or it never would.
        if (IsCompleted)
            continuation();
        else
            m_Complete += continuation;
    }

    /// <summary>True once it has waited for longer than `Timeout`.</summary>
    internal bool Advance(TimeSpan delta) => (m_Timer += delta) > Timeout;

    internal void Success(ArraySegment<byte> payload, Status status) => Complete(payload, status, null);

    internal void Fail(RpcError error) => Complete(default, error.Status, error);

    internal void Fail(string message, Status status, bool abort, Exception? inner = null) =>
        Fail(
            abort
                ? new RpcAbortError(message, inner)
                {
                    Command = Command,
                    RequestId = RequestId,
                    Status = status,
                }
                : new RpcError(message, inner)
                {
                    Command = Command,
                    RequestId = RequestId,
                    Status = status,
                }
        );

    void Complete(ArraySegment<byte> payload, Status status, RpcError? error)
    {
        if (IsCompleted)
            return;
        Payload = payload;
        Status = status;
        Error = error;
        IsCompleted = true;
        // The outcome is already in place, because a continuation calls `GetResult` at once.
        var complete = m_Complete;
        m_Complete = null;
        complete?.Invoke();
    }
}

/// <summary>Awaiting it gives the response, or throws an `RpcError`.</summary>
public sealed class Request<T>(short serviceId, short command, short requestId, TimeSpan timeout)
    : Request(serviceId, command, requestId, timeout)
    where T : IMessage, new()
{
    public Request<T> GetAwaiter() => this;

    public T GetResult()
    {
        if (Error is not null)
            ExceptionDispatchInfo.Throw(Error);
        var response = new T();
        // Unpacking waits until here, so an exception from it reaches the awaiting code, and each
        // call builds a new response.
        Packer.Unpack(response, Payload.Array!, Payload.Offset, Payload.Count);
        return response;
    }
}
