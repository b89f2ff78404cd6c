namespace Brevant;

/// How loud one kind of sounds is, 0 to 1.
public class UIMenuOptionVolume : Component
{
    const float Steps = 100;

    public enum SoundType
    {
        VOICE = 0,
        BGM = 1,
        SE = 2,
        GAYA = 3,
    }

    Slider m_Slider;
    Text? m_ValueLabel;

    public Action<SoundType, float>? OnVolumeChanged;

    public void Setup(float volume, Action<SoundType, float> onVolumeChanged)
    {
        OnVolumeChanged = null;
        m_Slider.Value = volume * Steps;
        ShowValue();
        OnVolumeChanged = onVolumeChanged;
    }

    /// For the slider, which knows its kind.
    public void OnChangeValue(SoundType type)
    {
        ShowValue();
        OnVolumeChanged?.Invoke(type, m_Slider.Value / Steps);
    }

    void ShowValue()
    {
        if (m_ValueLabel.Exists())
            m_ValueLabel.Value = ((int)m_Slider.Value).ToString();
    }
}
