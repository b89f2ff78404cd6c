namespace Quorix.AssetBundles;

/// <summary>A handle on one loaded bundle file. Forgotten ones release themselves.</summary>
public sealed class BundleHolder
{
    readonly BundleHolderRoot m_Root;
    int m_Released;

    public BundleHolder(BundleHolderRoot root)
    {
        m_Root = root;
        root.AddRef();
    }

    ~BundleHolder() => ReleaseImpl(false, false);

    public BundleHolderRoot GetRoot() => m_Root;

    public void Release(bool unloadAll) => ReleaseImpl(false, unloadAll);

    public void ReleaseImpl(bool isManualRelease, bool unloadAll)
    {
        if (Interlocked.Exchange(ref m_Released, 1) != 0)
            return;
        GC.SuppressFinalize(this);
        m_Root.Release(unloadAll);
    }
}

/// <summary>One loaded bundle file. It goes in the pass after its last handle did.</summary>
public sealed class BundleHolderRoot(
    BundleHolderManager parent,
    string hash,
    Bundle? bundle,
    bool unloadAll,
    IDisposable? disposable
)
{
    readonly BundleHolderManager m_Parent = parent;
    readonly ReferenceCount m_RefCount = new();
    IDisposable? m_Disposable = disposable;

    public string Hash { get; } = hash;
    public Bundle? Bundle { get; private set; } = bundle;

    /// <summary>Also unloads the assets that were loaded from it.</summary>
    public bool UnloadAll { get; private set; } = unloadAll;

    public void AddRef() => m_RefCount.AddRef();

    public int RefCount() => m_RefCount.Count();

    public BundleHolder Duplicate() => new(this);

    public void Release(bool unloadAll)
    {
        UnloadAll |= unloadAll;
        if (m_RefCount.Release())
            m_Parent.Release(this);
    }

    public void Unload(bool forceUnloadAll)
    {
        Bundle?.Unload(UnloadAll || forceUnloadAll);
        Bundle = null;
        m_Disposable?.Dispose();
        m_Disposable = null;
    }

    /// <summary>Replaces the bundle by the one of a developer's tool; assets of the old one stay usable.</summary>
    public void HotReload(string name, Action callback) =>
        BundleRequestProxyHolder
            .Proxy?.RequestBundle(name)
            .Observe(
                (bytes, error) =>
                {
                    if (error is not null || bytes is not { Length: > 0 } || Bundle is null)
                        return;
                    Bundle.Unload(false);
                    Bundle = Bundle.FromMemory(bytes);
                    callback();
                }
            );

    public override string ToString() => $"BundleHolderRoot({Hash})";
}
