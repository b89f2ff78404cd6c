/*
 * Turns recorded samples of the field of view into one value per frame. `Setup` creates the mixer
 * and adds the callback; `Update` then seeks the mixer and passes on its value, once something has
 * been received.
 */
namespace Quorix.Pelloma.Media;

/// <summary>Plays the recorded camera's field of view.</summary>
public sealed class CameraTrackPlayer : TrackPlayer
{
    TrackDataReceiver<CameraMediaData> m_Receiver;
    CameraDataMixer? m_Mixer;

    /// <summary>Degrees, in each frame.</summary>
    event Action<float>? OnChangeFov;

    /// <summary>
    /// Must follow `OnInitialize`, which creates the receiver the mixer reads. The range of 1000
    /// lets samples count as near within 500 milliseconds.
    /// </summary>
    public void Setup(Action<float> onChangeFov)
    {
        OnChangeFov += onChangeFov;
        m_Mixer = new CameraDataMixer(m_Receiver, 1000);
    }

    protected override void OnInitialize() => m_Receiver = AddReceiver<CameraMediaData>();

    public override void Update()
    {
        if (OnChangeFov is null || m_Mixer is null || m_Receiver.LastReceive is null)
            return;
        m_Mixer.Seek(Timeline.Tick);
        OnChangeFov(m_Mixer.CurrentFov);
    }

    protected override void OnDispose() => OnChangeFov = null;
}

public sealed class CameraDataMixer(TrackDataReceiver<CameraMediaData> receiver, long rangeTick)
    : MediaDataMixer<CameraMediaData>(receiver, rangeTick)
{
    public float CurrentFov { get; private set; }

    /// <summary>
    /// With 40 degrees at tick 1000 and 60 at 1400, tick 1100 gives a rate of 0.25 and so 45
    /// degrees.
    /// </summary>
    protected override void OnInput(long tick, CameraMediaData prev, CameraMediaData next) =>
        CurrentFov = float.Lerp(prev.Fovy, next.Fovy, RateOf(tick, prev, next));

    protected override void OnInput(long tick, CameraMediaData data) => CurrentFov = data.Fovy;
}
