using static Brevant.Audio.AudioData;

namespace Brevant.Audio;

/// <summary>Plays sounds of one kind through one group of the mixer, within the limits that each sound's data sets.</summary>
public sealed class AudioControlGroup(AudioObjectPool pool, MixerGroup? mixer)
{
    /// <summary>Playing sounds by their ids.</summary>
    readonly Dictionary<uint, PlayingAudioList> m_Playing = [];
    readonly Queue<AudioObject> m_RequestQueue = new(16);

    public CullingTypes CullingType { get; set; }

    /// <summary>How many may play at once, when the culling type is `Reject`.</summary>
    public int PlayingLimitNum { get; set; } = int.MaxValue;

    /// <summary>Number of sounds that were started and haven't ended yet.</summary>
    public int playingAudioNum { get; private set; }

    /// <summary>
    /// Starts the sound in the next update. Returns `PlayAudioContext.Empty` when no voice is free or a limit is reached.
    /// `context` is the handle that was given out while the sound loaded.
    /// </summary>
    public PlayAudioContext Play(AudioData data, PlayAudioContext context)
    {
        if (CullingType == CullingTypes.Reject && playingAudioNum >= PlayingLimitNum)
            return PlayAudioContext.Empty;
        if (!m_Playing.TryGetValue(data.Id, out var playing))
            m_Playing.Add(data.Id, playing = new PlayingAudioList(data));
        if (!playing.CanPlay || pool.Borrow() is not { } voice)
            return PlayAudioContext.Empty;
        voice.Data = data;
        voice.OwnerGroup = this;
        voice.Context = context;
        context.Set(voice);
        playing.Add();
        playingAudioNum++;
        m_RequestQueue.Enqueue(voice);
        return context;
    }

    /// <summary>Call it every frame.</summary>
    public void Update()
    {
        while (m_RequestQueue.TryDequeue(out var voice))
            voice.Play(mixer);
    }

    public void NotifyReturned(AudioObject voice)
    {
        m_Playing[voice.Data!.Id].Remove();
        playingAudioNum--;
    }

    /// <summary>The limits of one sound, as they were when it first played.</summary>
    sealed class PlayingAudioList(AudioData data)
    {
        readonly float m_IntervalTime = data.IntervalLimit;
        readonly int m_LimitNum = data.CullingType == CullingTypes.Reject ? data.LimitNum : int.MaxValue;

        /// <summary>Number of sounds that were started and haven't ended yet.</summary>
        int m_Count;
        float m_TimeAtPlay;

        public bool CanPlay => m_Count == 0 || Clock.Time - m_TimeAtPlay >= m_IntervalTime && m_Count < m_LimitNum;

        public void Add()
        {
            m_Count++;
            m_TimeAtPlay = Clock.Time;
        }

        public void Remove() => m_Count--;
    }
}
