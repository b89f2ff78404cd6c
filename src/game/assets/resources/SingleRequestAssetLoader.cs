/*
 * Holds one asset load at a time and passes its outcome on through events, a status and one-time
 * futures. `Load` drops the previous context, takes a new one from `ResourceManager` and attaches
 * `Succeed` and `Fail` to its future. `m_Future` is the shared memory from which late subscribers
 * are served.
 */
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

public enum AssetLoaderStatus
{
    /// <summary>
    /// Also the state after a failure or an abort.
    /// </summary>
    None = 0,
    Loading = 1,
    Loaded = 2,
}

/// <summary>
/// For what shows one asset at a time: a new load replaces the last one, and asking for the same again does nothing.
/// Who subscribes late hears at once what has happened already.
/// </summary>
public sealed class SingleRequestAssetLoader<T>(bool ignoreError, bool disableRetry, bool manualHandling) : IDisposable
    where T : class
{
    string m_BundleName = "";
    string m_AsstName = "";
    LoadingContext<T>? m_Loading;
    IFuture<T>? m_Future;
    Action? m_ObserveLoaded;
    Action<T>? m_OnLoaded;
    Action<Exception>? m_OnFailed;
    Action? m_OnLoading;

    public AssetLoaderStatus Status { get; private set; }
    public bool IgnoreError { get; } = ignoreError;
    public bool DisableRetry { get; } = disableRetry;
    public bool ManualHandling { get; } = manualHandling;

    public event Action<T> OnLoaded
    {
        add
        {
            if (m_Future is { Succeeded: true } future)
                value(future.Value);
            m_OnLoaded += value;
        }
        remove => m_OnLoaded -= value;
    }

    public event Action<Exception> OnFailed
    {
        add
        {
            if (m_Future is { Failed: true, Error: { } error })
                value(error);
            m_OnFailed += value;
        }
        remove => m_OnFailed -= value;
    }

    public event Action OnLoading
    {
        add
        {
            if (m_Future is { Succeeded: false })
                value();
            m_OnLoading += value;
        }
        remove => m_OnLoading -= value;
    }

    public AssetLoaderStatus Load(string bundleName, string assetName, bool force = false)
    {
        // After a failure the names still match, so the same request returns `None` without
        // another try unless `force` is set.
        if (bundleName == m_BundleName && assetName == m_AsstName && !force)
            return Status;
        m_BundleName = bundleName;
        m_AsstName = assetName;
        // Cleared before the `OnLoading` handlers run, so that whoever subscribes from one of them
        // isn't served the replaced asset.
        m_Future = null;
        m_Loading?.Dispose();
        m_OnLoading?.Invoke();
        Status = AssetLoaderStatus.Loading;
        m_Loading = ResourceManager.I.Load<T>(bundleName, assetName);
        // A load begins when its context is looked at, so both switches have to be set before the
        // future is taken.
        if (IgnoreError)
            m_Loading.IgnoreError();
        if (DisableRetry)
            m_Loading.DisableRetry();
        m_Future = ManualHandling ? m_Loading.ManualHandling() : m_Loading.ToFuture();
        m_Future.ObserveSuccess(Succeed).ObserveFail(Fail);
        return Status;
    }

    /// <summary>Cancels the load. The names are kept, so that only a forced `Load` starts the same asset again.</summary>
    public void Abort()
    {
        Status = AssetLoaderStatus.None;
        m_Loading?.Dispose();
    }

    public void Dispose()
    {
        Abort();
        m_OnLoaded = null;
        m_OnLoading = null;
        m_Future = null;
    }

    /// <summary>
    /// The future completes with the next success, even if that is a later load of another asset; a
    /// failure leaves it open.
    /// </summary>
    public IFuture ObserveLoaded()
    {
        if (m_Future is { Succeeded: true } loaded)
            return ((IFuture)loaded).Protected();
        var future = new Future();
        m_ObserveLoaded += future.Success;
        return future;
    }

    void Succeed(T asset)
    {
        Status = AssetLoaderStatus.Loaded;
        m_OnLoaded?.Invoke(asset);
        // Taken out before the call, so that each waiter is told once and one added by a callback
        // isn't lost.
        var waiting = m_ObserveLoaded;
        m_ObserveLoaded = null;
        waiting?.Invoke();
    }

    void Fail(Exception error)
    {
        Status = AssetLoaderStatus.None;
        m_OnFailed?.Invoke(error);
    }
}
