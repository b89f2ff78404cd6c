/*
 * Keeps the sounds of a live matched to the newest list that came through Set or the track's
 * samples. m_LatestTick guards the order: such a list is taken only if its tick is later than that
 * of the last one. SoundPlayerImpl does the playing, and the base class turns the timeline's calls
 * into calls to it.
 */
namespace Quorix.Pelloma.Media;

/// <summary>Plays the sounds that a live lists, from its information and from its samples.</summary>
public abstract class SoundTrackPlayerBase<T> : TrackPlayer
    where T : MediaTrackData
{
    readonly SoundPlayerImpl m_Impl = new();
    readonly List<T> m_WorkList = [];
    TrackDataReceiver<T> m_Receiver;
    List<SoundData>? m_SoundList;
    long m_LatestTick = long.MinValue;

    protected abstract List<SoundData>? GetSoundDataList(T data);

    public void Setup(ISoundPlayer impl, List<SoundData>? soundList)
    {
        m_Impl.Setup(impl);
        m_SoundList = soundList;
    }

    /// <summary>An older list than the last one changes nothing.</summary>
    public void Set(long tick, List<SoundData>? soundList)
    {
        if (m_LatestTick >= tick)
            return;
        // A null list leaves m_LatestTick as it was, and the next Update ends the sounds in play.
        m_SoundList = soundList;
        if (soundList is null)
            return;
        m_LatestTick = tick;
        m_Impl.UpdatePlay(tick, soundList);
    }

    protected override void OnInitialize() => m_Receiver = AddReceiver<T>();

    public override void Update()
    {
        m_Impl.UpdateStop(m_SoundList);
        m_WorkList.Clear();
        m_Receiver.Seek(Timeline.Tick, m_WorkList);
        // the newest list counts
        if (m_WorkList is not [.., var latest] || m_LatestTick >= latest.Tick)
            return;
        m_LatestTick = latest.Tick;
        m_SoundList = GetSoundDataList(latest) ?? [];
        m_Impl.UpdatePlay(Timeline.Tick, m_SoundList);
    }

    public override void OnForceSync(long tick)
    {
        m_Impl.ForceStop();
        // Lets samples from before the jump count again; otherwise going back in time would find
        // them too old.
        m_LatestTick = long.MinValue;
    }

    public override void OnPause() => m_Impl.Pause();

    public override void OnResume() => m_Impl.Resume();

    protected override void OnDispose() => m_Impl.Dispose();
}

public sealed class SoundTrackPlayer : SoundTrackPlayerBase<SoundMediaData>
{
    protected override List<SoundData>? GetSoundDataList(SoundMediaData data) => data.SoundList;
}
