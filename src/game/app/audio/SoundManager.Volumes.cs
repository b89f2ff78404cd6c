/*
 * Turns the saved volume options into mixer values. A change stores the new option at once and
 * starts a short fader from the old value to the new one; nothing reaches the mixer until
 * ApplyVolumes, called from the late frame, reads the faders. Setup makes the first such change,
 * from silence to the saved volumes. The options themselves live in SaveData, one AudioSetting for
 * each mode.
 */
using Brevant.Audio;

namespace Brevant;

/// <summary>The player's own volumes, 0 to 1, kept apart for lives and for all else, and saved.</summary>
public partial class SoundManager
{
    const float VolumeFadeTime = 0.2f;

    // In real time: the options stop the game.
    readonly ValueFader m_BgmVolumeFader = new(unscaled: true);
    /// <summary>
    /// Setup also hands this fader to RadioSoundController.
    /// </summary>
    readonly ValueFader m_SeVolumeFader = new(unscaled: true);
    readonly ValueFader m_VoiceVolumeFader = new(unscaled: true);
    readonly ValueFader m_GayaVolumeFader = new(unscaled: true);

    public float SeConfigVolume => SaveData.IsValid() ? SaveData.I.Option.SeVolume : 0;

    public void SetConfigBgmVolume(float volume) =>
        SetVolume(m_BgmVolumeFader, SaveData.I.Option.BgmVolume, volume, SaveData.I.Option.SetBgmVolume);

    public void SetConfigSeVolume(float volume) =>
        SetVolume(m_SeVolumeFader, SaveData.I.Option.SeVolume, volume, SaveData.I.Option.SetSeVolume);

    public void SetConfigVoiceVolume(float volume) =>
        SetVolume(m_VoiceVolumeFader, SaveData.I.Option.VoiceVolume, volume, SaveData.I.Option.SetVoiceVolume);

    public void SetConfigGayaVolume(float volume) =>
        SetVolume(m_GayaVolumeFader, SaveData.I.Option.GayaVolume, volume, SaveData.I.Option.SetGayaVolume);

    /// <summary>
    /// The old mode's setting is fetched as an argument, before FadeVolumes switches the mode;
    /// afterwards CurrentAudioMode could no longer lead to it.
    /// </summary>
    public void ChangeMode(AudioSettingMode mode)
    {
        if (SaveData.IsValid())
            FadeVolumes(SaveData.I.Option.GetSetting(SaveData.I.Option.CurrentAudioMode), mode);
    }

    /// <summary>
    /// Only the fader moves; the saved voice volume stays, so FadeOutVoiceOnOpening can return to
    /// it.
    /// </summary>
    public void SetMuteVoiceOnOpening(float duration) =>
        m_VoiceVolumeFader.Start(SaveData.I.Option.VoiceVolume, 0, duration);

    public void FadeOutVoiceOnOpening() => m_VoiceVolumeFader.Start(0.1f, SaveData.I.Option.VoiceVolume, 2);

    /// <summary>
    /// The caller reads before ahead of the call, so store can't change where the fade starts.
    /// </summary>
    static void SetVolume(ValueFader fader, float before, float volume, Action<float> store)
    {
        volume = Math.Clamp(volume, 0, 1);
        fader.Start(before, volume, VolumeFadeTime);
        store(volume);
        SaveData.I.Option.SetDirty(false);
    }

    void FadeVolumes(AudioSetting from, AudioSettingMode mode)
    {
        if (!SaveData.IsValid())
            return;
        SaveData.I.Option.ChangeAudioMode(mode);
        var to = SaveData.I.Option.GetSetting(mode);
        m_BgmVolumeFader.Start(from.BgmVolume, to.BgmVolume, VolumeFadeTime);
        m_SeVolumeFader.Start(from.SeVolume, to.SeVolume, VolumeFadeTime);
        m_VoiceVolumeFader.Start(from.VoiceVolume, to.VoiceVolume, VolumeFadeTime);
        m_GayaVolumeFader.Start(from.GayaVolume, to.GayaVolume, VolumeFadeTime);
    }

    void ApplyVolumes()
    {
        // Only running faders write, so between changes the mixer keeps the last value. A voice
        // volume of 0.7 goes out as 1.4 before the conversion to decibels.
        Apply(m_BgmVolumeFader, MainMixer.Param.ConfigBGMVolume);
        Apply(m_SeVolumeFader, MainMixer.Param.ConfigSEVolume);
        // Voices go up to twice their own loudness.
        Apply(m_VoiceVolumeFader, MainMixer.Param.ConfigVoiceVolume, 2);
        Apply(m_GayaVolumeFader, MainMixer.Param.ConfigGayaVolume);
    }

    void Apply(ValueFader fader, MainMixer.Param param, float scale = 1)
    {
        if (fader.IsPlaying)
            Mixer!.ApplyParam(param, AudioUtility.VolumeToDecibel(fader.Get() * scale, true));
    }
}
