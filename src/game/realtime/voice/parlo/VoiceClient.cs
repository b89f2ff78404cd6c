namespace Parlo;

/// <summary>Talks and listens through the voice service. Sessions and devices are for the main thread.</summary>
public sealed class VoiceClient
{
    VoiceCapture? capture;
    VoicePlayback? playback;
    LoginSession? session;

    public InputDevices InputDevices { get; } = new();
    public OutputDevices OutputDevices { get; } = new();

    /// <summary>Turns the microphone down while it mostly hears the loudspeakers.</summary>
    public bool EchoCancellation { get; set; } = true;

    internal VoiceClientConfig Config { get; private set; } = new();
    internal VoicePlayback Playback =>
        playback ?? throw new InvalidOperationException("the voice client isn't initialised");

    /// <summary>Plays the voices and records the microphone with components on `host`, until `Uninitialize`.</summary>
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

    /// <summary>True when somebody could hear the microphone.</summary>
    internal bool IsTalking => !InputDevices.Muted && session is { HasChannel: true };

    /// <summary>An encoded frame, from the capturing thread.</summary>
    internal void Send(ReadOnlySpan<byte> packet) => session?.Send(packet);

    /// <summary>A frame of the others, from the network's thread. What comes after `Uninitialize` nobody hears.</summary>
    internal void Hear(ReadOnlySpan<byte> frame) => playback?.Add(frame);

    /// <summary>Samples that come from elsewhere than a microphone.</summary>
    internal void Feed(ReadOnlySpan<float> samples) => capture?.Take(samples);
}
