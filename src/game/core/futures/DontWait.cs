namespace Quorix.FutureEx;

/// A wait that is over at once.
public sealed class DontWait : IWait
{
    public static readonly DontWait Instance = new();
    public bool KeepWaiting => false;
}
