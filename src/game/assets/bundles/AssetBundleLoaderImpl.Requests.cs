/*
 * Keeps the current manifest and starts bundle requests against it. `SetManifestVersion` drops the
 * old manifest and, where the environment requires one, begins to load the new one, which
 * `TakeManifest` stores unless another was selected meanwhile. `StartNewRequest` asks the holder
 * manager for a bundle and its dependencies, whose results go to one `RequestInfo`. That request
 * stays in `m_ScheduledToLoad` under its hash until `SuccessRequest` moves it to the loaded
 * bundles or `FailRequest` drops it.
 */
using Quorix.FileDownload;

namespace Quorix.AssetBundles;

// The manifest, and the requests in progress.
public sealed partial class AssetBundleLoaderImpl
{
    string m_CurrentManifestName = "";
    string m_CurrentManifestVersion = "";
    uint m_CurrentManifestCrc;
    IManifest? m_Manifest;
    /// <summary>
    /// Shared by callers that ask for the same manifest, and compared in `TakeManifest` to
    /// recognise an outdated load.
    /// </summary>
    AssetLoading<IManifest?>? m_ManifestLoading;

    public bool HasValidManifest => m_Manifest is not null;

    public IManifest? GetManifest() => m_Manifest;

    /// <summary>
    /// Call it only while `HasValidManifest` is true; there is no null check.
    /// </summary>
    public string GetAssetBundleVersion(string path) => m_Manifest!.GetAssetBundleVersion(path);

    /// <summary>Selects a manifest. Until it has loaded, ordinary bundles fail. Returns false when it is the present one.</summary>
    public bool SetManifestVersion(string manifestName, string manifestVersion, uint crc)
    {
        if (manifestName == m_CurrentManifestName && manifestVersion == m_CurrentManifestVersion)
            return false;
        m_Manifest = null;
        m_CurrentManifestName = manifestName;
        m_CurrentManifestVersion = manifestVersion;
        m_CurrentManifestCrc = crc;
        // Otherwise `DoLoadManifest` would hand back the loading of the previous manifest.
        m_ManifestLoading = null;
        if (Environment.RequireManifest())
            DoLoadManifest();
        return true;
    }

    public AssetLoading<IManifest?> LoadManifest() =>
        Environment.RequireManifest() ? DoLoadManifest() : new AssetLoading<IManifest?>((IManifest?)null);

    public void StartNewRequest(
        bool isManifest,
        string name,
        string hash,
        Priority priority,
        BundleLoading ctx,
        int autoRetryCount
    )
    {
        // The manifest's own bundle has no entry in a manifest, so it gets no dependencies and the
        // checksum given to `SetManifestVersion`.
        var manifest = isManifest ? null : m_Manifest;
        var dependencies = manifest?.GetAllDependencies(name) ?? [];
        // In a dependency cycle a bundle needs itself; it is loaded as the main one.
        var others = dependencies.Contains(name) ? dependencies.Length - 1 : dependencies.Length;
        var crc = manifest?.GetAssetBundleCrc(name) ?? m_CurrentManifestCrc;
        // `others` must equal the number of loads that the loop below starts. If `a` lists `b`,
        // `c` and `a`, it is 2.
        var request = new RequestInfo(this, name, hash, crc, priority, autoRetryCount, isManifest, others);
        request.Join(ctx);
        // Registered before any load starts: if one ended inside the call, `SuccessRequest` would
        // find nothing to remove, and the entry added afterwards would stay.
        m_ScheduledToLoad[hash] = request;
        m_HolderManager.LoadBundle(
            this,
            name,
            hash,
            crc,
            request.TriggerMainBundle,
            request.TriggerError,
            priority,
            isManifest
        );
        foreach (var dependency in dependencies)
            if (dependency != name)
                m_HolderManager.LoadBundle(
                    this,
                    dependency,
                    manifest!.GetAssetBundleVersion(dependency),
                    manifest.GetAssetBundleCrc(dependency),
                    request.TriggerDepBundle,
                    request.TriggerError,
                    priority,
                    false
                );
    }

    /// <summary>Changes the bundle's priority, and that of all bundles that it needs.</summary>
    public void ChangePriority(string name, string hash, Priority priority)
    {
        // Holders are keyed by hash, which for a dependency is its version in the manifest.
        // Without a manifest only the bundle itself changes.
        m_HolderManager.ChangePriority(hash, priority);
        foreach (var dependency in m_Manifest?.GetAllDependencies(name) ?? [])
            if (dependency != name)
                m_HolderManager.ChangePriority(GetAssetBundleVersion(dependency), priority);
    }

    public void SuccessRequest(RequestInfo request, HolderRoot holder)
    {
        TotalLoadCount++;
        m_ScheduledToLoad.Remove(request.Hash);
        m_LoadedAssetBundles[request.Hash] = holder;
    }

    public void FailRequest(RequestInfo request) => m_ScheduledToLoad.Remove(request.Hash);

    AssetLoading<IManifest?> DoLoadManifest()
    {
        if (m_ManifestLoading is not null)
            return m_ManifestLoading;
        // Stored before the load starts, so that a call made meanwhile joins it and `TakeManifest`
        // can recognise it.
        var loading = m_ManifestLoading = new AssetLoading<IManifest?>();
        LoadImpl(true, m_CurrentManifestName, Priority.High, 0)
            .Observe(
                (holder, error) =>
                {
                    if (error is not null)
                        loading.Fail(error);
                    else
                        TakeManifest(holder, loading);
                }
            );
        return loading;
    }

    void TakeManifest(Holder holder, AssetLoading<IManifest?> loading)
    {
        // Another manifest may have been named meanwhile.
        var isCurrent = loading == m_ManifestLoading;
        try
        {
            // A creator refuses a bundle by returning null, or by throwing `InvalidDataException`
            // when the data is damaged; only the second clears the cached file.
            var manifest = Config.ManifestCreator(m_CurrentManifestName, holder);
            if (isCurrent)
                m_Manifest = manifest;
            if (manifest is null)
                loading.Fail(new Exception("invalid manifest"));
            else
                loading.Success(manifest);
        }
        catch (InvalidDataException error)
        {
            // The manifest has no checksum: a damaged one must not come from the cache again.
            AssetBundleLoader.Log.Error("{0}", error.Message);
            DeleteCache(holder.GetRoot().Name);
            // Reported as a fatal load error: code 3, sub-code 21, level 10.
            loading.Fail(new FaildLoadFromFileException(holder.GetRoot().Name));
        }
        finally
        {
            // The handle served only to read the manifest, so it is given back whether that was
            // accepted or refused.
            holder.Release();
        }
    }
}
