namespace Parlo;

/// Talks and listens through the voice service. Sessions and devices are for the main thread.
public sealed class VoiceClient
{
    VoiceCapture? capture;
    VoicePlayback? playback;
    LoginSession? session;

    public InputDevices InputDevices { get; } = new();
    public OutputDevices OutputDevices { get; } = new();

    /// Turns the microphone down while it mostly hears the loudspeakers.
    public bool EchoCancellation { get; set; } = true;

    internal VoiceClientConfig Config { get; private set; } = new();
    internal VoicePlayback Playback =>
        playback ?? throw new InvalidOperationException("the voice client isn't initialised");

    /// Sounds and listens on the given object until `Uninitialize`.
    public void Initialize(SceneObject host, VoiceClientConfig config)
    {
        Config = config;
        playback = host.Add<VoicePlayback>();
        playback.Begin(this);
        capture = host.Add<VoiceCapture>();
        capture.Begin(this);
    }

    public LoginSession GetLoginSession(AccountId account) => session = new LoginSession(this, account);

    public void Uninitialize()
    {
        session?.Logout();
        if (capture.Exists())
            capture.RemoveSelf();
        if (playback.Exists())
            playback.RemoveSelf();
        capture = null;
        playback = null;
    }

    /// True when somebody could hear the microphone.
    internal bool IsTalking => !InputDevices.Muted && session is { HasChannel: true };

    /// An encoded frame, from the capturing thread.
    internal void Send(ReadOnlySpan<byte> packet) => session?.Send(packet);

    /// A frame of the others, from the network's thread. What comes after `Uninitialize` nobody hears.
    internal void Hear(ReadOnlySpan<byte> frame) => playback?.Add(frame);

    /// Samples that come from elsewhere than a microphone.
    internal void Feed(ReadOnlySpan<float> samples) => capture?.Take(samples);
}
