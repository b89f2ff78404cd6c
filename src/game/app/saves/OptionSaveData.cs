/*
 * Holds two sets of volumes, one for lives and one for everything else, beside a few switches.
 * ChangeAudioMode picks the set, and the volume getters and setters reach it through Current, so
 * the mode must be right before a volume is read or changed. OutGameAudio, LiveAudio and
 * GetSetting reach a set whatever the mode is.
 */
namespace Brevant;

public enum AudioSettingMode
{
    None = 0,
    OutGame = 1,
    Live = 2,
}

/// <summary>The player's volumes, 0 to 1.</summary>
[Serializable]
public class AudioSetting
{
    public float SeVolume = 0.5f;
    public float BgmVolume = 0.5f;
    public float VoiceVolume = 0.5f;

    /// <summary>The crowd.</summary>
    public float GayaVolume = 0.5f;
}

/// <summary>What the player chose in the options.</summary>
[PrefsKey(PrefsKey.Option)]
public class OptionSaveData : PrefsData
{
    /// <summary>
    /// Not part of the stored record. It starts as None, so the volumes are those outside lives
    /// until ChangeAudioMode is called.
    /// </summary>
    [NonSerialized]
    AudioSettingMode m_currentAudioMode;
    AudioSetting m_outGameAudio = new();
    AudioSetting m_liveAudio = new();
    bool m_IsHighFramerate = true;
    bool m_IsBackTVMode = true;
    bool m_EnableAccountSettingNotice = true;

    public AudioSetting OutGameAudio => m_outGameAudio;
    public AudioSetting LiveAudio => m_liveAudio;
    public AudioSettingMode CurrentAudioMode => m_currentAudioMode;

    /// <summary>
    /// None has no volumes of its own and shares those of OutGame.
    /// </summary>
    public AudioSetting GetSetting(AudioSettingMode mode) =>
        mode == AudioSettingMode.Live ? m_liveAudio : m_outGameAudio;

    /// <summary>Selects the mode to which the volumes below belong.</summary>
    public void ChangeAudioMode(AudioSettingMode mode) => m_currentAudioMode = mode;

    /// <summary>
    /// Looked up at each use, so a change of mode counts from the next read or write.
    /// </summary>
    AudioSetting Current => GetSetting(m_currentAudioMode);
    public float SeVolume => Current.SeVolume;
    public float BgmVolume => Current.BgmVolume;
    public float VoiceVolume => Current.VoiceVolume;
    public float GayaVolume => Current.GayaVolume;

    /// <summary>
    /// Changes one set only: in Live, setting 0.8 leaves OutGameAudio at its 0.5.
    /// </summary>
    public void SetSeVolume(float volume) => Current.SeVolume = volume;

    public void SetBgmVolume(float volume) => Current.BgmVolume = volume;

    public void SetVoiceVolume(float volume) => Current.VoiceVolume = volume;

    public void SetGayaVolume(float volume) => Current.GayaVolume = volume;

    public bool IsHighFramerate => m_IsHighFramerate;

    public void SetIsHighFramerate(bool high) => m_IsHighFramerate = high;

    public int GetFrameRate() => m_IsHighFramerate ? 60 : 30;

    /// <summary>When set, a live returns from the player's own camera to the broadcast one after a while.</summary>
    public bool IsBackTVMode => m_IsBackTVMode;

    public void SetIsBackTVMode(bool back) => m_IsBackTVMode = back;

    public bool EnableAccountSettingNotice => m_EnableAccountSettingNotice;

    public void SetEnableAccountSettingNotice(bool enable) => m_EnableAccountSettingNotice = enable;
}
