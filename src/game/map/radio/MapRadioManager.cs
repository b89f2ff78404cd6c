using System.Collections;
using Brevant;
using Brevant.Audio;
using Brevant.Net;
using Quorix;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

/// <summary>Plays talk programmes one after another over quiet music, as long as the player has the radio switched on.</summary>
public partial class MapRadioManager : Component, IUserRadioListener
{
    const float FadeTimeFast = 0.3f,
        FadeTimeSlow = 2;

    /// <summary>Seconds until the server is asked again after it had no programme.</summary>
    const float RetryTime = 60;
    const string RadioPath = "Single/Audio/Radio/",
        TutorialAssetPath = "Tutorial/Scripts/OtherTalkEvent/RadioTutorial";
    const SoundId.BGM RadioBgm = SoundId.BGM.MapRadioTalkBGM;

    MapManager m_Map;
    IDispatcher? m_Dispatcher;
    MapRadioUIController m_RadioUIController;

    /// <summary>The programmes that are still to play; the top one comes next.</summary>
    readonly Stack<string> m_RadioStack = [];
    ISoundPlayContext? m_RadioPlayer;

    /// <summary>Set while a programme loads.</summary>
    IFuture<AudioClip>? m_LoadContext;
    LockHandle? m_Loading;
    RunningTask? m_FadeCor;
    float m_RetryTimer;

    /// <summary>True once the robot stands on the map; no programme loads before that.</summary>
    bool m_EndAppear;

    /// <summary>Whether the radio was talking when something more important began. Only then does it resume afterwards.</summary>
    bool m_PrevPlaying;

    static RadioSoundController? Mixer => SoundManager.I.RadioSoundController;

    /// <summary>The player has the radio switched on. That is remembered beyond the walk.</summary>
    public static bool IsOn => SaveData.I.Map.PlayRadio;

    static bool HasDone(DividedTutorialFlag flag) => UserManager.IsValid() && UserManager.I.IsEndDividedTutorial(flag);

    /// <summary>True when the tutorial about the radio can begin.</summary>
    public static bool IsTutorialPlayTiming =>
        HasDone(DividedTutorialFlag.CanUseRadio) && !HasDone(DividedTutorialFlag.PlayRadio);

    static bool IsRelease => HasDone(DividedTutorialFlag.CanUseRadio) && HasDone(DividedTutorialFlag.PlayRadio);

    public void Init(MapManager map)
    {
        m_Map = map;
        m_Dispatcher = map.Dispatcher;
        m_Dispatcher.Bind(this);
        m_RadioUIController = new MapRadioUIController(this, map);
        if (UserManager.IsValid())
            UserManager.I.RegisterRadioListener(this);
        if (MasterDataManager.I.TryGetvalueTmpDataFromKey("ShootingDownVolume", out var volume))
            m_ShootingDownVolume = volume;
    }

    protected override void OnDestroyed()
    {
        CancelLoading();
        m_RadioPlayer?.Stop();
        if (SoundManager.IsValid())
            Mixer?.BackVoiceOnlyVolume();
        if (UserManager.IsValid())
            UserManager.I.UnRegisterUserListener(this);
    }

    /// <summary>Programmes about the region come before the others.</summary>
    public void Notify(Radio[] radios)
    {
        foreach (var radio in radios.OrderBy(radio => radio.Category))
            if (m_RadioStack.Contains(RadioPath + radio.AssetPath))
                AppLog.Map.Error($"{radio.AssetPath}が重複してます");
            else
                m_RadioStack.Push(RadioPath + radio.AssetPath);
        m_RetryTimer = 0;
    }

    protected override void OnFrame()
    {
        if (m_Dispatcher is null)
            return;
        m_RadioUIController.OnFrame();
        FollowStory();
        if (m_EndAppear)
            OnStartDefault();
        m_RetryTimer -= Clock.Delta;
        if (m_RadioPlayer?.IsValid() == true)
            return;
        // Between two programmes, also while the next one loads, nobody else needs to be silent.
        Mixer?.BackVoiceOnlyVolume();
        if (!m_EndAppear || !IsOn || m_LoadContext is not null || m_RetryTimer > 0)
            return;
        if (m_RadioStack.Count > 0)
            Run(LoadNext(m_RadioStack.Peek()));
        else
        {
            m_RetryTimer = RetryTime;
            MapNetworkGetRadioData.Request(new MapNetworkGetRadioDataParam());
        }
    }

