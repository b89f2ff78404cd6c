using System.Collections;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>Futures for tasks, for loads, and as events of the scenes: the event's value is an enum member or a name.</summary>
public static class FutureExtensions
{
    /// <summary>A task can yield it.</summary>
    public static IWait Wait(this IFuture self) => self.WaitForCompletion();

    public static IEnumerator Wait<T>(this IFuture<T> self, Action<T, Exception?> callback) =>
        self.ObserveAndWait(callback);

    /// <summary>Fails when nothing of that kind was there.</summary>
    public static IFuture<T> ToFuture<T>(this Pending<T> self)
        where T : class
    {
        var future = new Future<T>();
        self.Done += loaded =>
        {
            if (loaded.Result is { } asset)
                future.Success(asset);
            else
                future.Fail(new InvalidOperationException("load fail"));
        };
        return future;
    }

    /// <summary>Sends the event with the result.</summary>
    public static IFuture<T> EventSuccess<T>(this IFuture<T> self, object eventValue) =>
        self.ObserveSuccess(value => GameSceneManager.I?.Dispatch(eventValue, value));

    /// <summary>Sends the event with the error.</summary>
    public static void EventFail<T>(this IFuture<T> self, object eventValue) =>
        self.Observe(
            (_, error) =>
            {
                if (error is not null)
                    GameSceneManager.I?.Dispatch(eventValue, error);
            }
        );

    /// <summary>Sends the event with the future itself, however it ended.</summary>
    public static void EventComplete<T>(this IFuture<T> self, object eventValue) =>
        self.Observe((_, _) => GameSceneManager.I?.Dispatch(eventValue, self));
}
