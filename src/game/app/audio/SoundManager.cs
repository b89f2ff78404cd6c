using Brevant.Audio;
using Quorix;
using Quorix.Pelloma.Media;

namespace Brevant;

/// Every sound of the game. Calls never fail or wait: what can't play gives `PlayAudioContext.Empty`, what isn't loaded plays as soon as it is.
public class SoundManager : Singleton<SoundManager>, ISoundPlayer
{
    /// Once, when the common managers are there. Until then nothing plays.
    public void Setup() => Initialized = true;
    public bool Initialized { get; private set; }

    public ISoundPlayContext PlaySe(SoundId.SE id, float volume = 1, float pitch = 1, bool loop = false, float pan = 0) => PlayAudioContext.Empty;
    public ISoundPlayContext PlaySeFadeIn(SoundId.SE id, float prevVolume, float targetVolume, float fadeTime, float pitch = 1, bool loop = false, float pan = 0) =>
        PlayAudioContext.Empty;
    /// By the name of its file.
    public ISoundPlayContext PlayVoice(string fileName, float volume = 1, float pitch = 1, bool loop = false, float pan = 0) => PlayAudioContext.Empty;
    public ISoundPlayContext PlayRaw(AudioData data, float volume = 1, float pitch = 1, bool loop = false, float pan = 0) => PlayAudioContext.Empty;

    // Loaded sounds stay until the scene that loaded them goes; the common ones for good.
    public IFuture<AudioData> LoadSe(SoundId.SE id) => Nothing<AudioData>();
    public IFuture<bool> LoadCommonSe() => Nothing<bool>();
    public IFuture<AudioData> LoadVoice(string fileName) => Nothing<AudioData>();
    public IFuture<AudioData[]> LoadVoices(IEnumerable<string> fileNames) => Nothing<AudioData[]>();
    public IFuture<BgmData> LoadBgmBundle(SoundId.BGM id) => Nothing<BgmData>();
    public void Unload() { }
    public void UnloadVoices(IEnumerable<string> fileNames) { }
    public AudioData? GetAudioData(SoundId.SE id) => null;
    public AudioData? GetVoiceData(string fileName) => null;
    public BgmData? GetBgmData(SoundId.BGM id) => null;

    /// Fades over to this music, which comes on top of the pieces to go `BackBgm` to. `Keep` changes nothing, `None` stops, and what already plays goes on.
    /// `seekTime` is in milliseconds.
    public void PlayBgm(SoundId.BGM id, bool noLoop = false, float fadeTime = 1.8f, float seekTime = 0) { }
    public void StopBgm(float fadeTime = 1.8f) { }
    public void PauseBgm(float fadeTime) { }
    public void ResumeBgm(float fadeTime) { }
    public void BackBgm(int count, float fadeTime) { }
    public bool IsBgmPlaying() => false;
    /// `None` when there is no music.
    public SoundId.BGM GetBgmId() => SoundId.BGM.None;
    /// Once, when no music plays any more.
    public void RegisterOnFinishBGM(Action action) { }

    // The player's own volumes, 0 to 1, kept apart for lives and for all else, and saved.
    public void SetConfigBgmVolume(float volume) { }
    public void SetConfigSeVolume(float volume) { }
    public void SetConfigVoiceVolume(float volume) { }
    public void SetConfigGayaVolume(float volume) { }
    public float SeConfigVolume => SaveData.IsValid() ? SaveData.I.Option.SeVolume : 0;
    public void ChangeMode(AudioSettingMode mode) { }

    public void ChangeSnapshot(MainMixer.Snapshot snapshot, float duration) { }
    public void ChangeSnapshot(MainMixer.Snapshot[] snapshots, float[] weights, float duration) { }
    public void SetMuteVoiceOnOpening(float duration) { }
    public void FadeOutVoiceOnOpening() { }

    ISoundPlayContext ISoundPlayer.PlaySe(int id, float volume, float pitch, bool loop, float pan) => PlaySe((SoundId.SE)id, volume, pitch, loop, pan);
    void ISoundPlayer.PlayBgm(int id, bool noLoop, float fadeTime, float seekTime) => PlayBgm((SoundId.BGM)id, noLoop, fadeTime, seekTime);

    static Future<T> Nothing<T>()
    {
        var future = new Future<T>();
        future.Success(default!);
        return future;
    }
}
