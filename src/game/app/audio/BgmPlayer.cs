namespace Brevant.Audio;

/// <summary>Plays the music on two sources that take turns, so that one piece fades into the next. It remembers the pieces before, to go back to.</summary>
public sealed class BgmPlayer
{
    /// <summary>Seconds, for most changes.</summary>
    public const float BGM_FADE_TIME = 1.8f;

    /// <summary>A shorter fade can't be heard.</summary>
    const float ShortestFade = 0.01f;

    sealed class BGMStackElem
    {
        public required SoundId.BGM Id;
        public bool IsNoLoop;
        public float PauseTime;
    }

    readonly SoundResourceHolder m_Holder;
    readonly AudioSource[] m_BgmAudioSources = new AudioSource[2];
    readonly ValueFader m_BgmInFader = new();
    readonly ValueFader m_BgmOutFader = new();
    readonly Stack<BGMStackElem> m_BGMStack = [];

    /// <summary>Index of the source that plays the next piece.</summary>
    int m_CurrentBgmAudioSourceNo;

    /// <summary>Counts requests: a piece that has loaded only plays if no newer one came meanwhile.</summary>
    int m_Wish;
    AudioSource? m_AudioSourceBGM;
    AudioSource? m_AudioSourceFadeOutBGM;

    public BgmPlayer(SceneObject owner, MixerGroup? mixerGroup, SoundResourceHolder holder)
    {
        m_Holder = holder;
        var sources = new SceneObject("BgmPlayer", owner);
        for (var i = 0; i < m_BgmAudioSources.Length; i++)
        {
            m_BgmAudioSources[i] = sources.Add<AudioSource>();
            m_BgmAudioSources[i].Group = mixerGroup;
        }
    }

    public bool IsFadeOut => m_AudioSourceFadeOutBGM is not null;
    public int NextBgmAudioSourceNo => 1 - m_CurrentBgmAudioSourceNo;
    public bool IsPlaying => m_BgmAudioSources[0].IsPlaying || m_BgmAudioSources[1].IsPlaying;

    /// <summary>True while the top piece plays and isn't fading out. After `Stop` the top is an older piece, and silent.</summary>
    bool IsHeard => m_AudioSourceBGM is { IsPlaying: true } && m_AudioSourceBGM != m_AudioSourceFadeOutBGM;

    /// <summary>Returns `None` when there is no music.</summary>
    public SoundId.BGM GetCurrentId() => m_BGMStack.TryPeek(out var top) ? top.Id : SoundId.BGM.None;

    public bool GetCurrentNoLoop() => m_BGMStack.TryPeek(out var top) && top.IsNoLoop;

    /// <summary>Plays a piece as soon as it is loaded. `seekTime` is in milliseconds.</summary>
    public void Play(SoundId.BGM bgmId, bool noLoop, float fadeTime, float seekTime)
    {
        if (bgmId == SoundId.BGM.None)
        {
            Stop(fadeTime);
            return;
        }
        m_Wish++;
        if (m_Holder.GetBgmData(bgmId) is null)
        {
            Load(bgmId, () => Play(bgmId, noLoop, fadeTime, seekTime));
            return;
        }
        if (IsHeard && m_BGMStack.TryPeek(out var top))
        {
            if (top.Id == bgmId)
                return;
            FadeOut(top, fadeTime);
        }
        var next = new BGMStackElem { Id = bgmId, IsNoLoop = noLoop };
        m_BGMStack.Push(next);
        FadeIn(next, fadeTime, seekTime / 1000);
    }

    void Load(SoundId.BGM id, Action onLoaded)
    {
        var wish = m_Wish;
        m_Holder
            .LoadBgm(id)
            .Observe(
                (_, error) =>
                {
                    if (error is null && wish == m_Wish)
                        onLoaded();
                }
            );
    }

    public void Stop(float fadeTime)
    {
        m_Wish++;
        if (m_BGMStack.TryPop(out var top))
            FadeOut(top, fadeTime);
    }

