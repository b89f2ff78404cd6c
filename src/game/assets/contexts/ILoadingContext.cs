namespace Brevant;

/// What the resource manager sees of a load.
public interface ILoadingContext
{
    string BundleName { get; }
    string AssetName { get; }

    /// Somebody says how long its bundle is needed.
    bool IsScheduleUnload { get; }
    void TryUnload();

    /// Its bundle isn't needed any more.
    bool CheckRelease();
}

/// How loads answer to failures.
public sealed class LoadingContextConfig
{
    /// A load has failed for good.
    public Action<ILoadingContext, Exception>? OnError;

    /// It may be tried again: the answer says whether.
    public Action<ILoadingContext, Exception, Action<bool>>? OnRetry;

    /// Runs the next silent attempt later.
    public Action<Action>? OnAutoRetry;
}
