namespace Engine;

/// What can be set on a group of the mixer.
internal enum MixerValue
{
    /// Decibels.
    Volume,

    /// Pitch and speed of what plays in it.
    Pitch,

    /// Hertz above and below which it is muffled.
    LowPass,
    HighPass,

    /// The share of reverb.
    Reverb,

    /// Pitch without speed, and the length in samples of what is repeated or left out for it.
    PitchShift,
    ShiftWindow,
}
