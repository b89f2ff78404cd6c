namespace Quorix.FutureEx;

/// For a task that has nothing to wait for.
public sealed class DontWait : IWait
{
    public static readonly DontWait Instance = new();
    public bool KeepWaiting => false;
}
