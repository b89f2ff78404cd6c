using Brevant.Vantu;

namespace Brevant.Realtime;

/// <summary>How voices travel to those who only listen: frames of 20 ms.</summary>
static class VoiceFrames
{
    public const int Milliseconds = 20;

    /// <summary>Samples of a frame, over all channels.</summary>
    public static float[] NewBuffer(int samplingRate, int channel) =>
        new float[(int)MathF.Round(samplingRate * Milliseconds / 1000f) * channel];

    public static bool IsOf(this VoiceData frame, int samplingRate, int channel) =>
        (frame.SamplingRate, frame.Channel) == (samplingRate, channel);
}
