/*
 * Names settings of the Opus codec; the first three enums carry the library's codes, so their
 * values must not be renumbered, while `FrameSize` holds plain durations.
 */
namespace Quorix.AudioStream.Opus;

// The numbers are the library's own.
public enum ApplicationType
{
    Voip = 2048,
    Audio = 2049,
    RestrictedLowDelay = 2051,
}

public enum Bandwidth
{
    Narrowband = 1101,
    Mediumband = 1102,
    Wideband = 1103,
    SuperWideband = 1104,
    Fullband = 1105,
}

public enum Signal
{
    Auto = -1000,
    Voice = 3001,
    Music = 3002,
}

/// <summary>Milliseconds.</summary>
public enum FrameSize
{
    Frame5ms = 5,
    Frame10ms = 10,
    Frame20ms = 20,
    Frame40ms = 40,
    Frame60ms = 60,
}
