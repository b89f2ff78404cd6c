using Quorix.AudioStream;

namespace Quorix.Pelloma;

/// <summary>Encoders and decoders for the sound of lives.</summary>
public static class AudioCodecProvider
{
    const int FrameSize = 20;

    public static IEncoder Encoder(int samplingRate, int channel, int bitRate) =>
        new OpusEncoder((SamplingRate)samplingRate, (Channel)channel, FrameSize, bitRate);

    public static IDecoder Decoder(int samplingRate, int channel, int frameSize, bool useFEC) =>
        new OpusDecoder((SamplingRate)samplingRate, (Channel)channel, frameSize, useFEC);

    /// <summary>The decoder supports the output's sample rate, so that the sound thread can play what it decodes.</summary>
    public static bool IsUseFastMode => Enum.IsDefined((SamplingRate)AudioOutput.Rate);

    /// <summary>The output's sample rate if the decoder supports it, which saves resampling.</summary>
    public static int GetOptimalSamplingRate(int inputSamplingRate) =>
        IsUseFastMode ? AudioOutput.Rate : inputSamplingRate;
}
