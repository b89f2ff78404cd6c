using System.Collections;

namespace Quorix;

/// <summary>Runs the time-outs of futures, on a scene object of its own that outlives scene changes.</summary>
public sealed class FutureManager : Component
{
    public static FutureManager? I { get; private set; }

    /// <summary>What every time-out fails its future with; recognise it by its type.</summary>
    public static Exception Error { get; } = new TimeoutException();

    /// <summary>Fails the future after so much game time, unless it is complete by then. The work behind it goes on.</summary>
    public static void Timeout(IFuture future, float seconds)
    {
        if (!I.Exists())
            I = new SceneObject("FutureManager").Add<FutureManager>();
        I.Run(DoTimeout(future, seconds));
    }

    protected override void OnCreated() => Object.KeepAcrossScenes();

    static IEnumerator DoTimeout(IFuture future, float seconds)
    {
        yield return WaitFor.Seconds(seconds);
        future.Fail(Error);
    }

    public sealed class TimeoutException : Exception;
}
