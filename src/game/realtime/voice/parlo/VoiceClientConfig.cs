namespace Parlo;

/// <summary>Sees a buffer of interleaved samples on the sound's own thread, and may change it. `silent` says that there is nothing to hear in it.</summary>
public delegate void VoiceBufferCallback(
    Span<short> samples,
    int frameCount,
    int samplingRate,
    int channels,
    bool silent
);

/// <summary>How the voice client works. It is read once, when the client starts.</summary>
public sealed class VoiceClientConfig
{
    /// <summary>Gets the microphone's sound as it was read.</summary>
    public VoiceBufferCallback? AfterCaptureRead;

    /// <summary>Gets the microphone's sound as it is sent.</summary>
    public VoiceBufferCallback? BeforeCaptureSent;

    /// <summary>Gets all others' voices together, as they are played.</summary>
    public VoiceBufferCallback? BeforeRendered;

    /// <summary>The mixer group that plays the other talkers' voices; null plays them unmixed.</summary>
    public MixerGroup? Output;

    /// <summary>Sends next to nothing while nobody speaks.</summary>
    public bool EnableDtx = true;

    /// <summary>For phones: a desktop has one codec, Opus, and leaves other programs' sound and the system's audio mode alone.</summary>
    public int DefaultCodecsMask;
    public bool DisableAudioDucking,
        DynamicVoiceProcessingSwitching,
        SkipAudioPreparation;
}
