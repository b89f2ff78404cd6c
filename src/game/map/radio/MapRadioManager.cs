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

    /// <summary>True while the radio is on and nobody else has the word. Only then is it heard.</summary>
    bool m_IsHeard;

    /// <summary>Voice and tune obey the radio's button at once, and give way to others slowly.</summary>
    float m_FadeTime = FadeTimeFast;
    bool m_WasOn;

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
        LetOthersSpeak();
        if (m_EndAppear)
            OnStartDefault();
        m_RetryTimer -= Clock.Delta;
        if (m_RadioPlayer?.IsValid() == true)
            return;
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
        if (!m_IsHeard)
            Fade(0);
    }

    void CancelLoading()
    {
        m_LoadContext = null;
        m_Loading?.Dispose();
        m_Loading = null;
    }

    bool HasAnotherTheWord =>
        m_Map.EpisodeManager is { IsShowEvent: true } or { IsShowAlbumEvent: true }
        || m_Map.CommonEventManager.IsShowEvent
        || SoundManager.I.Mixer?.CurrentSnapshot == MainMixer.Snapshot.CutScene;

    void LetOthersSpeak()
    {
        var isHeard = IsOn && !HasAnotherTheWord;
        if (m_IsHeard != isHeard)
        {
            m_IsHeard = isHeard;
            m_FadeTime = m_WasOn == IsOn ? FadeTimeSlow : FadeTimeFast;
            Fade(m_FadeTime);
        }
        m_WasOn = IsOn;
        // Between two programmes, also while the next one loads, nobody else needs to be silent.
        if (!isHeard || m_RadioPlayer?.IsValid() != true)
        {
            Mixer?.BackVoiceOnlyVolume();
            return;
        }
        Mixer?.MuteVoiceOnlyVolume();
        if (
            m_Map.PlayerManager is { IsMainState: true, IsTerrainMap: true, Encounters.IsFighting: false }
            && !SoundManager.I.IsBgmPlaying()
        )
            PlayTune();
    }

    /// <summary>The tune goes on where it was.</summary>
    void PlayTune()
    {
        if (SoundManager.I.GetBgmId() == RadioBgm)
            SoundManager.I.ResumeBgm(m_FadeTime);
        else
            SoundManager.I.PlayBgm(RadioBgm, fadeTime: m_FadeTime);
        m_FadeTime = FadeTimeFast;
    }

    void Fade(float seconds)
    {
        m_FadeCor?.Stop();
        m_RadioPlayer?.Fade(m_IsHeard ? 1 : 0, seconds);
        if (m_IsHeard)
            m_RadioPlayer?.Pause = false;
        else
        {
            if (SoundManager.I.GetBgmId() == RadioBgm)
                SoundManager.I.PauseBgm(seconds);
            m_FadeCor = Run(PauseAfter(seconds));
        }
    }

    IEnumerator PauseAfter(float seconds)
    {
        if (seconds > 0)
            yield return WaitFor.Seconds(seconds);
        m_RadioPlayer?.Pause = true;
    }

    /// <summary>Called when the player switches the radio on, on its screen.</summary>
    public void PlayRadio() => SwitchTo(true);

    public void StopRadio()
    {
        SwitchTo(false);
        CancelLoading();
    }

    void SwitchTo(bool isOn)
    {
        SaveData.I.Map.SetPlayRadio(isOn);
        m_RadioUIController.ShowPlaying(isOn);
    }
}
