/*
 * Report a failed connect and a lost service as exceptions whose error code is a base number plus
 * the reason's enum value.
 */
namespace Quorix.Pelloma;

/// <summary>The live sync service can't be reached, or the live isn't there.</summary>
public sealed class DorneConnectException(DorneConnectException.FailReason reason, string? message = null)
    : ConnectionException(message ?? $"dorne connect fail {reason}")
{
    public const int DorneConnectErrorCode = 401000;

    /// <summary>
    /// The values become part of the error codes, so renumbering them changes the codes that are
    /// reported.
    /// </summary>
    public enum FailReason
    {
        Unknown = 0,
        InvaldArgument = 1,
        CreateConection = 2,
        Timeout = 3,
        CdnEndState = 4,
        NotFoundPlaylist = 5,
    }

    public FailReason Reason => reason;
    /// <summary>
    /// Timeout, for example, gives 401000 + 3 = 401003.
    /// </summary>
    public override int ErrorCode => DorneConnectErrorCode + (int)reason;
    public override bool Rejoinable => true;
}

/// <summary>The live sync service was lost.</summary>
public sealed class DorneDisconnectedException(Dorne.DisconnectReason reason)
    : ConnectionException($"dorne disconnected {reason}")
{
    public const int DorneDisconnectedErrorCode = 402000;

    public Dorne.DisconnectReason Reason => reason;
    /// <summary>
    /// RelayTimeout, for example, gives 402000 + 2 = 402002.
    /// </summary>
    public override int ErrorCode => DorneDisconnectedErrorCode + (int)reason;
    public override bool Rejoinable => true;
}
