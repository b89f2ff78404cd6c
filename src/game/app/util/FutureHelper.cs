using Quorix;

namespace Brevant;

public static class FutureHelper
{
    public static IFuture<T> Success<T>(T ret)
    {
        var future = new Future<T>();
        future.Success(ret);
        return future;
    }

    /// <summary>A new one each time, already succeeded.</summary>
    public static IFuture<bool> Successed => Success(true);

    /// <summary>Succeeds when all have, at once when there are none; fails with the first error.</summary>
    public static IFuture<bool> Combine(IEnumerable<IFuture> futures)
    {
        var result = new Future<bool>();
        var left = 1;
        void Finish(Exception? error)
        {
            if (error is not null)
                result.Fail(error);
            else if (--left == 0)
                result.Success(true);
        }
        foreach (var future in futures)
        {
            left++;
            future.Observe(Finish);
        }
        Finish(null);
        return result;
    }

    /// <summary>What all of them load, in their order. One that never arrives keeps it waiting.</summary>
    public static IFuture<T[]> Combine<T>(IEnumerable<LoadingContext<T>> contexts) =>
        Future.Combine(contexts.Select(context => context.ToFuture()));
}
