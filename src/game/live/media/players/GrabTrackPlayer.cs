/*
 * Asks the application for a hand when a sample says the object is grabbed, and keeps the object
 * on that hand until it is let go. The request goes out as a `Grab` event; the answer comes back
 * through `OnGrip`, which stores the hand and the offsets. From then on `Apply` places the target
 * on each update. The dispatcher and the target are set separately, in either order.
 */
using Brevant;
using Brevant.Live;
using Quorix.SimpleEvent;

namespace Quorix.Pelloma.Media;

/// <summary>Lets an object follow the hand that holds it. The application provides the hand.</summary>
public sealed class GrabTrackPlayer : TrackPlayer
{
    TrackDataReceiver<InstrumentGrabMediaData> m_Receiver;
    IDispatcher? m_Dispatcher;
    ITrackObject? m_Target;
    GrabHandType m_CurrentGrab = GrabHandType.None;
    Transform? m_GrabOwner;
    Vector3 m_GrabPos;
    Quaternion m_GrabRotate;
    CameraHitTransparent? m_CameraHitTransparent;

    /// <summary>The player runs when the hands have moved.</summary>
    public override PlayerUpdateType UpdateType => PlayerUpdateType.Post;

    public enum Event
    {
        Grab = 0,
    }

    /// <summary>`OnGrip` takes the hand, and what makes its performer transparent.</summary>
    public record GrabParam(InstrumentGrabMediaData Data, Action<Transform, CameraHitTransparent?> OnGrip);

    public void SetUp(IDispatcher? dispatcher) => m_Dispatcher = dispatcher;

    public void SetUp(ITrackObject target)
    {
        m_Target = target;
        Apply();
    }

    protected override void OnInitialize() => m_Receiver = AddReceiver<InstrumentGrabMediaData>();

    public override void Update()
    {
        // Comes before the sample is looked at, because the return for an unchanged grab would
        // otherwise skip moving the object.
        Apply();
        m_Receiver.Seek(Timeline.Tick);
        if (m_Receiver.Current is not { } current)
            return;
        // A change of hand is a drop followed by a new request in the same update; the same hand
        // needs nothing more.
        if (m_CurrentGrab != GrabHandType.None)
        {
            if (current.IsGrab && (int)m_CurrentGrab == current.HandType)
                return;
            m_CurrentGrab = GrabHandType.None;
            m_GrabOwner = null;
            m_Target?.OnDropped();
        }
        // The grab counts as held only once `OnGrip` is called, so the request is repeated on each
        // update until the application answers.
        if (current.IsGrab)
            m_Dispatcher?.Dispatch(Event.Grab, new GrabParam(current, (hand, hit) => OnGrip(current, hand, hit)));
    }

    protected override void OnSwapWorld(MediaWorld? from, MediaWorld? to)
    {
        MediaWorld.Swap(from, to, m_Target?.Transform);
        m_Target?.Transform.Apply();
    }

    /// <summary>
    /// The data is the sample that was dispatched, so a late answer still uses the offsets
    /// belonging to its request.
    /// </summary>
    void OnGrip(InstrumentGrabMediaData data, Transform hand, CameraHitTransparent? hit)
    {
        m_CurrentGrab = (GrabHandType)data.HandType;
        m_GrabPos = data.PositionOffset.ToVector3();
        m_GrabRotate = data.RotateOffset.ToQuaternion();
        m_GrabOwner = hand;
        m_CameraHitTransparent = hit;
        m_Target?.OnGrabbed();
        Apply();
    }

    void Apply()
    {
        // If the hand has been destroyed, the object stays where it was last placed.
        if (!m_GrabOwner.Exists() || m_Target is null)
            return;
        var place = m_Target.Transform;
        // The offset is in the hand's own space. For a hand at (5, 0, 0) turned 180 degrees about
        // Y, an offset of (1, 0, 0) puts the object at (4, 0, 0).
        place.Position = m_GrabOwner.Position + Vector3.Transform(m_GrabPos, m_GrabOwner.Rotation);
        place.Rotation = m_GrabOwner.Rotation * m_GrabRotate;
        World?.Coordinate(place);
        place.Apply();
        // Without a source of transparency the object is opaque.
        m_Target.ApplyAlpha(m_CameraHitTransparent?.Alpha ?? 1);
    }
}
