namespace Quorix.Vantu;

/// <summary>Tells new datagrams from copies, by 16-bit numbers that wrap. Late ones are accepted once as well, if fewer than `Depth` newer ones came before.</summary>
public sealed class ReplayWindow
{
    const int Depth = 1024;

    /// <summary>A longer gap can't come from losses: the session would have timed out. It is an old datagram that looks new because its number has wrapped.</summary>
    const int LongestGap = 8192;

    readonly long[] m_Seen = new long[Depth];
    long m_Newest;

    public bool Accept(short number)
    {
        var isFirst = m_Newest == 0;
        var full = isFirst ? (1L << 32) + number : m_Newest + (short)(number - (short)m_Newest);
        if (!isFirst && (full > m_Newest + LongestGap || full <= m_Newest - Depth))
            return false;
        ref var seen = ref m_Seen[full % Depth];
        if (seen == full)
            return false;
        seen = full;
        m_Newest = Math.Max(m_Newest, full);
        return true;
    }
}
