namespace Brevant;

/// What the resource manager sees of a load.
public interface ILoadingContext
{
    string BundleName { get; }
    string AssetName { get; }

    /// True when an unloader decides how long the bundle is needed.
    bool IsScheduleUnload { get; }
    void TryUnload();

    /// True when its bundle isn't needed any more.
    bool CheckRelease();
}

/// How loads answer to failures.
public sealed class LoadingContextConfig
{
    /// A load has failed for good.
    public Action<ILoadingContext, Exception>? OnError;

    /// Called when a load can be retried; the callback's argument says whether it is.
    public Action<ILoadingContext, Exception, Action<bool>>? OnRetry;

    /// Runs the next silent attempt later.
    public Action<Action>? OnAutoRetry;
}
