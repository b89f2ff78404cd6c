using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// Ends of futures as events of the scenes: the event's value is an enum member or a name.
public static class FutureExtensions
{
    /// With the result.
    public static IFuture<T> EventSuccess<T>(this IFuture<T> self, object eventValue) => self.ObserveSuccess(value => GameSceneManager.I?.Dispatch(eventValue, value));

    /// With the error.
    public static void EventFail<T>(this IFuture<T> self, object eventValue) => self.Observe((_, error) =>
    {
        if (error != null) GameSceneManager.I?.Dispatch(eventValue, error);
    });

    /// With the future itself, however it ended.
    public static void EventComplete<T>(this IFuture<T> self, object eventValue) => self.Observe((_, _) => GameSceneManager.I?.Dispatch(eventValue, self));
}
