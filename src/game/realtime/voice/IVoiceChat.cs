using Parlo;

namespace Quorix.VoIP;

/// <summary>The configuration of voice chat. Each setter returns the same object.</summary>
public interface IVoiceChatConfig
{
    VoiceChatImpl Derive(SceneObject host);

    /// <summary>Hears the others as they are played: 16-bit samples as bytes, sampling rate, channels. It runs on the sound's thread.</summary>
    IVoiceChatConfig SetAudioCallback(Action<byte[], int, int>? callback);
    IVoiceChatConfig SetMute(bool input, bool output);
    IVoiceChatConfig SetAllowBluetoothMic(bool allow);
    IVoiceChatConfig SetAllowBluetoothA2DP(bool allow);
    IVoiceChatConfig SetChangeAndroidAudioMode(bool change);

    /// <summary>Called last, to change the voice client's own settings.</summary>
    IVoiceChatConfig SetupConfig(Action<VoiceClientConfig>? callback);
}

public interface ILoginInfo;

public interface IChannelInfo;

public interface IParticipantIdentifier;

public interface IVoiceChannel
{
    IEnumerable<IParticipant> Participants { get; }
    bool TryGetParticipant(IParticipantIdentifier identifier, out IParticipant? participant);
    IFuture<bool> Leave();
    void SetPosition(Vector3 speaker, Vector3 listener, Vector3 forward, Vector3 up);
}

public interface IParticipant
{
    bool IsSelf { get; }
    string Identifier { get; }
    string Name { get; }
    bool IsSpeaking { get; }
    float Energy { get; }

    /// <summary>-1 to 1, for this device alone.</summary>
    float VolumeAdjustment { get; set; }
    bool Mute { get; set; }
}

public interface IAudioDevices
{
    bool InputMute { get; set; }
    bool OutputMute { get; set; }
    float InputVolumeAdjustment { get; set; }
    float OutputVolumeAdjustment { get; set; }
    string? InputDevice { get; }
    string? OutputDevice { get; }
    bool EchoCancellationEnabled { get; set; }
    IFuture<string[]> GetInputDevices();
    IFuture<string[]> GetOutputDevices();
    IFuture<bool> SetInputDevice(string name);
    IFuture<bool> SetOutputDevice(string name);
}

public abstract class VoiceChatImpl : Component
{
    public abstract IAudioDevices AudioDevices { get; }
    public abstract IFuture<bool> Login(ILoginInfo info);
    public abstract IFuture<IVoiceChannel> Join(IChannelInfo info);
    public abstract IFuture<bool> Leave(IVoiceChannel channel);
    public abstract IFuture<bool> Logout();
    public abstract IFuture<bool> Abort();
}
