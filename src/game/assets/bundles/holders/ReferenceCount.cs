namespace Quorix.AssetBundles;

/// Counts handles. Any thread may call.
public sealed class ReferenceCount
{
    readonly Lock m_Guard = new();
    int m_Count;

    public void AddRef()
    {
        lock (m_Guard)
            m_Count++;
    }

    /// Returns true for the last handle.
    public bool Release()
    {
        lock (m_Guard)
            return m_Count-- == 1;
    }

    public int Count()
    {
        lock (m_Guard)
            return m_Count;
    }
}
