using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>Applies the song's data to light sticks and stage lights.</summary>
public sealed class AudioSyncMediaPlayer : TrackPlayer
{
    TrackDataReceiver<PsylliumAnimationMediaData> m_PsylliumReceiver;
    TrackDataReceiver<StageLightMediaData> m_StageLightReceiver;
    long? m_PsylliumCachedRevision,
        m_StageLightCachedRevision;

    /// <summary>Sends the values in each frame until the stage has loaded.</summary>
    bool m_IsForceUpdate = true;

    public event Action<PsylliumAnimationMediaData>? OnPsylliumAnimationChanged;
    public event Action<StageLightMediaData>? OnStageLightChanged;

    public void DisableForceUpdate() => m_IsForceUpdate = false;

    /// <summary>Sends the same values once more, because the stage may have changed.</summary>
    public void EnableForceUpdate() => m_IsForceUpdate = true;

    protected override void OnInitialize()
    {
        m_PsylliumReceiver = AddReceiver<PsylliumAnimationMediaData>();
        m_StageLightReceiver = AddReceiver<StageLightMediaData>();
    }

    /// <summary>Light sticks swing on in the beat of the place to which the song has jumped.</summary>
    public override void OnForceSync(long tick) => m_PsylliumCachedRevision = null;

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
