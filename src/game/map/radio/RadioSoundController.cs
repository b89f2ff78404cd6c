using Brevant.Audio;

namespace Brevant;

/// <summary>Makes room for the radio of the map: other voices are silent while it talks, and effects step back.</summary>
public sealed class RadioSoundController(Mixer mixer, MainMixer.Control mainMixer, ValueFader seVolumeFader)
{
    const float FadeTime = 0.2f;

    /// <summary>The other voices' volume in decibels, while they are silent.</summary>
    float? m_PrevSeVolume;

    /// <summary>Fades the effects from one volume of the options to another.</summary>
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
