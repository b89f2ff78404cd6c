/*
 * Turns failures of a room into GameSyncExceptions that carry a numeric ErrorCode. TryWrap chooses
 * the wrapper for an error of the relay connection or of a call and keeps the original as the
 * inner exception, while GeneralVantuSyncException stands for what the room's client finds out
 * itself, such as a timeout.
 */
using System.Diagnostics.CodeAnalysis;
using Brevant.Realtime;
using Quorix.Vantu;
using Quorix.Vantu.Rpc;

namespace Brevant.Vantu;

/// <summary>A failure of a room.</summary>
public abstract class VantuSyncException(string message, Exception? inner = null) : GameSyncException(message, inner)
{
    /// <summary>Returns false for errors that don't come from a room or its connection.</summary>
    public static bool TryWrap(Exception? error, [NotNullWhen(true)] out GameSyncException? result)
    {
        // A GameSyncException passes unchanged, so nothing is wrapped twice. Null falls to the
        // last case and gives false.
        result = error switch
        {
            GameSyncException known => known,
            VantuException transport => new VantuClientException(transport),
            RpcError refused => new VantuRpcException(refused),
            _ => null,
        };
        return result is not null;
    }
}

public sealed class GeneralVantuSyncException(GeneralVantuSyncException.Type type)
    : VantuSyncException($"sync vantu error {type}")
{
    /// <summary>
    /// The values become part of the error code, so renumbering them changes what is reported.
    /// </summary>
    public enum Type
    {
        Timeout = 1,
        SessionNotFound = 2,
        EmptyErrorDisconnect = 3,
        SocketDisconnect = 4,
        HostDisconnect = 5,
    }

    /// <summary>
    /// Timeout gives 500001, for instance, and SocketDisconnect 500004.
    /// </summary>
    public override int ErrorCode => BaseErrorCode + (int)type;
    public override int BaseErrorCode => 500000;
}

/// <summary>The connection to a relay failed.</summary>
public sealed class VantuClientException(VantuException error) : VantuSyncException(error.Message, error)
{
    public enum Type
    {
        Unknown = 0,
        Handshake = 1,
        Disconnect = 2,
        Alert = 3,
        Heartbeat = 4,
    }

    readonly Type m_Type = error switch
    {
        VantuHandshakeException => Type.Handshake,
        VantuDisconnectException => Type.Disconnect,
        VantuAlertException => Type.Alert,
        VantuHeartbeatTimeoutException => Type.Heartbeat,
        _ => Type.Unknown,
    };

    /// <summary>
    /// A heartbeat timeout gives 502000 + 4 = 502004 on the unreliable protocol and 501004
    /// otherwise.
    /// </summary>
    public override int ErrorCode => BaseErrorCode + (int)m_Type;
    public override int BaseErrorCode { get; } = error.Protocol == Protocol.Unreliable ? 502000 : 501000;
}

/// <summary>The relay refused a request, or didn't answer it.</summary>
public sealed class VantuRpcException(RpcError error) : VantuSyncException(error.Message, error)
{
    public override int ErrorCode { get; } = 500000 + (short)error.Status;
    public override int BaseErrorCode => 503000;
}
