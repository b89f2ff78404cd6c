using Quorix.FutureEx;

namespace Quorix.Pelloma.CDN;

/// <summary>The download of one segment. It is retried up to a limit.</summary>
sealed class CdnChunk : IDisposable
{
    const int MostRetries = 6,
        TimeoutSegments = 5;

    readonly CdnClient? m_Client;
    readonly int m_Index;
    readonly float m_Timeout;
    int m_ErrorCount;
    bool m_Disposed;

    /// <summary>A segment that came with the state of the live.</summary>
    public CdnChunk(byte[] data) => Data = data;

    /// <summary>The length of the segment in milliseconds determines the time-out.</summary>
    public CdnChunk(CdnClient client, int index, int duration)
    {
        m_Client = client;
        m_Index = index;
        m_Timeout = duration * TimeoutSegments / 1000f;
        Load();
    }

    public byte[]? Data { get; private set; }

    /// <summary>The last attempt failed.</summary>
    public bool IsError { get; private set; }
    public bool IsTimeout { get; private set; }
    public bool IsLoading => Data is null && !IsError && !m_Disposed;

    public void Dispose() => m_Disposed = true;

    void Load() =>
        m_Client!
            .RequestChunk(m_Index)
            .Timeout(m_Timeout)
            .Observe(
                (data, error) =>
                {
                    if (error is null)
                    {
                        Data = data;
                        IsError = false;
                        return;
                    }
                    IsTimeout |= error is FutureManager.TimeoutException;
                    IsError = true;
                    if (!m_Disposed && m_ErrorCount++ < MostRetries)
                        Load();
                }
            );
}
