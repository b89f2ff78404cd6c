namespace Quorix.Vantu.Rpc;

/// <summary>Thrown when an awaited request has failed.</summary>
public class RpcError(string message, Exception? inner = null) : Exception(message, inner)
{
    public short Command { get; init; }
    public short RequestId { get; init; }
    public Status Status { get; init; }

    /// <summary>The server's own words, if it had any.</summary>
    public string ResponseMessage { get; init; } = "";
    public bool IsAbort => this is RpcAbortError;
}

/// <summary>The request wasn't refused: it could no longer be answered.</summary>
public class RpcAbortError(string message, Exception? inner = null) : RpcError(message, inner);
