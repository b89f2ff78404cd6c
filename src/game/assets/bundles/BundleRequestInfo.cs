/*
 * Carries one bundle file from the queue to its end and tells those who wait for it. LoadingQueue
 * starts it, steps it and calls TriggerSuccess when Update returns true; a failure goes through
 * TriggerError. The comparer gives the order in which waiting files start.
 */
using System.Collections;
using Quorix.FileDownload;

namespace Quorix.AssetBundles;

/// <summary>One bundle file on its way, for all requests that need it.</summary>
public sealed class BundleRequestInfo(
    BundleHolderManager parent,
    string name,
    string hash,
    string path,
    uint crc,
    bool isManifest,
    bool cached
)
{
    readonly BundleHolderManager m_Parent = parent;
    LoadingMethod? m_Method;

    /// <summary>The bundle's name, which is also its path in the download cache.</summary>
    public string Name { get; } = name;
    public string Hash { get; } = hash;

    /// <summary>Where it is downloaded from.</summary>
    public string Path { get; } = path;
    public uint Crc { get; } = crc;
    public Priority Priority { get; private set; }
    public int SubPriority { get; private set; }
    public bool IsManifest { get; } = isManifest;

    /// <summary>True when the bundle needed no download.</summary>
    public bool Cached { get; } = cached;
    public Bundle? Bundle { get; private set; }
    public List<Action<BundleHolderRoot>> OnLoaded { get; } = [];
    public List<Action<AssetBundleLoaderException>> OnError { get; } = [];
    public AssetBundleLoaderImpl Loader => m_Parent.Loader;

    public void ResetPriority(Priority priority, int subPriority)
    {
        Priority = priority;
        SubPriority = subPriority;
    }

    public void SetBundle(Bundle? bundle) => Bundle = bundle;

    public void StartLoading()
    {
        var creator = Loader.Config.Method;
        // A manifest is loaded by the configured method even where a proxy is available.
        m_Method =
            IsManifest || !BundleRequestProxyHolder.IsAvailable
                ? creator.Create(Name)
                : BundleRequestProxyHolder.WrapRequest(Name, () => creator.Create(Name));
        m_Method.Start(this);
    }

    /// <summary>Returns true once it has ended.</summary>
    public bool Update() => m_Method!.Update();

    public void TriggerSuccess()
    {
        // The root takes over the method's disposable and disposes it after unloading the bundle.
        var root = new BundleHolderRoot(m_Parent, Hash, Bundle, false, m_Method?.GetDisposable());
        // The manager must know the root before the callbacks run: one that requests the same
        // version then gets this root and doesn't add to the list being run through.
        m_Parent.SuccessRequest(this, root);
        foreach (var callback in OnLoaded)
            callback(root);
    }

    public void TriggerError(AssetBundleLoaderException ex)
    {
        // Comes first, so that a callback asking for the version again starts a new request
        // instead of joining the failed one.
        m_Parent.FailRequest(this);
        foreach (var callback in OnError)
            callback(ex);
    }

    public IEnumerator? Abort() => m_Method?.Abort();

    public override string ToString() => $"BundleRequetsInfo({Name}, {Hash})";
}

/// <summary>The more urgent first, then the earlier.</summary>
public sealed class BundleRequestInfoPriorityComparer : IComparer<BundleRequestInfo>
{
    /// <summary>
    /// Smaller values come first: (1, 7) goes before (2, 3) by priority, and (1, 4) before (1, 7)
    /// by sub-priority. SortedSet takes 0 for the same element, so sub-priorities must differ.
    /// </summary>
    public int Compare(BundleRequestInfo? x, BundleRequestInfo? y) =>
        x!.Priority == y!.Priority ? x.SubPriority - y.SubPriority : x.Priority - y.Priority;
}
