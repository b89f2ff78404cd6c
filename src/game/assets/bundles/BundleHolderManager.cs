/*
 * Takes bundle files through three states: waiting in a queue, loading in the slots of
 * LoadingQueue, and loaded with a count of their handles. LoadBundle enters a file or adds
 * callbacks to one on its way, Update moves waiting files into free slots, and the
 * BundleRequestInfo reports its end through SuccessRequest or FailRequest. A root whose count
 * falls to zero comes back through Release and is unloaded at the end of the next Update, unless
 * it was taken up again.
 */
using System.Collections;
using Quorix.FileDownload;

namespace Quorix.AssetBundles;

/// <summary>The bundle files: those that wait, the urgent first, those that load, and those that are loaded. Each is loaded once for all who need it.</summary>
public sealed class BundleHolderManager(AssetBundleLoaderImpl loader, int concurrency)
{
    /// <summary>
    /// The set orders by values inside its elements, so a request's priority may change just while
    /// it is out of the set; otherwise Remove could miss it.
    /// </summary>
    readonly SortedSet<BundleRequestInfo> m_RequestQueue = new(new BundleRequestInfoPriorityComparer());
    readonly Dictionary<string, BundleRequestInfo> m_ScheduledForRequest = [];
    readonly Dictionary<string, BundleHolderRoot> m_Loadeds = [];
    readonly LoadingQueue m_Loadings = new(loader, concurrency);
    readonly List<BundleHolderRoot> m_Unloadings = [];
    int m_CurrentSubPriority;

    public AssetBundleLoaderImpl Loader => m_Loadings.Loader;
    public int NumOfProcessings => m_Loadings.NumOfProcessings;

    public int GenerateSubPriority() => m_CurrentSubPriority++;

    /// <summary>Loads a bundle. For a loaded one it calls back at once.</summary>
    public void LoadBundle(
        AssetBundleLoaderImpl loader,
        string name,
        string hash,
        uint crc,
        Action<BundleHolderRoot> onLoaded,
        Action<AssetBundleLoaderException> onError,
        Priority priority,
        bool isManifest
    )
    {
        if (m_ScheduledForRequest.TryGetValue(hash, out var scheduled))
        {
            scheduled.OnLoaded.Add(onLoaded);
            scheduled.OnError.Add(onError);
            ChangePriority(scheduled, priority);
            return;
        }
        if (m_Loadeds.TryGetValue(hash, out var root))
        {
            // The callback has to take a handle within this call if it wants to keep the bundle,
            // as the root may already be listed for unloading.
            onLoaded(root);
            return;
        }
        var info = new BundleRequestInfo(
            this,
            name,
            hash,
            loader.CreateUrl(name, hash),
            crc,
            isManifest,
            loader.IsCached(name, hash)
        );
        info.ResetPriority(priority, GenerateSubPriority());
        info.OnLoaded.Add(onLoaded);
        info.OnError.Add(onError);
        m_ScheduledForRequest.Add(hash, info);
        m_RequestQueue.Add(info);
    }

    public void ChangePriority(string hash, Priority priority)
    {
        if (m_ScheduledForRequest.TryGetValue(hash, out var info))
            ChangePriority(info, priority);
    }

    /// <summary>Makes a waiting request more urgent; it never makes one less so.</summary>
    public void ChangePriority(BundleRequestInfo request, Priority priority)
    {
        // A started request is no longer in the queue, so Remove returns false and nothing
        // changes. A raised one gets a new sub-priority and goes behind those that already wait at
        // that level.
        if (priority >= request.Priority || !m_RequestQueue.Remove(request))
            return;
        request.ResetPriority(priority, GenerateSubPriority());
        m_RequestQueue.Add(request);
    }

    /// <summary>Called in each frame.</summary>
    public void Update()
    {
        // The first pass frees the slots of finished loads, which the loop then fills. The second
        // steps the requests just started, so one that is ready at once completes in this frame.
        m_Loadings.Update();
        while (m_Loadings.HasCapacity && m_RequestQueue.Min is { } next)
        {
            m_RequestQueue.Remove(next);
            m_Loadings.StartRequest(next);
        }
        m_Loadings.Update();
        UnloadReleased();
    }

    public void SuccessRequest(BundleRequestInfo request, BundleHolderRoot root)
    {
        m_ScheduledForRequest.Remove(request.Hash);
        m_Loadeds[request.Hash] = root;
    }

    public void FailRequest(BundleRequestInfo request)
    {
        m_ScheduledForRequest.Remove(request.Hash);
        m_Loadings.Remove(request);
    }

    /// <summary>Any thread may call.</summary>
    public void Release(BundleHolderRoot root)
    {
        lock (m_Unloadings)
            m_Unloadings.Add(root);
    }

    public int GetNumberOfDownloads(bool includeSchedules) =>
        (includeSchedules ? m_ScheduledForRequest.Values : m_Loadings.GetAll()).Count(info => !info.Cached);

    public BundleHolderRoot[] GetAllHolders() => [.. m_Loadeds.Values];

    public void Clear()
    {
        m_Loadeds.Clear();
        m_ScheduledForRequest.Clear();
        m_RequestQueue.Clear();
        m_Loadings.Clear();
    }

    /// <summary>Aborts what runs; a task runs the steps.</summary>
    public IEnumerator Abort()
    {
        // The copy keeps the loop independent of slots that are freed while the steps run.
        foreach (var info in m_Loadings.GetAll().ToArray())
            if (info.Abort() is { } steps)
                while (steps.MoveNext())
                    yield return steps.Current;
    }

    void UnloadReleased()
    {
        lock (m_Unloadings)
        {
            foreach (var root in m_Unloadings)
            {
                // A request may have taken a handle between the release and this pass, and then
                // the file stays.
                if (m_Loadeds.TryGetValue(root.Hash, out var present) && present.RefCount() >= 1)
                    continue;
                root.Unload(false);
                m_Loadeds.Remove(root.Hash);
            }
            m_Unloadings.Clear();
        }
    }
}
