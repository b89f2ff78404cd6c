using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>Tells each line of a song once, when its time comes.</summary>
public sealed class SingLyricTrackPlayer : TrackPlayer
{
    TrackDataReceiver<LyricMediaData> m_Receiver;
    long? m_CachedRevision;

    public event Action<LyricMediaData>? OnChange;

    protected override void OnInitialize() => m_Receiver = AddReceiver<LyricMediaData>();

    /// <summary>Forgets the shown lyrics after a jump, so that they are sent again.</summary>
    public override void OnForceSync(long tick) => m_CachedRevision = null;

    public override void Update()
    {
        m_Receiver.Seek(Timeline.Tick);
        if (m_Receiver.Current is not { } current || m_CachedRevision == current.Revision)
            return;
        m_CachedRevision = current.Revision;
        OnChange?.Invoke(current);
    }
}
