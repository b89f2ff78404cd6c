/*
 * Compares the live's counters with the values last reported and raises an event for each that
 * differs. The first sample, and the first after a forced sync, gives the tap cheer total as an
 * entry count instead of a change.
 */
namespace Quorix.Pelloma.Media;

/// <summary>Tells how the live's counters change.</summary>
public sealed class LiveTrackPlayer : TrackPlayer
{
    TrackDataReceiver<LiveMediaData> m_Receiver;
    /// <summary>
    /// The lowest int makes the first support point count as a change, even when it is 0.
    /// </summary>
    int m_LatestSupportPoint = int.MinValue,
        m_LatestTapCheerCount = int.MinValue;
    bool m_firstReciev = true;

    public event Action<int>? OnSupportPointChanged,
        OnTapCheerCountChanged;

    /// <summary>The first count, also after a jump.</summary>
    public event Action<int>? OnEntryTapCheer;

    protected override void OnInitialize() => m_Receiver = AddReceiver<LiveMediaData>();

    public override void OnForceSync(long tick) => m_firstReciev = true;

    public override void Update()
    {
        m_Receiver.Seek(Timeline.Tick);
        if (m_Receiver.Current is not { } current)
            return;
        if (m_firstReciev)
        {
            m_firstReciev = false;
            // Stored before the comparison below, so the entry total isn't reported as a change
            // too: 120 on entry raises only `OnEntryTapCheer`, and a later 125 raises
            // `OnTapCheerCountChanged`.
            m_LatestTapCheerCount = current.TotalTapCheerCount;
            OnEntryTapCheer?.Invoke(current.TotalTapCheerCount);
        }
        Tell(ref m_LatestSupportPoint, current.SupportPoint, OnSupportPointChanged);
        Tell(ref m_LatestTapCheerCount, current.TotalTapCheerCount, OnTapCheerCountChanged);
    }

    static void Tell(ref int latest, int now, Action<int>? onChanged)
    {
        if (latest == now)
            return;
        latest = now;
        onChanged?.Invoke(now);
    }
}
