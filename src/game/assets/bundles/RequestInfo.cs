/*
 * Gathers the files of one bundle and its dependencies, and completes the results that callers
 * have joined to it. The main file and the dependencies may arrive in any order; each gives a
 * handle, and CheckSuccess puts them into one HolderRoot when enough are there. TriggerError gives
 * the handles back and leaves the results to a retry or fails them.
 */
using Quorix.FileDownload;

namespace Quorix.AssetBundles;

/// <summary>A requested bundle with its dependencies: it completes when all are loaded, and fails with the first that fails.</summary>
public sealed class RequestInfo(
    AssetBundleLoaderImpl loader,
    string name,
    string hash,
    uint crc,
    Priority priority,
    int autoRetryCount,
    bool isManifest,
    int depCount
)
{
    readonly AssetBundleLoaderImpl m_Loader = loader;
    readonly int m_DepCount = depCount;
    readonly List<BundleHolder> m_Deps = [];
    BundleHolder? m_MainHolder;
    /// <summary>
    /// The first and last of a list linked through Next, so that results complete in the order in
    /// which they joined.
    /// </summary>
    BundleLoading? contexts,
        lastContext;
    bool m_Completed;

    public string Name { get; } = name;

    /// <summary>The bundle's version, by which it is known.</summary>
    public string Hash { get; } = hash;
    public uint Crc { get; } = crc;
    public Priority Priority { get; set; } = priority;
    public int AutoRetryCount { get; } = autoRetryCount;
    public bool IsManifest { get; } = isManifest;

    public void Join(BundleLoading ctx)
    {
        if (lastContext is null)
            contexts = ctx;
        else
            lastContext.Next = ctx;
        lastContext = ctx;
    }

    public List<BundleLoading> GetAllLoadings()
    {
        List<BundleLoading> all = [];
        for (var context = contexts; context is not null; context = context.Next)
            all.Add(context);
        return all;
    }

    public void TriggerMainBundle(BundleHolderRoot root)
    {
        m_MainHolder = root.Duplicate();
        CheckSuccess();
    }

    public void TriggerDepBundle(BundleHolderRoot root)
    {
        m_Deps.Add(root.Duplicate());
        CheckSuccess();
    }

    public void TriggerError(AssetBundleLoaderException error)
    {
        // Several files can fail, but the first failure settles the request.
        if (m_Completed)
            return;
        m_Completed = true;
        m_Loader.FailRequest(this);
        m_MainHolder?.Release(false);
        m_MainHolder = null;
        foreach (var holder in m_Deps)
            holder.Release(false);
        m_Deps.Clear();
        // If a retry is scheduled, the results stay joined and open; ForceFail can still end them.
        if (!m_Loader.ScheduleRetry(error, this))
            ForceFail(error);
    }

    public void ForceFail(AssetBundleLoaderException error)
    {
        foreach (var context in TakeLoadings())
            context.Fail(error);
    }

    void CheckSuccess()
    {
        // With a dependency count of 2 it takes the main file and two others; with 0 the main file
        // is enough.
        if (m_Completed || m_MainHolder is null || m_Deps.Count < m_DepCount)
            return;
        m_Completed = true;
        var root = new HolderRoot(Name, Hash, m_MainHolder, [.. m_Deps]);
        // The handles now belong to the new root, so they are dropped here without a release.
        m_MainHolder = null;
        m_Deps.Clear();
        m_Loader.SuccessRequest(this, root);
        // All handles are taken first: an observer that releases its own must not leave the others without a bundle.
        var results = TakeLoadings();
        var holders = results.ConvertAll(_ => root.Duplicate());
        for (var i = 0; i < results.Count; i++)
            results[i].Success(holders[i]);
    }

    List<BundleLoading> TakeLoadings()
    {
        var all = GetAllLoadings();
        // Emptied before the results are completed, so a second call finds none and no result ends
        // twice.
        contexts = lastContext = null;
        return all;
    }
}
