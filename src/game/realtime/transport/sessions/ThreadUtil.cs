namespace Quorix.Vantu;

static class ThreadUtil
{
    /// <summary>Waits for a thread whose socket and queue are closed already, and forgets it.</summary>
    public static void SafeAbort(ref Thread? thread)
    {
        var ending = Interlocked.Exchange(ref thread, null);
        if (ending is null || ending == Thread.CurrentThread)
            return;
        if (!ending.Join(Constants.ThreadStopWaitTimeout))
            VantuLog.Log.Error("{0} goes on after its session was closed", ending.Name);
    }
}
