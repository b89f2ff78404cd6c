/*
 * Sends the animator's pose in half precision and moves replicas smoothly between the poses they
 * receive. OnBeforeSync reads and sends; OnReceive fixes the start of a movement, and OnFrame
 * blends from it towards Curr and writes the result to the animator. m_HumanPose holds the pose
 * last read or shown, m_Start the one where the movement began. Records that lack a part are
 * ignored.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Realtime;

/// <summary>Synchronises a shared character's pose.</summary>
public sealed class SyncHumanPoseHandler : SyncTrackHandlerBase<PoseMediaData>
{
    readonly HumanPose m_HumanPose = new(),
        m_Start = new();
    Animator? m_Animator;
    SyncGlide m_Glide;
    /// <summary>
    /// Set by the first whole record; until then OnFrame leaves the animator alone.
    /// </summary>
    bool m_CanOutput;

    protected override void OnCreated() => m_Animator = Object.Get<Animator>();

    protected override void OnBeforeSync()
    {
        if (!m_Animator.Exists())
            return;
        m_Animator.ReadPose(m_HumanPose);
        UpdateValue(
            new PoseMediaData
            {
                BodyPosition = new HalfVector3(m_HumanPose.BodyPosition),
                BodyRotation = new HalfQuaternion(m_HumanPose.BodyRotation),
                Muscles = Array.ConvertAll(m_HumanPose.Muscles, HalfBits.From),
            }
        );
    }

    protected override void OnInitializeValue(PoseMediaData data)
    {
        if (!IsWhole(data))
            return;
        Take(data);
        Begin();
        m_CanOutput = true;
    }

    protected override void OnReceive(PoseMediaData data)
    {
        if (!IsReplica || !IsWhole(data))
            return;
        // Nothing has been shown yet, so the first pose is taken as it is. Otherwise the figure
        // would glide in from an empty pose.
        if (!m_CanOutput)
            Take(data);
        Begin();
        m_CanOutput = true;
    }

    protected override void OnFrame()
    {
        if (!IsReplica || !m_CanOutput || Curr is not { } next || !IsWhole(next) || !m_Animator.Exists())
            return;
        var rate = m_Glide.Advance();
        // Blends from the fixed start. From 0 to 1, shares of 0.25 and 0.5 give 0.25 and 0.5;
        // blending from the last frame's result would give 0.625 for the second.
        m_HumanPose.BodyPosition = Vector3.Lerp(m_Start.BodyPosition, next.BodyPosition.ToVector3(), rate);
        m_HumanPose.BodyRotation = Quaternion.Lerp(m_Start.BodyRotation, next.BodyRotation.ToQuaternion(), rate);
        PoseMediaData.GetMuscles(m_Start.Muscles, next.Muscles, rate, m_HumanPose.Muscles);
        m_Animator.WritePose(m_HumanPose);
    }

    static bool IsWhole(PoseMediaData data) =>
        data is { BodyPosition: not null, BodyRotation: not null, Muscles: not null };

    void Take(PoseMediaData data)
    {
        m_HumanPose.BodyPosition = data.BodyPosition.ToVector3();
        m_HumanPose.BodyRotation = data.BodyRotation.ToQuaternion();
        PoseMediaData.GetMuscles(data, m_HumanPose.Muscles);
    }

    /// <summary>Begins the movement from the pose that is seen.</summary>
    void Begin()
    {
        m_Start.BodyPosition = m_HumanPose.BodyPosition;
        m_Start.BodyRotation = m_HumanPose.BodyRotation;
        // The values are copied, since a shared array would change the start with each frame's
        // blend.
        m_HumanPose.Muscles.CopyTo(m_Start.Muscles, 0);
        m_Glide.Start();
    }
}
