/*
 * Serves requests for asset bundles, known by the version that a name has in the manifest. A
 * request gets a handle on a loaded bundle at once, joins a load that is under way, or starts a
 * new one. In each frame OnLateFrame applies hot reloads, unloads released versions and drives the
 * BundleHolderManager, which loads the files. The BundleEnvironment decides on addresses and on
 * how assets and scenes are read. Releases may come from other threads, so they just fill a list
 * that the next frame works off. Abort ends this cycle.
 */
using System.Collections;
using Quorix.FileDownload;

namespace Quorix.AssetBundles;

/// <summary>The loader behind `AssetBundleLoader`. It knows bundles by their versions: two names with one version are one bundle.</summary>
public sealed partial class AssetBundleLoaderImpl : Component
{
    readonly Dictionary<string, HolderRoot> m_LoadedAssetBundles = new(512);
    readonly Dictionary<string, RequestInfo> m_ScheduledToLoad = new(512);
    /// <summary>
    /// Versions whose last handle is gone, kept until the next frame. Guarded by m_LockRoot.
    /// </summary>
    readonly List<string> m_UnloadList = new(64);
    readonly Lock m_LockRoot = new();
    BundleHolderManager m_HolderManager = null!;
    RetryController m_Retry = null!;
    bool m_Aborted;

    public AssetBundleLoaderConfig Config { get; private set; } = null!;
    public BundleEnvironment Environment { get; private set; } = null!;
    public FileDownloader Downloader { get; private set; } = null!;
    public IReadOnlyDictionary<string, HolderRoot> LoadedAssetBundles => m_LoadedAssetBundles;
    public int TotalLoadCount { get; private set; }
    public int TotalUnloadCount { get; private set; }
    public bool ForceSync { get; set; }

    public static AssetBundleLoaderImpl Create(AssetBundleLoaderConfig config)
    {
        // Comes first because an unsupported type throws here, while there is no scene object yet
        // that would be left behind.
        var environment = CreateEnvironment(config.BundleEnvironmentType);
        var sceneObject = new SceneObject("AssetBundleLoader");
        sceneObject.KeepAcrossScenes();
        var loader = sceneObject.Add<AssetBundleLoaderImpl>();
        loader.Config = config;
        loader.Environment = environment;
        loader.Downloader = new FileDownloader(config.FileDownloaderConfig);
        loader.m_HolderManager = new BundleHolderManager(loader, config.Concurrency);
        loader.m_Retry = new RetryController(loader, config.Retry);
        return loader;
    }

    public static BundleEnvironment CreateEnvironment(BundleEnvironmentType type) =>
        type switch
        {
            BundleEnvironmentType.Network => new NetworkBundleEnvironment(),
            BundleEnvironmentType.StreamingAssets => new StreamingAssetBundleEnvironment(),
            _ => throw new InvalidOperationException($"bundles can't be loaded from {type}"),
        };

    public BundleLoading LoadBundle(string name, Priority priority) => LoadImpl(false, name, priority, 0);

    public BundleLoading LoadImpl(bool isManifest, string assetBundleName, Priority priority, int autoRetryCount)
    {
        var result = new BundleLoading();
        var ending = isManifest ? Config.ManifestExt : Config.BundleExt;
        // Appends the extension just where it is missing: if it is ".ab", both "ui" and "ui.ab"
        // become "ui.ab".
        var name = assetBundleName.EndsWith(ending, StringComparison.Ordinal)
            ? assetBundleName
            : assetBundleName + ending;
        // Comes before the manifest check, so an environment that answers here needs no manifest
        // for the bundle.
        if (Environment.RequestEmptyHolder(name) is { } holder)
        {
            result.Success(holder);
            return result;
        }
        // Without a manifest there is no version to use as the key below. The manifest's own
        // request passes, as its version comes from m_CurrentManifestVersion.
        if (m_Manifest is null && !isManifest)
        {
            AssetBundleLoader.Log.Error("Manifest is null but you are requesting new AssetBundle : {0}", name);
            result.Fail(new NoManifestException(name));
            return result;
        }
        var hash = isManifest ? m_CurrentManifestVersion : GetAssetBundleVersion(name);
        // A bundle found here may have no handles left and be listed for unloading. The new handle
        // raises its count, and UnloadReleased then passes it over.
        if (m_LoadedAssetBundles.TryGetValue(hash, out var root))
        {
            // Holds the bundle until its observers have run, so that none of them releases the last handle.
            root.AddRef();
            result.Success(root.Duplicate());
            root.Release(false, false, false);
        }
        else if (m_ScheduledToLoad.TryGetValue(hash, out var request))
        {
            // One load serves both callers. A smaller priority value is more urgent, so a request
            // at 2 is raised by a caller with 1 and left alone by one with 3.
            request.Join(result);
            if (priority < request.Priority)
                ChangePriority(name, hash, priority);
        }
        else
            StartNewRequest(isManifest, name, hash, priority, result, autoRetryCount);
        return result;
    }

    public string CreateUrl(string path, string hash) =>
        Config.CustomUrlCreator?.Invoke(path, hash) ?? Environment.CreateUrl(this, path, hash);

