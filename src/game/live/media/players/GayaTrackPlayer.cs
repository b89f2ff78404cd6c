/*
 * Seeks the sample for the present tick and calls `OnReceived` only when its revision differs from
 * the last one handled.
 */
namespace Quorix.Pelloma.Media;

/// <summary>Tells which noises of the crowd are to be heard, whenever they change.</summary>
public sealed class GayaTrackPlayer : TrackPlayer
{
    TrackDataReceiver<GayaMediaData> m_receiver;
    long m_lastReceived = -1;

    public Action<GayaMediaData>? OnReceived;

    protected override void OnInitialize() => m_receiver = AddReceiver<GayaMediaData>();

    public override void Update()
    {
        m_receiver.Seek(Timeline.Tick);
        if (m_receiver.Current is not { } data || data.Revision == m_lastReceived)
            return;
        m_lastReceived = data.Revision;
        OnReceived?.Invoke(data);
    }

    /// <summary>
    /// Forgets the last revision, so that after a jump the current sample is reported again even if
    /// it is the same.
    /// </summary>
    public override void OnForceSync(long tick) => m_lastReceived = -1;
}
