using Brevant.Audio;

namespace Brevant;

/// Makes room for the radio of the map: other voices are silent while it talks, and effects step back.
public sealed class RadioSoundController(Mixer mixer, MainMixer.Control mainMixer, ValueFader seVolumeFader)
{
    const float FadeTime = 0.2f;

    /// The other voices' volume in decibels, while they are silent.
    float? m_PrevSeVolume;

    /// Fades the effects from one volume of the options to another.
    public void FadeSEVolumeOnly(float start, float end)
    {
        seVolumeFader.Reset();
        seVolumeFader.Start(start, end, FadeTime);
    }

    public void MuteVoiceOnlyVolume()
    {
        if (m_PrevSeVolume is not null)
            return;
        m_PrevSeVolume = GetVoiceOnlyVolume();
        mainMixer.ApplyParam(MainMixer.Param.ConfigVoiceOnlyVolume, AudioUtility.VolumeToDecibel(0, true));
    }

    /// Gives the other voices the volume that they had before `MuteVoiceOnlyVolume`.
    public void BackVoiceOnlyVolume()
    {
        if (m_PrevSeVolume is not { } before)
            return;
        mainMixer.ApplyParam(MainMixer.Param.ConfigVoiceOnlyVolume, before);
        m_PrevSeVolume = null;
    }

    /// Decibels.
    public float GetVoiceOnlyVolume() => Get(MainMixer.Param.ConfigVoiceOnlyVolume);

    public float GetSEVolume() => Get(MainMixer.Param.ConfigSEVolume);

    float Get(MainMixer.Param param) => mixer.TryGetValue(param.ToString(), out var decibels) ? decibels : -1;
}
