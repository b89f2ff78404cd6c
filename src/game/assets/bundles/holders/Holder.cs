namespace Quorix.AssetBundles;

/// <summary>
/// A caller's handle on a loaded bundle: as long as it is held, the bundle stays. Release it, or forget it: then it goes with the next garbage collection,
/// and what was loaded from the bundle stays usable. Releasing twice is harmless.
/// </summary>
public sealed class Holder
{
    readonly HolderRoot m_Root;
    int m_Released;

    public Holder(HolderRoot root)
    {
        m_Root = root;
        root.AddRef();
        root.RegisterHotReload(this);
    }

    /// <summary>Creates a handle without a bundle.</summary>
    public Holder(string assetBundleName)
    {
        m_Root = new HolderRoot(assetBundleName);
        m_Root.RegisterHotReload(this);
    }

    ~Holder() => ReleaseImpl(false, false, false);

    /// <summary>Raised when a developer's tool has replaced the bundle by a new version.</summary>
    public event Action? OnReload;

    public string Hash => m_Root.Hash;
    bool IsReleased => Volatile.Read(ref m_Released) != 0;

    public HolderRoot GetRoot() => m_Root;

    public int GetRefCount() => m_Root.RefCount();

    public bool CheckAssetBundle() => m_Root.GetAssetBundle() is not null;

    public string[] GetAllAssetNames() => [.. m_Root.GetAssetBundle()!.AssetNames];

    public void HandleReload() => OnReload?.Invoke();

    /// <summary>With `unloadAll` what was loaded from the bundle goes with it, with `unloadAllDepend` also what came from the bundles that it needs.</summary>
    public void Release(bool unloadAll = false, bool unloadAllDepend = false) =>
        ReleaseImpl(true, unloadAll, unloadAllDepend);

    public void ReleaseImpl(bool isManualRelease, bool unloadAll, bool unloadAllDepend)
    {
        if (Interlocked.Exchange(ref m_Released, 1) != 0)
            return;
        GC.SuppressFinalize(this);
        m_Root.Release(isManualRelease, unloadAll, unloadAllDepend);
    }

    public object? LoadAsset(string name) => LoadAsset(name, typeof(object));

    public object? LoadAsset(string name, Type type) =>
        IsUsable(out var loader) ? loader.LoadAsset(m_Root.GetAssetBundle(), m_Root.Name, name, type) : null;

    public AssetLoading<object?> LoadAssetAsync(string name) => LoadAssetAsync(name, typeof(object));

    public AssetLoading<object?> LoadAssetAsync(string name, Type type) =>
        IsUsable(out var loader)
            ? loader.LoadAssetAsync(m_Root.GetAssetBundle(), m_Root.Name, name, type)
            : AssetLoading<object?>.Empty;

    /// <summary>The result is null when the asset is of another type.</summary>
    public AssetLoading<T> LoadAssetAsync<T>(string name)
    {
        var result = new AssetLoading<T>();
        // Until it is loaded the asset may need what lies in other bundles, also when its caller has left meanwhile.
        var reading = m_Root.Duplicate();
        LoadAssetAsync(name, typeof(T))
            .Observe(
                (asset, error) =>
                {
                    if (error is not null)
                        result.Fail(error);
                    else
                        result.Success(asset is T found ? found : default!);
                    reading.Release();
                }
            );
        return result;
    }

    public bool LoadScene(string name, bool additive) =>
        IsUsable(out var loader) && loader.LoadScene(m_Root.GetAssetBundle(), m_Root.Name, name, additive);

    public AssetLoading<bool> LoadSceneAsync(string name, bool additive) =>
        IsUsable(out var loader)
            ? loader.LoadSceneAsync(m_Root.GetAssetBundle(), m_Root.Name, name, additive)
            : AssetLoading<bool>.Empty;

    public override string ToString() => $"Holder({Hash})";

    bool IsUsable(out AssetBundleLoaderImpl loader)
    {
        loader = AssetBundleLoader.Impl!;
        if (!IsReleased)
            return loader is not null;
        AssetBundleLoader.Log.Error("is released holder");
        return false;
    }
}