    IEnumerator LoadNext(string path)
    {
        var clip = m_LoadContext = ResourceManager.I.LoadSingle<AudioClip>(path);
        m_Loading ??= UIManager.I.Indicator?.ShowLoading();
        var tune = SoundManager.I.LoadBgmBundle(RadioBgm);
        yield return WaitFor.Until(() => clip.Completed && tune.Completed);
        // The radio was switched off meanwhile: this programme stays the next one.
        if (m_LoadContext != clip)
            yield break;
        CancelLoading();
        m_RadioStack.Pop();
        if (clip.Value is not { } programme)
        {
            AppLog.Map.Warning($"{path}: {clip.Error?.Message}");
            m_RetryTimer = m_RadioStack.Count > 0 ? 0 : RetryTime;
            yield break;
        }
        var data = new AudioData();
        data.SetClip(programme);
        data.SetGroup(AudioData.GroupTypes.Radio);
        m_RadioPlayer = SoundManager.I.PlayRaw(data);
        if (!SoundManager.I.IsBgmPlaying())
            SoundManager.I.PlayBgm(RadioBgm, fadeTime: FadeTimeFast);
        if (IsPaused)
            StopVoice(0);
        else
            Mixer?.MuteVoiceOnlyVolume();
    }

    void CancelLoading()
    {
        m_LoadContext = null;
        m_Loading?.Dispose();
        m_Loading = null;
    }

    static void PlayTune(float fadeTime)
    {
        if (SoundManager.I.GetBgmId() == RadioBgm)
            SoundManager.I.ResumeBgm(fadeTime);
        else
            SoundManager.I.PlayBgm(RadioBgm, fadeTime: fadeTime);
    }

    /// <summary>Called when the player switches the radio on, on its screen.</summary>
    public void PlayRadio()
    {
        SaveData.I.Map.SetPlayRadio(true);
        m_RadioUIController.ShowPlaying(true);
        if (m_RadioPlayer is null)
            return;
        Mixer?.MuteVoiceOnlyVolume();
        if (!SoundManager.I.IsBgmPlaying() || SoundManager.I.GetBgmId() == RadioBgm)
            PlayTune(FadeTimeFast);
        GoOnTalking(FadeTimeFast);
    }

    public void StopRadio()
    {
        SaveData.I.Map.SetPlayRadio(false);
        m_RadioUIController.ShowPlaying(false);
        Mixer?.BackVoiceOnlyVolume();
        CancelLoading();
        FadeOut(FadeTimeFast);
        m_PrevPlaying = false;
    }

    /// <summary>Silences the radio, since something more important is heard now.</summary>
    void StopVoice(float fadeTime)
    {
        if (!IsRelease || m_RadioPlayer is null)
            return;
        if (!m_RadioPlayer.Pause)
        {
            m_PrevPlaying = true;
            FadeOut(fadeTime);
        }
        Mixer?.BackVoiceOnlyVolume();
    }

    /// <summary>Fades the radio out, then stops it.</summary>
    void FadeOut(float fadeTime)
    {
        m_RadioPlayer?.Fade(0, fadeTime);
        if (SoundManager.I.GetBgmId() == RadioBgm)
            SoundManager.I.PauseBgm(fadeTime);
        m_FadeCor?.Stop();
        m_FadeCor = Run(PauseAfter(fadeTime));
    }

    IEnumerator PauseAfter(float seconds)
    {
        if (seconds > 0)
            yield return WaitFor.Seconds(seconds);
        if (m_RadioPlayer is not null)
            m_RadioPlayer.Pause = true;
    }

    void GoOnTalking(float fadeTime)
    {
        m_FadeCor?.Stop();
        m_RadioPlayer!.Pause = false;
        m_RadioPlayer.Fade(1, fadeTime);
    }

    void Resume(float fadeTime)
    {
        if (!IsRelease || !IsOn || IsPaused || !m_PrevPlaying || m_RadioPlayer is null)
            return;
        m_PrevPlaying = false;
        GoOnTalking(FadeTimeSlow);
        if (m_Map.PlayerManager.IsTerrainMap)
            PlayTune(fadeTime);
        Mixer?.MuteVoiceOnlyVolume();
    }
}
