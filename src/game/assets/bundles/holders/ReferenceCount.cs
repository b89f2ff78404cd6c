namespace Quorix.AssetBundles;

/// <summary>Counts handles. Any thread may call.</summary>
public sealed class ReferenceCount
{
    readonly Lock m_Guard = new();
    int m_Count;

    public void AddRef()
    {
        lock (m_Guard)
            m_Count++;
    }

    /// <summary>Returns true for the last handle.</summary>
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
