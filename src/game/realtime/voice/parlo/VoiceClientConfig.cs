namespace Parlo;

/// Sees a buffer of interleaved samples on the sound's own thread, and may change it. `silent` says that there is nothing to hear in it.
public delegate void VoiceBufferCallback(
    Span<short> samples,
    int frameCount,
    int samplingRate,
    int channels,
    bool silent
);

/// How the voice client works. It is read once, when the client starts.
public sealed class VoiceClientConfig
{
    /// Gets the microphone's sound as it was read.
    public VoiceBufferCallback? AfterCaptureRead;

    /// Gets the microphone's sound as it is sent.
    public VoiceBufferCallback? BeforeCaptureSent;

    /// Gets all others' voices together, as they are played.
    public VoiceBufferCallback? BeforeRendered;

    /// The mixer group that plays the other talkers' voices; null plays them unmixed.
    public MixerGroup? Output;

    /// Sends next to nothing while nobody speaks.
    public bool EnableDtx = true;

    /// For phones: a desktop has one codec, Opus, and leaves other programs' sound and the system's audio mode alone.
    public int DefaultCodecsMask;
    public bool DisableAudioDucking,
        DynamicVoiceProcessingSwitching,
        SkipAudioPreparation;
}
