using Brevant.Vantu;

namespace Brevant.Realtime;

/// How voices travel to those who only listen: frames of 20 ms.
static class VoiceFrames
{
    public const int Milliseconds = 20;

    /// Samples of a frame, over all channels.
    public static float[] NewBuffer(int samplingRate, int channel) =>
        new float[(int)MathF.Round(samplingRate * Milliseconds / 1000f) * channel];

    public static bool IsOf(this VoiceData frame, int samplingRate, int channel) =>
        (frame.SamplingRate, frame.Channel) == (samplingRate, channel);
}
