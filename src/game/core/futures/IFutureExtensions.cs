using System.Collections;

namespace Quorix.FutureEx;

/// <summary>Ways to watch, chain and bound futures. What returns `self` can be chained; a disposed future calls nobody.</summary>
public static class IFutureExtensions
{
    public static IFuture ObserveSuccess(this IFuture self, Action? callback)
    {
        self.Observe(error =>
        {
            if (error is null)
                callback?.Invoke();
        });
        return self;
    }

    public static IFuture<T> ObserveSuccess<T>(this IFuture<T> self, Action<T>? callback)
    {
        self.Observe(
            (value, error) =>
            {
                if (error is null)
                    callback?.Invoke(value);
            }
        );
        return self;
    }

    public static IFuture ObserveFail(this IFuture self, Action<Exception>? callback)
    {
        self.Observe(error =>
        {
            if (error is not null)
                callback?.Invoke(error);
        });
        return self;
    }

    public static IFuture<T> ObserveFail<T>(this IFuture<T> self, Action<Exception>? callback)
    {
        self.Observe(
            (_, error) =>
            {
                if (error is not null)
                    callback?.Invoke(error);
            }
        );
        return self;
    }

    public static IFuture ObserveComplete(this IFuture self, Action? callback)
    {
        self.Observe(_ => callback?.Invoke());
        return self;
    }

    public static IFuture<T> ObserveComplete<T>(this IFuture<T> self, Action? callback)
    {
        self.Observe((_, _) => callback?.Invoke());
        return self;
    }

    /// <summary>Returns a task that waits for the future, then calls back.</summary>
    public static IEnumerator ObserveAndWait(this IFuture self, Action<Exception?> callback)
    {
        yield return self.WaitForCompletion();
        callback(self.Error);
    }

    public static IEnumerator ObserveAndWait<T>(this IFuture<T> self, Action<T, Exception?> callback)
    {
        yield return self.WaitForCompletion();
        callback(self.Value, self.Error);
    }

    /// <summary>A task can yield it.</summary>
    public static IWait WaitForCompletion(this IFuture self)
    {
        if (self.Completed)
            return DontWait.Instance;
        return self as IWait ?? WaitFor.Until(() => self.Completed);
    }

    /// <summary>Converts the value. When `func` throws, `onPartialFail` can still clean up the value. Disposing the result disposes `self`.</summary>
    public static IFuture<T2> Concat<T1, T2>(this IFuture<T1> self, Func<T1, T2> func, Action<T1>? onPartialFail = null)
    {
        var result = Future<T2>.Cascade(self);
        self.Observe(
            (value, error) =>
            {
                if (result.Disposed)
                    return;
                if (self.Failed)
                {
                    result.Fail(error);
                    return;
                }
                T2 next;
                try
                {
                    next = func(value);
                }
                catch (Exception failure)
                {
                    onPartialFail?.Invoke(value);
                    result.Fail(failure);
                    return;
                }
                result.Success(next);
            }
        );
        return result;
    }

    /// <summary>Completes with the inner future's outcome, or with the outer one's error. Disposing the result disposes the outer future only.</summary>
    public static IFuture<T> Expand<T>(this IFuture<IFuture<T>> self)
    {
        var result = Future<T>.Cascade(self);
        self.Observe(
            (inner, error) =>
            {
                if (self.Failed)
                    result.Fail(error);
                else
                    inner.Observe((value, innerError) => Complete(result, inner, value, innerError));
            }
        );
        return result;
    }

    /// <summary>A copy that one consumer can dispose without abandoning the work that others share.</summary>
    public static IFuture Protected(this IFuture self)
    {
        var copy = new Future();
        self.Observe(error =>
        {
            if (self.Succeeded)
                copy.Success();
            else
                copy.Fail(error);
        });
        return copy;
    }

    public static IFuture<T> Protected<T>(this IFuture<T> self)
    {
        var copy = new Future<T>();
        self.Observe((value, error) => Complete(copy, self, value, error));
        return copy;
    }

    /// <summary>Fails with `FutureManager.Error` after so much game time, unless it is complete by then.</summary>
    public static T Timeout<T>(this T self, float seconds)
        where T : IFuture
    {
        FutureManager.Timeout(self, seconds);
        return self;
    }

    public static void Dispose(this IFuture self) => (self as IDisposable)?.Dispose();

    static void Complete<T>(Future<T> result, IFuture source, T value, Exception? error)
    {
        if (source.Failed)
            result.Fail(error);
        else
            result.Success(value);
    }
}
