namespace Brevant;

/// <summary>One volume with its slider.</summary>
public class UIMenuOptionVolume : Component
{
    public enum SoundType
    {
        VOICE = 0,
        BGM = 1,
        SE = 2,

        /// <summary>The crowd.</summary>
        GAYA = 3,
    }

    Slider m_Slider;
    Text? m_ValueLabel;

    /// <summary>Called with a volume from 0 to 1.</summary>
    Action<SoundType, float>? OnVolumeChanged;

    public void Setup(float volume, Action<SoundType, float> onVolumeChanged)
    {
        OnVolumeChanged = null;
        m_Slider.Value = m_Slider.Maximum * volume;
        ShowValue();
        OnVolumeChanged = onVolumeChanged;
    }

    /// <summary>Each slider names the kind of sound whose volume it changes.</summary>
    public void OnChangeValue(SoundType type)
    {
        ShowValue();
        if (OnVolumeChanged is null)
            return;
        SoundManager.I.PlaySe(SoundId.SE.VolumeControlSlid);
        OnVolumeChanged(type, m_Slider.Value / m_Slider.Maximum);
    }

    void ShowValue()
    {
        m_ValueLabel?.Value = ((int)m_Slider.Value).ToString();
    }
}
