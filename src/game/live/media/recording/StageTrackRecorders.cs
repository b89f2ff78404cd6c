/*
 * Records what belongs to the stage: the camera, the ladder's branches, held objects, sounds and
 * requests to catch up. Camera and branches are sampled at the base class's interval, and held
 * objects at an adaptive one as well as on each change. Sounds and refreshes are recorded only
 * when their methods are called. Camera, sound and refresh samples carry a revision that rises
 * with each change or request.
 */
using Brevant.Live;
using Quorix.SimpleEvent;

namespace Quorix.Pelloma.Media;

/// <summary>Records the camera's field of view, in whole degrees.</summary>
public sealed class CameraTrackRecorder : SamplingTrackRecorder
{
    readonly CameraMediaData m_Data = new();
    Camera? m_Camera;

    public void Setup(Camera camera) => m_Camera = camera;

    protected override void OnSamplingRecord()
    {
        if (!m_Camera.Exists())
            return;
        // Rounding hides small changes: 59.6 and 60.3 both give 60, so the revision stays the
        // same.
        var fovy = MathF.Round(m_Camera.FieldOfView);
        if (fovy != m_Data.Fovy)
            m_Data.Revision++;
        m_Data.Fovy = fovy;
        Record(m_Data);
    }
}

/// <summary>Records which branches of the ladder game are in place.</summary>
public sealed class BranchIndexTrackRecorder : SamplingTrackRecorder
{
    bool[] m_Branches = [];
    IDispatcher? m_Dispatcher;

    public enum ReceiveEvent
    {
        ChangeActiveBranch = 0,
    }

    public sealed record BranchActiveParam(int Index, bool IsActive);

    public void Setup(int count, IDispatcher? dispatcher)
    {
        m_Branches = new bool[count];
        m_Dispatcher = dispatcher;
        dispatcher?.Bind(this);
    }

    /// <summary>
    /// The sample gets a copy of the array, because `ChangeActive` goes on changing the original.
    /// </summary>
    protected override void OnSamplingRecord() => Record(new BranchIndexMediaData { BranchActiveID = [.. m_Branches] });

    protected override void OnDispose() => m_Dispatcher?.Unbind(this);

    [EventHandler(ReceiveEvent.ChangeActiveBranch)]
    void ChangeActive(BranchActiveParam param)
    {
        // Indices outside the count from `Setup` are ignored: with 3 branches, 0 to 2 are
        // accepted. Before `Setup` the array is empty and nothing is.
        if (param.Index >= 0 && param.Index < m_Branches.Length)
            m_Branches[param.Index] = param.IsActive;
    }
}

/// <summary>Records whether a performer holds an object.</summary>
public sealed class InstrumentGrabTrackRecorder : TrackRecorder
{
    const int NoHand = (int)GrabHandType.None;

    /// <summary>
    /// The interval grows from 0.2 to 1.5 seconds within one second after the last change. The
    /// exponent delays the growth: after half a second it is 0.2 + 1.3 * 0.5^6, about 0.22 seconds.
    /// </summary>
    readonly SamplingController m_Sampling = new(changeInterval: 1, minInterval: 0.2f, maxInterval: 1.5f, exponent: 6);
    InstrumentGrabMediaData m_Current = new();
    bool m_IsGripping;

    public override void Update()
    {
        // While the object is held, the quiet time restarts in each frame, so the interval stays
        // at 0.2 seconds.
        if (m_IsGripping)
            m_Sampling.Dirty();
        if (m_Sampling.IsSample())
            Record(m_Current);
    }

    public void Grip(InstrumentGrabMediaData grip) => Change(grip, isGripping: true);

    /// <summary>
    /// A drop is recorded as a grip without a hand. `Update` keeps repeating it, which makes up for
    /// a lost sample.
    /// </summary>
    public void Drop(int pellomaId) =>
        Change(
            new InstrumentGrabMediaData
            {
                PellomaID = pellomaId,
                HandType = NoHand,
                PositionOffset = new HalfVector3(default),
                RotateOffset = new HalfQuaternion(Quaternion.Identity),
            },
            isGripping: false
        );

    void Change(InstrumentGrabMediaData grip, bool isGripping)
    {
        m_Current = grip;
        m_IsGripping = isGripping;
        // The change is recorded at once, without waiting for the interval. `m_Sampling` doesn't
        // count this sample, so the next `Update` may already repeat it.
        Record(grip);
        m_Sampling.Dirty();
    }
}

/// <summary>Records which sounds play.</summary>
public sealed class SoundTrackRecoder : TrackRecorder
{
    long m_Revision;

    /// <summary>`isDirty`: the list has changed, and isn't only repeated.</summary>
    public void Sync(List<SoundData> sounds, bool isDirty)
    {
        // After revision 3, a repeated list is sent with 3 again and a changed one with 4.
        if (isDirty)
            m_Revision++;
        Record(new SoundMediaData { SoundList = sounds, Revision = m_Revision });
    }
}

/// <summary>Makes all viewers jump to the newest moment.</summary>
public sealed class DelayRefreshTrackRecorder : TrackRecorder
{
    readonly DelayRefreshMediaData m_Data = new();

    public void TriggerRefresh()
    {
        m_Data.Revision++;
        Record(m_Data);
    }
}
