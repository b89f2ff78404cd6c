/*
 * Plays recorded poses back on an animator, in step with the timeline. The player handles timing
 * and the object's visibility, while the mixer turns the samples of the player's receiver into one
 * HumanPose, which it keeps and reuses. OnInitialize must run before Setup, because the mixer is
 * built on the receiver made there. In Update the mixer seeks first, which may fill the pose, then
 * the object is shown, and last the pose is placed in the media world and written.
 */
using Brevant.Live;
using Brevant.Share;

namespace Quorix.Pelloma.Media;

/// <summary>Puts a performer into the pose that was recorded. She is hidden until the first one arrives.</summary>
public sealed class PoseTrackPlayer : TrackPlayer, IInstrumentExtendPlayer
{
    Transform? m_Target;
    Animator? m_Animator;
    TrackDataReceiver<PoseMediaData> m_Receiver;
    PoseDataMixer? m_Mixer;

    public override PlayerUpdateType UpdateType => PlayerUpdateType.Pre;

    public bool Setup(IInstrumentCustomData info)
    {
        if (info is not HumanPoseInformation { Animator: { } animator })
            return false;
        animator.Controller = null;
        Setup(animator.Transform, animator);
        return true;
    }

    /// <summary>The animator's own states must leave the joints alone.</summary>
    public void Setup(Transform target, Animator animator)
    {
        // This overload doesn't take the animator's controller away as the other one does, so a
        // caller who comes here directly has to see to it.
        m_Target = target;
        m_Animator = animator;
        target.Object.ActiveSelf = false;
        m_Mixer = new PoseDataMixer(m_Receiver, 1000);
        Update();
    }

    protected override void OnInitialize() => m_Receiver = AddReceiver<PoseMediaData>();

    public override void Update()
    {
        if (m_Mixer is null || m_Receiver.LastReceive is null || !m_Target.Exists())
            return;
        m_Mixer.Seek(Timeline.Tick);
        // Nothing here hides the object again: when the poses run out, it stays visible and keeps
        // the last one written.
        if (m_Mixer.HasPose)
            m_Target.Object.ActiveSelf = true;
        m_Mixer.Output(m_Animator!, m_Target, World);
    }

    protected override void OnSwapWorld(MediaWorld? from, MediaWorld? to)
    {
        if (m_Target.Exists())
            m_Mixer?.SwapWorld(from, to, m_Animator!, m_Target);
    }

    /// <summary>
    /// Without a target, Update and OnSwapWorld do nothing more.
    /// </summary>
    protected override void OnDispose() => m_Target = null;
}

public sealed class PoseDataMixer(TrackDataReceiver<PoseMediaData> receiver, long rangeTick)
    : MediaDataMixer<PoseMediaData>(receiver, rangeTick)
{
    readonly HumanPose m_Pose = new();

    /// <summary>True once the time of a pose has come: poses arrive ahead of it.</summary>
    public bool HasPose { get; private set; }

    protected override void OnInput(long tick, PoseMediaData prev, PoseMediaData next)
    {
        var rate = RateOf(tick, prev, next);
        m_Pose.BodyPosition = Vector3.Lerp(prev.BodyPosition.ToVector3(), next.BodyPosition.ToVector3(), rate);
        m_Pose.BodyRotation = Quaternion.Lerp(prev.BodyRotation.ToQuaternion(), next.BodyRotation.ToQuaternion(), rate);
        PoseMediaData.GetMuscles(prev, next, rate, m_Pose.Muscles);
        HasPose = true;
    }

    protected override void OnInput(long tick, PoseMediaData data)
    {
        m_Pose.BodyPosition = data.BodyPosition.ToVector3();
        m_Pose.BodyRotation = data.BodyRotation.ToQuaternion();
        PoseMediaData.GetMuscles(data, m_Pose.Muscles);
        HasPose = true;
    }

    protected override void OnUnInput(long tick) => HasPose = false;

    public void Output(Animator animator, Transform target, MediaWorld? world)
    {
        if (!HasPose)
            return;
        if (world is not null)
            Coordinate(world, target);
        animator.WritePose(m_Pose);
    }

    public void SwapWorld(MediaWorld? from, MediaWorld? to, Animator animator, Transform target)
    {
        if (from is not null)
        {
            // The kept pose already lies in the old world's space, since Coordinate changes it in
            // place. It is taken back to recorded space first; placing it straight into the new
            // world would apply both worlds.
            m_Pose.BodyPosition = from.ResetPosition(m_Pose.BodyPosition, isWithoutScale: true);
            m_Pose.BodyRotation = from.ResetRotation(m_Pose.BodyRotation);
            target.LocalScale = Vector3.One;
        }
        if (to is not null)
            Coordinate(to, target);
        animator.WritePose(m_Pose);
    }

    void Coordinate(MediaWorld world, Transform target)
    {
        // The position is converted without the world's scale, which goes to the target's
        // LocalScale instead.
        m_Pose.BodyPosition = world.CoordinatePosition(m_Pose.BodyPosition, isWithoutScale: true);
        m_Pose.BodyRotation = world.CoordinateRotation(m_Pose.BodyRotation);
        target.LocalScale = world.CoordinateScale(Vector3.One);
    }
}
