namespace Quorix.FutureEx;

/// <summary>A wait that is over at once.</summary>
public sealed class DontWait : IWait
{
    public static readonly DontWait Instance = new();
    public bool KeepWaiting => false;
}
