using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// How the song moves light sticks and beams.
public sealed class AudioSyncMediaPlayer : TrackPlayer
{
    TrackDataReceiver<PsylliumAnimationMediaData> m_PsylliumReceiver;
    TrackDataReceiver<StageLightMediaData> m_StageLightReceiver;
    long? m_PsylliumCachedRevision,
        m_StageLightCachedRevision;

    /// Until the stage is there, it is told its values again in each frame.
    bool m_IsForceUpdate = true;

    public event Action<PsylliumAnimationMediaData>? OnPsylliumAnimationChanged;
    public event Action<StageLightMediaData>? OnStageLightChanged;

    public void DisableForceUpdate() => m_IsForceUpdate = false;

    /// For when the stage would show the same values otherwise by now.
    public void EnableForceUpdate() => m_IsForceUpdate = true;

    protected override void OnInitialize()
    {
        m_PsylliumReceiver = AddReceiver<PsylliumAnimationMediaData>();
        m_StageLightReceiver = AddReceiver<StageLightMediaData>();
    }

    public override void Update()
    {
        Tell(m_PsylliumReceiver, ref m_PsylliumCachedRevision, OnPsylliumAnimationChanged);
        Tell(m_StageLightReceiver, ref m_StageLightCachedRevision, OnStageLightChanged);
    }

    void Tell<T>(TrackDataReceiver<T> receiver, ref long? revision, Action<T>? onChanged)
        where T : MediaTrackData
    {
        receiver.Seek(Timeline.Tick);
        if (receiver.Current is not { } current || !m_IsForceUpdate && revision == current.Revision)
            return;
        revision = current.Revision;
        onChanged?.Invoke(current);
    }
}
