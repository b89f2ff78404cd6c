using Brevant.Vantu;

namespace Brevant.Realtime;

/// <summary>A failure of a realtime game, with the codes that its error dialog shows.</summary>
public abstract class GameSyncException(string message, Exception? inner = null) : Exception(message, inner)
{
    public abstract int ErrorCode { get; }
    public virtual int BaseErrorCode => 0;

    /// <summary>The failure as one of a realtime game, whatever it was.</summary>
    public static GameSyncException Wrap(Exception? error)
    {
        if (VantuSyncException.TryWrap(error, out var wrapped))
            return wrapped;
        return error is null
            ? new UnknownGameSyncException("unwrap error. error not found")
            : new UnknownGameSyncException(error.Message, error);
    }
}

public class UnknownGameSyncException(string message, Exception? inner = null) : GameSyncException(message, inner)
{
    public override int ErrorCode => 500000;
}
