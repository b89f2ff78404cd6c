namespace Engine;

/// <summary>What can be set on a group of the mixer.</summary>
internal enum MixerValue
{
    /// <summary>Decibels.</summary>
    Volume,

    /// <summary>Pitch and speed of what plays in it.</summary>
    Pitch,

    /// <summary>Hertz above and below which it is muffled.</summary>
    LowPass,
    HighPass,

    /// <summary>The share of reverb.</summary>
    Reverb,

    /// <summary>Pitch without speed, and the window of the `PitchShifter` in samples.</summary>
    PitchShift,
    ShiftWindow,
}
