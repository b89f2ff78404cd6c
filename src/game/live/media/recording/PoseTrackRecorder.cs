/*
 * Samples an animator's pose at most ten times a second and packs it into half-precision values.
 * `Setup` sets the animator and binds this object to the dispatcher, whose events mute and unmute
 * the recording, until disposal unbinds it.
 */
using Quorix.SimpleEvent;

namespace Quorix.Pelloma.Media;

/// <summary>Records a performer's pose.</summary>
public sealed class PoseTrackRecorder : SamplingTrackRecorder
{
    readonly HumanPose m_Pose = new();
    Animator? m_Animator;
    IDispatcher? m_Dispatcher;
    /// <summary>
    /// The last recorded sample. Each sample is a new object, so this one keeps its values for the
    /// comparison.
    /// </summary>
    PoseMediaData? m_Last;
    bool m_IsMuted;

    public enum ReceiveEvent
    {
        Mute = 0,
        Unmute = 1,
    }

    protected override float Interval => 0.1f;

    public void Setup(Animator animator, IDispatcher? dispatcher)
    {
        m_Animator = animator;
        m_Dispatcher = dispatcher;
        dispatcher?.Bind(this);
    }

    protected override void OnSamplingRecord()
    {
        // While muted nothing is recorded, but `m_Last` stays, so the revisions continue
        // afterwards.
        if (m_IsMuted || !m_Animator.Exists())
            return;
        m_Animator.ReadPose(m_Pose);
        var data = new PoseMediaData
        {
            BodyPosition = new HalfVector3(m_Pose.BodyPosition),
            BodyRotation = new HalfQuaternion(m_Pose.BodyRotation),
            Muscles = Array.ConvertAll(m_Pose.Muscles, HalfBits.From),
        };
        // After revision 4, the same pose gets 4 again and a different one gets 5.
        if (m_Last is not null)
            data.Revision = m_Last.Revision + (IsSame(m_Last, data) ? 0 : 1);
        m_Last = data;
        Record(data);
    }

    protected override void OnDispose() => m_Dispatcher?.Unbind(this);

    /// <summary>
    /// Packed values are compared, so a movement too small for them isn't a change.
    /// </summary>
    static bool IsSame(PoseMediaData a, PoseMediaData b) =>
        a.BodyPosition.Equals(b.BodyPosition)
        && a.BodyRotation.Equals(b.BodyRotation)
        && a.Muscles.AsSpan().SequenceEqual(b.Muscles);

    [EventHandler(ReceiveEvent.Mute)]
    void Mute() => m_IsMuted = true;

    [EventHandler(ReceiveEvent.Unmute)]
    void Unmute() => m_IsMuted = false;
}
