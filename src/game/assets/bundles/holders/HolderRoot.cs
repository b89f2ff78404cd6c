/*
 * Ties a main bundle and the bundles it needs to one count of handles. A Holder built over a root
 * adds a reference, and Release passes the hash to the loader once the last one goes. Clear gives
 * the bundle holders back with the options gathered until then.
 */
namespace Quorix.AssetBundles;

/// <summary>A bundle with its dependencies, counted by its callers' handles.</summary>
public sealed class HolderRoot(
    string name,
    string hash = "",
    BundleHolder? mainHolder = null,
    List<BundleHolder>? depHolders = null
)
{
    readonly ReferenceCount refCount = new();
    bool m_UnloadAll;
    bool m_UnloadAllDepend;
    bool m_IsManualRelease;
    List<WeakReference<Holder>>? m_HotReloadTargets;

    public string Name { get; } = name;
    public string Hash { get; } = hash;
    public BundleHolder? MainHolder { get; private set; } = mainHolder;
    public List<BundleHolder> DepHolders { get; } = depHolders ?? [];
    public Bundle? Bundle => GetAssetBundle();

    public void AddRef() => refCount.AddRef();

    public int RefCount() => refCount.Count();

    public Holder Duplicate() => new(this);

    public Bundle? GetAssetBundle() => MainHolder?.GetRoot().Bundle;

    /// <summary>Releases a handle. The options of all releases are combined, and apply when the last handle goes.</summary>
    public void Release(bool isManualRelease, bool unloadAll, bool unloadAllDepend)
    {
        m_IsManualRelease |= isManualRelease;
        m_UnloadAll |= unloadAll;
        m_UnloadAllDepend |= unloadAllDepend;
        if (refCount.Release())
            AssetBundleLoader.Impl?.Release(Hash);
    }

    public void Clear()
    {
        // Needs a manual release and a wish to unload all, though not from the same handle. The
        // finalizer passes false for both, so a forgotten handle doesn't undo an earlier
        // Release(true, true, false).
        var withAssets = m_IsManualRelease && m_UnloadAll;
        MainHolder?.Release(withAssets);
        foreach (var holder in DepHolders)
            holder.Release(withAssets && m_UnloadAllDepend);
        // Makes GetAssetBundle return null from here on, and a second Clear release nothing twice.
        MainHolder = null;
        DepHolders.Clear();
    }

    public void RegisterHotReload(Holder holder)
    {
        // The references are weak, so that registering doesn't keep a forgotten handle from its
        // finalizer.
        if (BundleRequestProxyHolder.IsAvailable)
            (m_HotReloadTargets ??= []).Add(new WeakReference<Holder>(holder));
    }

    public void HotReload(string name) => MainHolder?.GetRoot().HotReload(name, HandleReload);

    public void HandleReload()
    {
        foreach (var target in m_HotReloadTargets ?? [])
            if (target.TryGetTarget(out var holder))
                holder.HandleReload();
    }
}
