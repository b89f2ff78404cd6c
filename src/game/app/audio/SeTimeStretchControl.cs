/*
 * Drives two mixer values against each other: SeTimeStretchPitch carries the speed, and
 * SePitchShifterPitch its reciprocal, which cancels the change of pitch. Set writes both directly.
 * Fade only starts the faders, and their values reach the mixer when SoundManager's late frame
 * calls Update.
 */
namespace Brevant.Audio;

/// <summary>Makes the effects of the group `TimeStretch` faster or slower and keeps their pitch.</summary>
public sealed class SeTimeStretchControl
{
    readonly MainMixer.Control m_Mixer;
    readonly ValueFader m_PitchFader = new();
    readonly ValueFader m_PitchShifterPitchFader = new();
    readonly ValueFader m_PitchShifterFFTFader = new();
    /// <summary>
    /// The last values sent to the mixer, from which a new Fade starts, even in the middle of
    /// another.
    /// </summary>
    float m_Pitch;
    float m_PitchShifterPitch;
    float m_PitchShifterFFT;

    public SeTimeStretchControl(MainMixer.Control mixer)
    {
        m_Mixer = mixer;
        Set(1);
    }

    /// <summary>Changes the speed at once; it can be half to double.</summary>
    public void Set(float scale)
    {
        m_PitchFader.Reset();
        m_PitchShifterPitchFader.Reset();
        SetPitch(Math.Clamp(scale, 0.5f, 2));
        // Uses the clamped value: a scale of 4 becomes 2, and the shifter gets 0.5.
        SetPitchShifterPitch(1 / m_Pitch);
    }

    public void Fade(float scale, float time)
    {
        scale = Math.Clamp(scale, 0.5f, 2);
        m_PitchFader.Start(m_Pitch, scale, time);
        m_PitchShifterPitchFader.Start(m_PitchShifterPitch, 1 / scale, time);
        // At scale 1 both formulas give 1024; scale 2 gives 2048, and 0.5 gives 1.5 * 768 + 256 =
        // 1408.
        m_PitchShifterFFTFader.Start(m_PitchShifterFFT, ScaleToFFTValue(scale), time);
    }

    public void Reset() => Set(1);

    /// <summary>Call it every frame.</summary>
    public void Update()
    {
        // The Get that ends a fade still returns the target, so the final value is written too.
        if (m_PitchFader.IsPlaying)
            SetPitch(m_PitchFader.Get());
        if (m_PitchShifterPitchFader.IsPlaying)
            SetPitchShifterPitch(m_PitchShifterPitchFader.Get());
        if (!m_PitchShifterFFTFader.IsPlaying)
            return;
        m_PitchShifterFFT = m_PitchShifterFFTFader.Get();
        m_Mixer.ApplyParam(MainMixer.Param.SePitchShifterFFT, m_PitchShifterFFT);
    }

    /// <summary>The FFT size with which the mixer shifts the pitch.</summary>
    public static float ScaleToFFTValue(float scale) => scale >= 1 ? scale * 1024 : (2 - scale) * 768 + 256;

    void SetPitch(float pitch)
    {
        m_Pitch = pitch;
        m_Mixer.ApplyParam(MainMixer.Param.SeTimeStretchPitch, pitch);
    }

    void SetPitchShifterPitch(float pitch)
    {
        m_PitchShifterPitch = pitch;
        m_Mixer.ApplyParam(MainMixer.Param.SePitchShifterPitch, pitch);
    }
}
