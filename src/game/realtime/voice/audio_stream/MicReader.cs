/*
 * Records one microphone into a looping clip and passes its progress to the listeners. After
 * Setup, OnFrame reads the recording position and hands it to each context from Create, which cuts
 * out its own pieces. If the recording has stopped, OnFrame runs Setup again.
 */
namespace Quorix.AudioStream;

/// <summary>Records from a microphone, and begins anew when that stops.</summary>
public sealed class MicReader : Component, IMicReader
{
    readonly List<MicReaderContext> m_Contexts = [];

    public SamplingRate SamplingRate { get; private set; }
    public int DeviceId { get; private set; }
    public string? DeviceName { get; private set; }
    public Channel Channel { get; private set; }
    public MicType Type => MicType.Hardware;

    /// <summary>The recording, a loop of one second; null without a microphone.</summary>
    public AudioClip? Clip { get; private set; }
    public event Action<AudioClip?>? OnChangeClip;

    public void Setup(SamplingRate samplingRate, int deviceId)
    {
        SamplingRate = samplingRate;
        DeviceId = deviceId;
        // The id is an index into the present list of devices; one past its end means no
        // microphone and a null clip.
        DeviceName = deviceId < Microphone.Devices.Count ? Microphone.Devices[deviceId] : null;
        Clip = DeviceName is null ? null : Microphone.Start(DeviceName, loops: true, seconds: 1, (int)samplingRate);
        Channel = (Channel)(Clip?.Channels ?? 1);
        OnChangeClip?.Invoke(Clip);
    }

    public IMicReaderContext Create(int bufferSize)
    {
        var context = new MicReaderContext(this, bufferSize);
        m_Contexts.Add(context);
        return context;
    }

    public void Release(MicReaderContext context) => m_Contexts.Remove(context);

    protected override void OnFrame()
    {
        if (Clip is null)
            return;
        if (!Microphone.IsRecording(DeviceName))
            Setup(SamplingRate, DeviceId);
        // Setup may have found no device this time and left the clip null.
        if (Clip is null)
            return;
        var position = Microphone.Position(DeviceName);
        // An index loop, because a listener may create or release a context while it is being
        // served, which would make a foreach throw.
        for (var i = 0; i < m_Contexts.Count; i++)
            m_Contexts[i].Update(Clip, position);
    }

    protected override void OnDestroyed()
    {
        if (Clip is null)
            return;
        Microphone.Stop(DeviceName);
        Clip = null;
        OnChangeClip?.Invoke(null);
        m_Contexts.Clear();
    }
}