    /// <summary>Pauses the music. Returns the position in seconds from which it will go on.</summary>
    public float Pause(float fadeTime) => m_BGMStack.TryPeek(out var top) ? top.PauseTime = FadeOut(top, fadeTime) : 0;

    /// <summary>Resumes the paused piece. Returns its id, or `None`.</summary>
    public SoundId.BGM Resume(float fadeTime)
    {
        if (m_BGMStack.TryPeek(out var top))
            FadeIn(top, fadeTime, top.PauseTime);
        return GetCurrentId();
    }

    /// <summary>Goes back to the piece that played so many pieces ago, from its beginning.</summary>
    public void Back(int count, float fadeTime)
    {
        m_Wish++;
        if (!m_BGMStack.TryPeek(out var top))
            return;
        FadeOut(top, fadeTime);
        while (count-- > 0 && m_BGMStack.TryPop(out _)) { }
        if (!m_BGMStack.TryPeek(out var earlier))
            return;
        if (m_Holder.GetBgmData(earlier.Id) is not null)
            FadeIn(earlier, fadeTime, 0);
        else
            Load(earlier.Id, () => FadeIn(earlier, fadeTime, 0));
    }

    /// <summary>Call it every frame.</summary>
    public void Update()
    {
        if (m_BgmOutFader.IsPlaying && m_AudioSourceFadeOutBGM is not null)
            m_AudioSourceFadeOutBGM.Volume = m_BgmOutFader.Get();
        if (m_AudioSourceBGM is null)
            return;
        if (m_BgmInFader.IsPlaying)
            m_AudioSourceBGM.Volume = m_BgmInFader.Get();
        // The sound device may have been removed and connected again.
        if (m_AudioSourceBGM is { Clip: not null, IsPlaying: false, Loops: true })
            m_AudioSourceBGM.Play();
    }

    /// <summary>Returns the position that the piece will have reached when it is silent.</summary>
    float FadeOut(BGMStackElem piece, float fadeTime)
    {
        m_BgmInFader.Stop();
        m_BgmOutFader.Stop();
        FinishFadeOut();
        var source = m_AudioSourceFadeOutBGM = m_BgmAudioSources[m_CurrentBgmAudioSourceNo];
        RefreshCurrentNo();
        var end = EndOf(source, piece, fadeTime);
        if (fadeTime > ShortestFade && source.IsPlaying)
            m_BgmOutFader.Start(source.Volume, 0, fadeTime, FinishFadeOut);
        else
            FinishFadeOut();
        return end;
    }

    public void RefreshCurrentNo() => m_CurrentBgmAudioSourceNo = NextBgmAudioSourceNo;

    static float EndOf(AudioSource source, BGMStackElem piece, float fadeTime)
    {
        if (source.Clip is not { } clip)
            return 0;
        var end = source.Time + fadeTime;
        return piece.IsNoLoop ? Math.Min(end, clip.Length) : end % clip.Length;
    }

    void FinishFadeOut()
    {
        if (m_AudioSourceFadeOutBGM is null)
            return;
        m_AudioSourceFadeOutBGM.Stop();
        m_AudioSourceFadeOutBGM.Clip = null;
        m_AudioSourceFadeOutBGM = null;
    }

    void FadeIn(BGMStackElem piece, float fadeTime, float seek)
    {
        if (m_Holder.GetBgmData(piece.Id) is not { } data)
            return;
        var source = m_AudioSourceBGM = m_BgmAudioSources[m_CurrentBgmAudioSourceNo];
        source.Stop();
        source.Clip = data.Clip;
        if (data.Clip is null)
        {
            AppLog.Sound.Error("not found bgm clip. not play bgm.");
            return;
        }
        source.Loops = !piece.IsNoLoop;
        source.Time = seek % data.Clip.Length;
        source.Volume = fadeTime > ShortestFade ? 0 : 1;
        source.Play();
        if (fadeTime > ShortestFade)
            m_BgmInFader.Start(0, data.VolumeScale, fadeTime);
    }
}
