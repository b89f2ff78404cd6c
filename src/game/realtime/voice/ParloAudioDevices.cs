/*
 * Adapts the voice client's device lists and echo cancellation to IAudioDevices. It keeps no
 * settings of its own: reads and writes go straight to the client, and the futures are complete
 * when they are returned.
 */
using Parlo;

namespace Quorix.VoIP;

public sealed class ParloAudioDevices(VoiceClient client) : IAudioDevices
{
    readonly VoiceClient m_Client = client;
    readonly VoiceDevices m_InputDevices = client.InputDevices,
        m_OutputDevices = client.OutputDevices;

    public bool InputMute
    {
        get => m_InputDevices.Muted;
        set => m_InputDevices.Muted = value;
    }
    public bool OutputMute
    {
        get => m_OutputDevices.Muted;
        set => m_OutputDevices.Muted = value;
    }
    public float InputVolumeAdjustment
    {
        // Converts between the client's whole steps and a fraction, 50 steps to 1. The cast cuts
        // off the rest: 0.5 is stored as 25 and reads back as 0.5, but 0.33 becomes 16 and reads
        // back as 0.32.
        get => m_InputDevices.VolumeAdjustment / 50f;
        set => m_InputDevices.VolumeAdjustment = (int)(value * 50);
    }
    public float OutputVolumeAdjustment
    {
        get => m_OutputDevices.VolumeAdjustment / 50f;
        set => m_OutputDevices.VolumeAdjustment = (int)(value * 50);
    }
    public string? InputDevice => m_InputDevices.ActiveName;
    public string? OutputDevice => m_OutputDevices.ActiveName;
    public bool EchoCancellationEnabled
    {
        get => m_Client.EchoCancellation;
        set => m_Client.EchoCancellation = value;
    }

    public IFuture<string[]> GetInputDevices() => FutureHelper.Succeeded(m_InputDevices.Refresh());

    public IFuture<string[]> GetOutputDevices() => FutureHelper.Succeeded(m_OutputDevices.Refresh());

    public IFuture<bool> SetInputDevice(string name) => SetDevice(m_InputDevices, name);

    public IFuture<bool> SetOutputDevice(string name) => SetDevice(m_OutputDevices, name);

    /// <summary>
    /// An unavailable name gives a failed future, not a successful one holding false.
    /// </summary>
    static IFuture<bool> SetDevice(VoiceDevices devices, string name) =>
        devices.SetActive(name)
            ? FutureHelper.Succeeded(true)
            : FutureHelper.Failed<bool>(new Exception("not found available device."));
}
