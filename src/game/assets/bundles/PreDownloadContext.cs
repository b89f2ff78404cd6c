/*
 * Adds up the progress of several downloads, each known by its index into the sizes given at the
 * start. Complete and Progress write single entries and mark the sums as stale, and the next read
 * of CurrentSize or CurrentCount recounts them. Error fails the future, while Cancel stops the
 * registered requests.
 */
using Quorix.FileDownload;

namespace Quorix.AssetBundles;

/// <summary>
/// Bundles on their way into the download cache, with sizes and counts to show. It succeeds when all are there and fails with the first error.
/// Canceling leaves the result open.
/// </summary>
public sealed class PreDownloadContext(int[] sizes) : Future<bool>
{
    /// <summary>
    /// At 1 or more an entry counts as complete and takes no further progress, so a late report
    /// can't set it back.
    /// </summary>
    const float Finished = 2;

    readonly int[] m_Sizes = sizes;
    readonly float[] m_Progresses = new float[sizes.Length];
    readonly DownloadRequestContext?[] m_Requests = new DownloadRequestContext?[sizes.Length];
    long m_CurrentSize;
    int m_CurrentCount;
    bool m_IsCanceled;
    bool m_IsDirty;

    public long TotalSize { get; } = sizes.Sum(size => (long)size);
    public int TotalCount { get; } = sizes.Length;
    public Exception? Exception { get; private set; }
    public bool IsCanceled => m_IsCanceled;
    /// <summary>
    /// Also true after a cancel or an error, so it doesn't tell whether the files are there.
    /// </summary>
    public bool IsCompleted => m_IsCanceled || Exception is not null || CurrentCount == TotalCount;

    public long CurrentSize
    {
        get
        {
            Recount();
            return m_CurrentSize;
        }
    }

    public int CurrentCount
    {
        get
        {
            Recount();
            return m_CurrentCount;
        }
    }

    public void Request(int index, DownloadRequestContext request) => m_Requests[index] = request;

    public void Complete(int index)
    {
        m_Progresses[index] = Finished;
        m_IsDirty = true;
    }

    public void Progress(int index, float progress)
    {
        if (m_Progresses[index] < 1)
            m_Progresses[index] = progress;
        m_IsDirty = true;
    }

    public new void Error(Exception ex)
    {
        // Set before Fail, so that observers of the failure find it.
        Exception = ex;
        m_IsDirty = true;
        Fail(ex);
    }

    public void Cancel(bool force)
    {
        m_IsCanceled = true;
        foreach (var request in m_Requests)
            request?.Cancel();
    }

    public override string ToString() => $"Size = {CurrentSize}/{TotalSize}, Count = {CurrentCount}/{TotalCount}";

    void Recount()
    {
        if (!m_IsDirty)
            return;
        m_IsDirty = false;
        m_CurrentSize = 0;
        m_CurrentCount = 0;
        for (var i = 0; i < m_Sizes.Length; i++)
        {
            // The cap holds a finished entry at its full size: 2 becomes 1, so a size of 200
            // counts as 200, while progress 0.5 gives 100.
            m_CurrentSize += (long)(MathF.Min(m_Progresses[i], 1) * m_Sizes[i]);
            if (m_Progresses[i] >= 1)
                m_CurrentCount++;
        }
    }
}
