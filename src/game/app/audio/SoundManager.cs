using Brevant.Audio;
using Quorix;
using Quorix.Pelloma.Media;

namespace Brevant;

/// <summary>Every sound of the game. Calls never fail or wait: what can't play gives `PlayAudioContext.Empty`, what isn't loaded plays as soon as it is.</summary>
public partial class SoundManager : Singleton<SoundManager>, ISoundPlayer
{
    const string MixerPath = "Audio/MainMixer";

    /// <summary>Groups of the mixer by `GroupTypes`.</summary>
    static readonly MainMixer.Group[] MixerGroups =
    [
        MainMixer.Group.SE,
        MainMixer.Group.JINGLE,
        MainMixer.Group.UISE,
        MainMixer.Group.GAYA,
        MainMixer.Group.VOICE,
        MainMixer.Group.TIME_STRETCH,
        MainMixer.Group.VOICE_RADIO,
    ];

    SoundResourceHolder m_Holder;
    AudioObjectPool m_ObjectPool;
    AudioControlGroup[] m_Groups = [];
    BgmPlayer? m_BgmPlayer;
    Action? m_OnFinishBgm;

    public MainMixer.Control? Mixer { get; private set; }

    /// <summary>Null before `Setup`.</summary>
    public SeTimeStretchControl? SeTimeStretch { get; private set; }

    /// <summary>Null before `Setup`.</summary>
    public RadioSoundController? RadioSoundController { get; set; }
    public bool Initialized { get; private set; }

    protected override void Init()
    {
        m_Holder = new SoundResourceHolder();
        m_ObjectPool = new AudioObjectPool(Object);
        AudioOutput.Changed += OnAudioConfigurationChanged;
    }

    protected override void OnRelease()
    {
        AudioOutput.Changed -= OnAudioConfigurationChanged;
        if (AppEventManager.IsValid())
        {
            AppEventManager.I.OnSuspend -= FallSilent;
            AppEventManager.I.OnResume -= SoundAgain;
        }
        m_Holder.Dispose();
    }

    /// <summary>Call it once, when the common managers are there. Until then nothing plays.</summary>
    public void Setup()
    {
        var mixer = BuiltIn.Load<Mixer>(MixerPath)!;
        Mixer = new MainMixer.Control(mixer);
        // The mixer outlives a return to the title, which destroyed the code that would have reset its values.
        Mixer.ClearParams();
        m_Groups = Array.ConvertAll(MixerGroups, group => new AudioControlGroup(
            m_ObjectPool,
            Mixer.GetMixerGroup(group)
        ));
        m_BgmPlayer = new BgmPlayer(Object, Mixer.GetMixerGroup(MainMixer.Group.BGM), m_Holder);
        SeTimeStretch = new SeTimeStretchControl(Mixer);
        RadioSoundController = new RadioSoundController(mixer, Mixer, m_SeVolumeFader);
        FadeVolumes(
            new AudioSetting
            {
                SeVolume = 0,
                BgmVolume = 0,
                VoiceVolume = 0,
                GayaVolume = 0,
            },
            AudioSettingMode.OutGame
        );
        Mixer.TransitionTo(MainMixer.Snapshot.Map, 0.1f);
        AppEventManager.I.OnSuspend += FallSilent;
        AppEventManager.I.OnResume += SoundAgain;
        Initialized = true;
    }

    // While the program is suspended no frame can end a sound.
    static void FallSilent() => AudioOutput.Paused = AppGameSceneManager.Instance?.GoesOnWhileAway != true;

    static void SoundAgain() => AudioOutput.Paused = false;

    // Runs late, so that sounds requested in this frame begin in it.
    protected override void OnLateFrame()
    {
        if (!Initialized)
            return;
        foreach (var group in m_Groups)
            group.Update();
        m_BgmPlayer!.Update();
        m_ObjectPool.UpdateRentObjects();
        ApplyVolumes();
        SeTimeStretch!.Update();
        if (m_OnFinishBgm is null || m_BgmPlayer.IsPlaying)
            return;
        var waiting = m_OnFinishBgm;
        m_OnFinishBgm = null;
        waiting();
    }

    public ISoundPlayContext PlaySe(SoundId.SE id, float volume = 1, float pitch = 1, bool loop = false, float pan = 0)
    {
        if (id == SoundId.SE.None)
            return PlayAudioContext.Empty;
        var context = Play(m_Holder.GetSeData(id), () => LoadSe(id), new PlayAudioContext(volume, loop, pitch, pan));
        AudioLiveSync.TrySync(id, context);
        return context;
    }

    public ISoundPlayContext PlaySeFadeIn(
        SoundId.SE id,
        float prevVolume,
        float targetVolume,
        float fadeTime,
        float pitch = 1,
        bool loop = false,
        float pan = 0
    )
    {
        var context = PlaySe(id, prevVolume, pitch, loop, pan);
        context.Fade(prevVolume, targetVolume, fadeTime);
        return context;
    }

    /// <summary>Plays a voice by the name of its file.</summary>
    public ISoundPlayContext PlayVoice(
        string fileName,
        float volume = 1,
        float pitch = 1,
        bool loop = false,
        float pan = 0
    ) =>
        Play(
            m_Holder.GetVoiceData(fileName),
            () => LoadVoice(fileName),
            new PlayAudioContext(volume, loop, pitch, pan)
        );