    /// <summary>Returns whether the bundle is cached, in its present version when none is given.</summary>
    public bool IsCached(string assetbundleName, string hashString = "") =>
        !Environment.RequireManifest()
        || Downloader.CheckCacheFileVersion(
            assetbundleName,
            hashString == "" ? GetAssetBundleVersion(assetbundleName) : hashString
        );

    public void DeleteCache(string name) => Downloader.DeleteCacheFile(name);

    public void RemoveCache() => Downloader.RemoveCache();

    public object? LoadAsset(Bundle? bundle, string bundleName, string assetName, Type type) =>
        Environment.LoadAsset(this, bundle, bundleName, assetName, type);

    /// <summary>
    /// With ForceSync the asset is read within this call and the loading is made from the result;
    /// otherwise the loading returned may still be open.
    /// </summary>
    public AssetLoading<object?> LoadAssetAsync(Bundle? bundle, string bundleName, string assetName, Type type) =>
        ForceSync
            ? new AssetLoading<object?>(LoadAsset(bundle, bundleName, assetName, type))
            : Environment.LoadAssetAsync(this, bundle, bundleName, assetName, type);

    public bool LoadScene(Bundle? bundle, string bundleName, string sceneName, bool additive) =>
        Environment.LoadScene(this, bundle, bundleName, sceneName, additive);

    /// <summary>Succeeds when the scene is there: that takes a frame even while all else loads at once.</summary>
    public AssetLoading<bool> LoadSceneAsync(Bundle? bundle, string bundleName, string sceneName, bool additive) =>
        Environment.LoadSceneAsync(this, bundle, bundleName, sceneName, additive);

    public int GetNumberOfProcessings() => m_HolderManager.NumOfProcessings;

    public int GetNumberOfDownloads(bool includeSchedules) => m_HolderManager.GetNumberOfDownloads(includeSchedules);

    public bool ScheduleRetry(AssetBundleLoaderException exception, RequestInfo info) =>
        m_Retry.ScheduleRetry(exception, info);

    /// <summary>Called when the version's last handle is gone. The next pass unloads it, unless it was requested again. Any thread may call.</summary>
    public void Release(string hash)
    {
        // After an abort no pass would work off the list.
        if (m_Aborted)
            return;
        lock (m_LockRoot)
            m_UnloadList.Add(hash);
    }

    /// <summary>Fails all that waits, ends what runs and unloads everything; the loader is gone when the result is there.</summary>
    public IFuture<bool> Abort(bool unloadAll)
    {
        m_Aborted = true;
        var result = new Future<bool>();
        Run(DoAbort(unloadAll, result));
        return result;
    }

    protected override void OnLateFrame()
    {
        if (m_Aborted)
            return;
        // The order matters: Update ends by unloading released files, so those whose last handles
        // go in the two steps before it are unloaded in the same frame.
        HotReloadChanged();
        UnloadReleased();
        m_HolderManager.Update();
    }

    IEnumerator DoAbort(bool unloadAll, Future<bool> result)
    {
        Downloader.Abort();
        // Works on a copy and empties the dictionary first, because TriggerError calls back into
        // the loader while the loop runs.
        RequestInfo[] waiting = [.. m_ScheduledToLoad.Values];
        m_ScheduledToLoad.Clear();
        foreach (var request in waiting)
            request.TriggerError(new AbortLoadingException(request.Name));
        yield return m_HolderManager.Abort();

        m_LoadedAssetBundles.Clear();
        var roots = m_HolderManager.GetAllHolders();
        m_HolderManager.Clear();
        // Unloads without regard to handles: whoever still holds one finds no Bundle in its root
        // afterwards.
        foreach (var root in roots)
            root.Unload(unloadAll);
        lock (m_LockRoot)
            m_UnloadList.Clear();
        Object.Destroy();
        result.Success(true);
    }

    void HotReloadChanged()
    {
        if (!BundleRequestProxyHolder.IsAvailable)
            return;
        foreach (var changed in BundleRequestProxyHolder.Proxy!.GetDirtyBundles())
        {
            var name = changed.EndsWith(Config.BundleExt, StringComparison.Ordinal)
                ? changed
                : changed + Config.BundleExt;
            // The dictionary is keyed by version, so the name has to be searched for. A changed
            // bundle that isn't loaded is skipped.
            m_LoadedAssetBundles.Values.FirstOrDefault(root => root.Name == name)?.HotReload(name);
        }
    }

    void UnloadReleased()
    {
        lock (m_LockRoot)
        {
            foreach (var hash in m_UnloadList)
            {
                // A count of 1 or more means that the version was requested again, so it stays. A
                // version released, taken up and released again before this pass is listed twice;
                // root is null the second time.
                if (m_LoadedAssetBundles.TryGetValue(hash, out var root) && root.RefCount() >= 1)
                    continue;
                root?.Clear();
                m_LoadedAssetBundles.Remove(hash);
                TotalUnloadCount++;
            }
            m_UnloadList.Clear();
        }
    }
}
