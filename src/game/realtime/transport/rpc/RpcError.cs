namespace Quorix.Vantu.Rpc;

/// Thrown when an awaited request has failed.
public class RpcError(string message, Exception? inner = null) : Exception(message, inner)
{
    public short Command { get; init; }
    public short RequestId { get; init; }
    public Status Status { get; init; }

    /// The server's own words, if it had any.
    public string ResponseMessage { get; init; } = "";
    public bool IsAbort => this is RpcAbortError;
}

/// The request wasn't refused: it could no longer be answered.
public class RpcAbortError(string message, Exception? inner = null) : RpcError(message, inner);
