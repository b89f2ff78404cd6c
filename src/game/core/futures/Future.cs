using System.Collections;

namespace Quorix;

/// <summary>A future without a value; it behaves as `Future&lt;T>` does.</summary>
public class Future : IFuture, IDisposable, IWait
{
    readonly Future<bool> m_Inner = new();

    public bool Succeeded => m_Inner.Succeeded;
    public bool Completed => m_Inner.Completed;
    public bool Failed => m_Inner.Failed;
    public bool Disposed => m_Inner.Disposed;
    public Exception? Error => m_Inner.Error;
    public bool KeepWaiting => m_Inner.KeepWaiting;

    public void Success() => m_Inner.Success(true);

    public void Fail(Exception? ex) => m_Inner.Fail(ex);

    public void Observe(Action<Exception?> callback) => m_Inner.Observe((_, error) => callback(error));

    public void Dispose() => m_Inner.Dispose();

    /// <summary>Lets a task wait until all futures are completed.</summary>
    public static IWait WaitForCompletion(params IFuture[] futures) =>
        WaitFor.Until(() => Array.TrueForAll(futures, future => future.Completed));

    /// <summary>Completes with all values in the order of the inputs, or with the first error. Disposing it disposes the inputs.</summary>
    public static Future<T[]> Combine<T>(IEnumerable<IFuture<T>> fs)
    {
        var inputs = fs.ToArray();
        return Join(Future<T[]>.Cascade(inputs), () => Array.ConvertAll(inputs, input => input.Value), inputs);
    }

    public static IFuture<CTuple<T1, T2>> Combine<T1, T2>(IFuture<T1> f1, IFuture<T2> f2) =>
        Join(Future<CTuple<T1, T2>>.Cascade(f1, f2), () => CTuple.Create(f1.Value, f2.Value), f1, f2);

    public static IFuture<CTuple<T1, T2, T3>> Combine<T1, T2, T3>(IFuture<T1> f1, IFuture<T2> f2, IFuture<T3> f3) =>
        Join(
            Future<CTuple<T1, T2, T3>>.Cascade(f1, f2, f3),
            () => CTuple.Create(f1.Value, f2.Value, f3.Value),
            f1,
            f2,
            f3
        );

    /// <summary>Runs a task that is handed the future it must complete.</summary>
    public static IFuture<T> StartCoroutine<T>(Component behaviour, Func<IFuture<T>, IEnumerator> func)
    {
        var future = new Future<T>();
        behaviour.Run(func(future));
        return future;
    }

    static Future<T> Join<T>(Future<T> joined, Func<T> result, params IFuture[] inputs)
    {
        var left = inputs.Length;
        if (left == 0)
            joined.Success(result());
        foreach (var input in inputs)
            input.Observe(error =>
            {
                if (error is not null)
                    joined.Fail(error);
                else if (--left == 0)
                    joined.Success(result());
            });
        return joined;
    }
}
