namespace Quorix.Pelloma;

/// <summary>Random ids, never negative, for any thread.</summary>
public static class IdGenerator
{
    static readonly Lock m_Lock = new();
    static readonly Random m_Random = new();
    static readonly HashSet<int> m_UsedUniqueNo = [];

    /// <summary>An id for what is soon forgotten: the same one may come again.</summary>
    public static int GenInstantId()
    {
        lock (m_Lock)
            return m_Random.Next();
    }

    /// <summary>Returns an id that isn't reused before its `Release`.</summary>
    public static int GenUniqueId()
    {
        lock (m_Lock)
            while (true)
            {
                var id = m_Random.Next();
                if (m_UsedUniqueNo.Add(id))
                    return id;
            }
    }

    public static void Release(int id)
    {
        lock (m_Lock)
            m_UsedUniqueNo.Remove(id);
    }
}
