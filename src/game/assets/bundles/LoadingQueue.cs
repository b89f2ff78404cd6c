/*
 * Holds a fixed number of slots for running requests, steps them in Update and reports those that
 * succeed. A slot is freed on success, on failure through Remove, or by Clear.
 */
namespace Quorix.AssetBundles;

/// <summary>The slots in which bundles are loaded at the same time.</summary>
public sealed class LoadingQueue(AssetBundleLoaderImpl loader, int length)
{
    readonly int m_Length = length;
    readonly BundleRequestInfo?[] m_Requests = new BundleRequestInfo?[length];
    int m_Current;
    /// <summary>
    /// Where the search for a free slot begins.
    /// </summary>
    int m_Cursor;

    public AssetBundleLoaderImpl Loader { get; } = loader;
    public int NumOfProcessings => m_Current;
    public bool HasCapacity => m_Current < m_Length;

    /// <summary>Call it only while there is capacity.</summary>
    public void StartRequest(BundleRequestInfo info)
    {
        // Goes round the array: with four slots, 3 is followed by 0. With no free slot it would
        // not end.
        while (m_Requests[m_Cursor] is not null)
            m_Cursor = (m_Cursor + 1) % m_Length;
        m_Requests[m_Cursor] = info;
        m_Current++;
        info.StartLoading();
    }

    public void Update()
    {
        for (var i = 0; i < m_Length; i++)
        {
            if (m_Requests[i] is not { } info || !info.Update())
                continue;
            // A failure inside the step has freed the slot.
            if (m_Requests[i] != info)
                continue;
            // Freed before the callbacks run, so one that throws doesn't leave the slot to succeed
            // a second time.
            Free(i);
            info.TriggerSuccess();
        }
    }

    public void Remove(BundleRequestInfo info)
    {
        var index = Array.IndexOf(m_Requests, info);
        if (index >= 0)
            Free(index);
    }

    public void Clear()
    {
        Array.Clear(m_Requests);
        m_Current = 0;
    }

    public IEnumerable<BundleRequestInfo> GetAll() => m_Requests.OfType<BundleRequestInfo>();

    void Free(int index)
    {
        m_Requests[index] = null;
        m_Current--;
        m_Cursor = index;
    }
}