    public ISoundPlayContext PlayRaw(
        AudioData data,
        float volume = 1,
        float pitch = 1,
        bool loop = false,
        float pan = 0
    ) => Play(data, new PlayAudioContext(volume, loop, pitch, pan));

    // Loaded sounds stay until the scene that loaded them goes; the common ones for good.
    public IFuture<AudioData> LoadSe(SoundId.SE id) => m_Holder.LoadSe(id);

    public IFuture<bool> LoadCommonSe() => m_Holder.LoadCommonSe();

    public IFuture<AudioData> LoadVoice(string fileName) => m_Holder.LoadVoice(fileName);

    public IFuture<AudioData[]> LoadVoices(IEnumerable<string> fileNames) =>
        Future.Combine(fileNames.Select(LoadVoice));

    public IFuture<BgmData> LoadBgmBundle(SoundId.BGM id) => m_Holder.LoadBgm(id);

    public void Unload() => m_Holder.Unload();

    public void UnloadVoices(IEnumerable<string> fileNames)
    {
        foreach (var name in fileNames)
            m_Holder.UnloadVoice(name);
    }

    public AudioData? GetAudioData(SoundId.SE id) => m_Holder.GetSeData(id);

    public AudioData? GetVoiceData(string fileName) => m_Holder.GetVoiceData(fileName);

    public BgmData? GetBgmData(SoundId.BGM id) => m_Holder.GetBgmData(id);

    /// <summary>
    /// Cross-fades to this music and pushes it on the stack that `BackBgm` pops. `Keep` changes nothing, `None` stops the music, and a piece that already plays goes on.
    /// `seekTime` is in milliseconds.
    /// </summary>
    public void PlayBgm(
        SoundId.BGM id,
        bool noLoop = false,
        float fadeTime = BgmPlayer.BGM_FADE_TIME,
        float seekTime = 0
    )
    {
        if (id != SoundId.BGM.Keep)
            m_BgmPlayer?.Play(id, noLoop, fadeTime, seekTime);
    }

    public void StopBgm(float fadeTime = BgmPlayer.BGM_FADE_TIME) => m_BgmPlayer?.Stop(fadeTime);

    public void PauseBgm(float fadeTime) => m_BgmPlayer?.Pause(fadeTime);

    public void ResumeBgm(float fadeTime) => m_BgmPlayer?.Resume(fadeTime);

    public void BackBgm(int count, float fadeTime) => m_BgmPlayer?.Back(count, fadeTime);

    public bool IsBgmPlaying() => m_BgmPlayer?.IsPlaying == true;

    /// <summary>Returns `None` when there is no music.</summary>
    public SoundId.BGM GetBgmId() => m_BgmPlayer?.GetCurrentId() ?? SoundId.BGM.None;

    /// <summary>Calls the action once, when no music plays any more.</summary>
    public void RegisterOnFinishBGM(Action action) => m_OnFinishBgm += action;

    public void ChangeSnapshot(MainMixer.Snapshot snapshot, float duration) => Mixer?.TransitionTo(snapshot, duration);

    public void ChangeSnapshot(MainMixer.Snapshot[] snapshots, float[] weights, float duration) =>
        Mixer?.TransitionTo(snapshots, weights, duration);

    ISoundPlayContext ISoundPlayer.PlaySe(int id, float volume, float pitch, bool loop, float pan) =>
        PlaySe((SoundId.SE)id, volume, pitch, loop, pan);

    void ISoundPlayer.PlayBgm(int id, bool noLoop, float fadeTime, float seekTime) =>
        PlayBgm((SoundId.BGM)id, noLoop, fadeTime, seekTime);

    PlayAudioContext Play(AudioData? data, Func<IFuture<AudioData>> load, PlayAudioContext context)
    {
        if (!Initialized)
            return PlayAudioContext.Empty;
        if (data is not null)
            return Play(data, context);
        context.IsLoading = true;
        load()
            .Observe(
                (loaded, error) =>
                {
                    // The caller has stopped the sound while it loaded.
                    if (!context.IsLoading)
                        return;
                    context.IsLoading = false;
                    if (error is not null || !Play(loaded, context).IsValid())
                        context.Dispose();
                }
            );
        return context;
    }

    PlayAudioContext Play(AudioData? data, PlayAudioContext context)
    {
        if (data?.Clip is null)
            AppLog.Sound.Error("play audio data is null.");
        else if (m_Groups.ElementAtOrDefault((int)data.Group) is { } group)
            return group.Play(data, context);
        else
            AppLog.Sound.Error("play audio data group is null. {0}:{1}", data.AssetName, data.Group);
        return PlayAudioContext.Empty;
    }

    // A new sound device needs the mixer's seek position again.
    void OnAudioConfigurationChanged(bool _)
    {
        if (Mixer is not { } mixer)
            return;
        var snapshot = mixer.CurrentSnapshot;
        mixer.TransitionTo(MainMixer.Snapshot.Default, 0.1f);
        mixer.TransitionTo(snapshot, 0.1f);
    }
}
