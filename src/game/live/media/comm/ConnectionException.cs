/*
 * Gives each cause of a lost live an error code and two hints for what comes next: whether to join
 * again and whether to go on from the CDN. The base class sets the defaults, and the sealed
 * classes override what differs for them.
 */
namespace Quorix.Pelloma;

/// <summary>Thrown when a live is interrupted. The player sees the code.</summary>
public abstract class ConnectionException(string? message) : Exception(message)
{
    public abstract int ErrorCode { get; }
    /// <summary>
    /// Start of a range of codes for classes with several causes; 0 where ErrorCode stands alone.
    /// </summary>
    public virtual int BaseErrorCode => 0;

    /// <summary>Joining again may help.</summary>
    public abstract bool Rejoinable { get; }

    /// <summary>The live goes on from its files.</summary>
    public virtual bool FallbackCDN => false;
    public virtual string? DebugInfo => null;
}

public sealed class AlreadyDestroyedException(string message) : ConnectionException(message)
{
    public override int ErrorCode => (int)Brevant.ErrorCode.LIVE_CONNECTION_ALREADY_DESTROYED;
    public override bool Rejoinable => false;
}

public sealed class ReceiveNoMessageTimeoutException(string message) : ConnectionException(message)
{
    public override int ErrorCode => (int)Brevant.ErrorCode.LIVE_RECEIVE_NO_MESSAGE_TIMEOUT;
    public override bool Rejoinable => false;
}

public sealed class FallbackException(FallbackException.Type type) : ConnectionException($"fallback error {type}")
{
    public enum Type
    {
        AudioBuffering = 1,
    }

    public override int BaseErrorCode => (int)Brevant.ErrorCode.LIVE_FALLBACK_CDN;
    /// <summary>
    /// AudioBuffering is 1, so its code is LIVE_FALLBACK_CDN + 1, distinct from the base code
    /// itself.
    /// </summary>
    public override int ErrorCode => BaseErrorCode + (int)type;
    public override bool Rejoinable => true;
    public override bool FallbackCDN => true;
}
