namespace Brevant;

/// <summary>What the resource manager sees of a load.</summary>
public interface ILoadingContext
{
    string BundleName { get; }
    string AssetName { get; }

    /// <summary>True when an unloader decides how long the bundle is needed.</summary>
    bool IsScheduleUnload { get; }
    void TryUnload();

    /// <summary>True when its bundle isn't needed any more.</summary>
    bool CheckRelease();
}

/// <summary>How loads answer to failures.</summary>
public sealed class LoadingContextConfig
{
    /// <summary>A load has failed for good.</summary>
    public Action<ILoadingContext, Exception>? OnError;

    /// <summary>Called when a load can be retried; the callback's argument says whether it is.</summary>
    public Action<ILoadingContext, Exception, Action<bool>>? OnRetry;

    /// <summary>Runs the next silent attempt later.</summary>
    public Action<Action>? OnAutoRetry;
}
