/*
 * Connects up to four volume sliders to one of two stores. `Setup` keeps the mode and gives each
 * slider its starting value and the same callback. When a slider moves, it hands its kind of sound
 * and the new volume to `OnVolumeChanged`, which picks the store by the mode: `Live` goes into the
 * saved options, `OutGame` goes straight to the sound manager.
 */
namespace Brevant;

/// <summary>The volumes of lives, or those of all else.</summary>
[Serializable]
public class UISoundSliderGroup
{
    /// <summary>
    /// A slider that is null is skipped in `Setup`, so a group may go without some of the four
    /// kinds.
    /// </summary>
    UIMenuOptionVolume? m_BGMSlider;
    UIMenuOptionVolume? m_SESlider;
    UIMenuOptionVolume? m_VoiceSlider;
    UIMenuOptionVolume? m_GayaSlider;
    AudioSettingMode m_mode;

    public void Setup(AudioSetting setting, AudioSettingMode mode)
    {
        m_mode = mode;
        // Setting the starting value isn't taken for a change, as the slider drops its callback
        // until the value is in place.
        m_BGMSlider?.Setup(setting.BgmVolume, OnVolumeChanged);
        m_SESlider?.Setup(setting.SeVolume, OnVolumeChanged);
        m_VoiceSlider?.Setup(setting.VoiceVolume, OnVolumeChanged);
        m_GayaSlider?.Setup(setting.GayaVolume, OnVolumeChanged);
    }

    void OnVolumeChanged(UIMenuOptionVolume.SoundType type, float volume)
    {
        // A mode other than these two leaves the change without effect.
        if (m_mode == AudioSettingMode.Live)
            Store(type, volume);
        else if (m_mode == AudioSettingMode.OutGame)
            Hear(type, volume);
    }

    /// <summary>Keeps the volume for the next live.</summary>
    static void Store(UIMenuOptionVolume.SoundType type, float volume)
    {
        var setting = SaveData.I.Option.LiveAudio;
        switch (type)
        {
            case UIMenuOptionVolume.SoundType.VOICE:
                setting.VoiceVolume = volume;
                break;
            case UIMenuOptionVolume.SoundType.BGM:
                setting.BgmVolume = volume;
                break;
            case UIMenuOptionVolume.SoundType.SE:
                setting.SeVolume = volume;
                break;
            case UIMenuOptionVolume.SoundType.GAYA:
                setting.GayaVolume = volume;
                break;
        }
        // One call after the switch marks the options as changed, whichever volume was written.
        SaveData.I.Option.SetDirty(false);
    }

    /// <summary>Changes the volume at once; the sound manager keeps it.</summary>
    static void Hear(UIMenuOptionVolume.SoundType type, float volume)
    {
        switch (type)
        {
            case UIMenuOptionVolume.SoundType.VOICE:
                SoundManager.I.SetConfigVoiceVolume(volume);
                break;
            case UIMenuOptionVolume.SoundType.BGM:
                SoundManager.I.SetConfigBgmVolume(volume);
                break;
            case UIMenuOptionVolume.SoundType.SE:
                SoundManager.I.SetConfigSeVolume(volume);
                break;
            case UIMenuOptionVolume.SoundType.GAYA:
                SoundManager.I.SetConfigGayaVolume(volume);
                break;
        }
    }
}
