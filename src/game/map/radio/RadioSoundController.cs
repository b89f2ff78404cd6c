using Brevant.Audio;

namespace Brevant;

/// <summary>Mutes all other voices and turns the sound effects down while the radio talks.</summary>
public sealed class RadioSoundController(Mixer mixer, MainMixer.Control mainMixer, ValueFader seVolumeFader)
{
    const float FadeTime = 0.2f;

    /// <summary>The volume to give back to the other voices, in decibels; null while they aren't muted.</summary>
    float? m_PrevSeVolume;

    /// <summary>Fades the volume of the sound effects. Both volumes are on the scale of the options.</summary>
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

    /// <summary>Gives the other voices the volume that they had before `MuteVoiceOnlyVolume`.</summary>
    public void BackVoiceOnlyVolume()
    {
        if (m_PrevSeVolume is not { } before)
            return;
        mainMixer.ApplyParam(MainMixer.Param.ConfigVoiceOnlyVolume, before);
        m_PrevSeVolume = null;
    }

    /// <summary>Decibels.</summary>
    public float GetVoiceOnlyVolume() => Get(MainMixer.Param.ConfigVoiceOnlyVolume);

    public float GetSEVolume() => Get(MainMixer.Param.ConfigSEVolume);

    float Get(MainMixer.Param param) => mixer.TryGetValue(param.ToString(), out var decibels) ? decibels : -1;
}
