using System.Collections;
using Brevant.Assets;
using Quorix;
using Quorix.AssetBundles;
using Quorix.FileDownload;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>
/// A load that begins when somebody first looks at it. It asks the player and tries again when that may help; in the end the game itself says what failed,
/// unless the caller takes that over with `ManualHandling`. Its bundle stays loaded as long as its owners live; without any it goes once nobody holds the result.
/// Tasks can yield it to wait. Main thread only.
/// </summary>
public abstract class LoadingContext<T>(string bundleName, string assetName, LoadingContextConfig config)
    : ILoadingContext,
        IDisposable,
        IEnumerator,
        IWait
{
    const int s_RetryMaxCount = 3;
    const int s_AutoRetryMaxCount = 3;

    readonly Action<ILoadingContext, Exception>? m_OnError = config.OnError;
    readonly Action<ILoadingContext, Exception, Action<bool>>? m_OnRetry = config.OnRetry;
    readonly Action<Action>? m_OnAutoRetry = config.OnAutoRetry;
    readonly Future<T> m_Success = new();
    LinkedList<Future<T>>? m_ManualHandling;
    IFuture<T>? m_Loading;
    Holder? m_Holder;
    IHolderUnloader? m_Unloader;
    int m_RequestCount;
    int m_AutoRetryCount;
    bool m_Error;
    bool m_IgnoreError;
    bool m_Disposed;
    bool m_IsManualHandling;
    bool m_Invoke;

    public string BundleName { get; } = bundleName;
    public string AssetName { get; } = assetName;
    public bool IsScheduleUnload => m_Unloader is not null;

    /// <summary>True once the context has released its bundle.</summary>
    public bool IsUnloaded { get; private set; }
    public bool KeepWaiting => MoveNext();
    public object? Current => null;

    /// <summary>Null until it is loaded.</summary>
    public T Value
    {
        get
        {
            Invoke();
            return m_Success.Value;
        }
    }

    /// <summary>Returns a future that never fails: errors go to the game's own handling.</summary>
    public IFuture<T> ToFuture()
    {
        Invoke();
        return m_Success.Protected();
    }

    public IFuture<T> ObserveSuccess(Action<T> onLoad) => ToFuture().ObserveSuccess(onLoad);

    public IFuture<T> Observe(Action<T> onLoad) => ObserveSuccess(onLoad);

    /// <summary>Only logs failures, after some silent retries. Call it before the first use.</summary>
    public void IgnoreError() => m_IgnoreError = true;

    /// <summary>Fails without asking the player to retry. Call it before the first use.</summary>
    public void DisableRetry() => m_RequestCount = s_RetryMaxCount;

    /// <summary>The future fails for the caller, and the player sees no final alert.</summary>
    public IFuture<T> ManualHandling()
    {
        m_IsManualHandling = true;
        Invoke();
        var future = new Future<T>();
        if (m_Loading is { Completed: true } loading)
        {
            if (loading.Succeeded)
                future.Success(loading.Value);
            else
                future.Fail(loading.Error);
            return future;
        }
        (m_ManualHandling ??= []).AddLast(future);
        m_Loading?.ObserveSuccess(future.Success);
        return future;
    }

    /// <summary>Keeps the bundle loaded as long as the owner lives.</summary>
    public LoadingContext<T> AddOwner(object? owner)
    {
        AddUnloader(new OwnerUnloader(owner));
        return this;
    }

    /// <summary>Keeps the bundle loaded until the handle is disposed.</summary>
    public IDisposable UnloadHandle()
    {
        var unloader = new HandleUnloader();
        AddUnloader(unloader);
        return unloader.CreateHandle();
    }

    public void TryUnload()
    {
        if (m_Unloader is null || m_Holder is null)
            return;
        IsUnloaded = true;
        m_Holder.Release(unloadAll: true);
        m_Holder = null;
    }

    public bool CheckRelease()
    {
        if (m_Disposed || m_Unloader is null)
        {
            m_Holder = null;
            return true;
        }
        if (m_Error)
            return true;
        for (var unloader = m_Unloader; unloader is not null; unloader = unloader.Next)
            if (!unloader.CheckRelease())
                return false;
        return true;
    }

    public bool MoveNext()
    {
        Invoke();
        return !m_Success.Completed;
    }

    public void Reset() { }

    public void Dispose()
    {
        if (m_Disposed)
            return;
        m_Disposed = true;
        TryUnload();
        m_Loading?.Dispose();
        m_Loading = null;
        m_Success.Dispose();
        foreach (var future in m_ManualHandling ?? [])
            future.Dispose();
        m_ManualHandling = null;
    }

    /// <summary>Loads the asset from the bundle, once that has loaded.</summary>
    protected abstract IFuture<T> Request(IFuture<Holder> holder);

    void Invoke()
    {
        if (m_Invoke)
            return;
        m_Invoke = true;
        StartRequest();
    }

    IFuture<T> Request()
    {
        IFuture<Holder> holder = AssetBundleLoader.Load(
            AppAssetBundleLoader.GetBundlePath(BundleName),
            Priority.Normal
        );
        holder.ObserveSuccess(Keep);
        return Request(holder.Protected());
    }

    void Keep(Holder holder)
    {
        if (m_Unloader is null)
            return;
        m_Holder = holder;
        if (m_Disposed)
            TryUnload();
    }

    void StartRequest()
    {
        if (m_Disposed)
            return;
        if (!AssetBundleLoader.Initialized)
        {
            // The game begins anew, and what was loaded last asks for more: that is cancelled like all else.
            OnFailed(new AbortLoadingException(BundleName));
            return;
        }
        m_RequestCount++;
        var loading = m_Loading = Request();
        foreach (var future in m_ManualHandling ?? [])
            loading.ObserveSuccess(future.Success);
        loading.Observe(
            (value, error) =>
            {
                if (error is null)
                    m_Success.Success(value);
                else
                    OnFailed(error);
            }
        );
    }

    void OnFailed(Exception error)
    {
        var isRetryable = error is AssetBundleLoaderException { IsRetryable: true };
        if (isRetryable && m_IgnoreError && m_OnAutoRetry is not null && m_AutoRetryCount <= s_AutoRetryMaxCount)
        {
            m_AutoRetryCount++;
            m_OnAutoRetry(StartRequest);
            return;
        }
        m_AutoRetryCount = 0;
        if (!isRetryable || m_IgnoreError || m_RequestCount > s_RetryMaxCount)
        {
            ObserveFail(error);
            return;
        }
        m_OnRetry?.Invoke(this, error, retry =>
        {
            if (retry)
                StartRequest();
            else
                ObserveFail(error);
        });
    }

    void ObserveFail(Exception error)
    {
        m_Error = true;
        if (!AssetBundleLoaderException.IsIgnorable(error))
            CommonLog.Asset.Error("load error: {0} {1} , {2}", BundleName, AssetName, error);
        if (m_IgnoreError)
            return;
        if (!m_IsManualHandling)
        {
            m_OnError?.Invoke(this, error);
            return;
        }
        foreach (var future in m_ManualHandling ?? [])
            future.Fail(error);
    }

    void AddUnloader(IHolderUnloader unloader)
    {
        unloader.Next = m_Unloader;
        m_Unloader = unloader;
    }
}

public sealed class AssetLoadingContext<T>(string path, string assetName, LoadingContextConfig config)
    : LoadingContext<T>(path, assetName, config)
{
    protected override IFuture<T> Request(IFuture<Holder> holder) =>
        holder.Concat(bundle => (IFuture<T>)bundle.LoadAssetAsync<T>(AssetName.ToLowerInvariant())).Expand();
}

/// <summary>The whole bundle, as a handle on it.</summary>
public sealed class BundleLoadingContext(string path, string assetName, LoadingContextConfig config)
    : LoadingContext<Holder>(path, assetName, config)
{
    protected override IFuture<Holder> Request(IFuture<Holder> holder) => holder;
}

/// <summary>An engine scene, beside those that are open.</summary>
public sealed class SceneLoadingContext(string path, string sceneName, LoadingContextConfig config)
    : LoadingContext<bool>(path, sceneName, config)
{
    protected override IFuture<bool> Request(IFuture<Holder> holder) =>
        holder.Concat(bundle => (IFuture<bool>)bundle.LoadSceneAsync(AssetName, true)).Expand();
}
