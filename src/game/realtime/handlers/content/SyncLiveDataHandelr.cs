/*
 * Shares the live's points and raises an event on the receiving side when the support points
 * differ from those of the record before.
 */
using Quorix.Pelloma.Media;

namespace Brevant.Realtime;

/// <summary>Synchronises the live's points.</summary>
public sealed class SyncLiveDataHandelr : SyncTrackHandlerBase<LiveMediaData>
{
    /// <summary>
    /// Starts at 0, so a first record with 0 points raises no event.
    /// </summary>
    int m_PrevSupportPoint;

    public delegate void ChangeSupportPoint(int point);

    public event ChangeSupportPoint? OnChangeSupportPoint;

    public void Set(LiveMediaData data) => UpdateValue(data);

    protected override void OnReceive(LiveMediaData data)
    {
        if (data.SupportPoint != m_PrevSupportPoint)
            OnChangeSupportPoint?.Invoke(data.SupportPoint);
        m_PrevSupportPoint = data.SupportPoint;
    }
}
