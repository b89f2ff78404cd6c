/*
 * Changes how far the joints under the track's object swing, at a clip's start and again at its
 * end. The mixer's lambda collects the joints, inactive ones included, and `Play` and `Stop` apply
 * the clip's two ratios to them.
 */
namespace Brevant.Sequence;

public class SpringBoneTrack : BoundTrack<SceneObject>
{
    public override TimelineBehaviour CreateMixer(object? bound, IReadOnlyList<TimelineBehaviour> clips) =>
        new SpringBoneMixerBehaviour(bound, clips);
}

/// <summary>Sets how far hair and cloth swing during the clip: 0 not at all, 1 fully.</summary>
public class SpringBoneClip : TimelineClipAsset
{
    float m_Ratio;
    /// <summary>
    /// Applied when the clip stops. The ratio from before the clip isn't remembered, so a figure
    /// that swung at 0.5 needs 0.5 here.
    /// </summary>
    float m_DefaultRatio = 1;

    public override TimelineBehaviour CreateBehaviour(TimelineDirector director) =>
        new SpringBoneBehaviour { Ratio = m_Ratio, DefaultRatio = m_DefaultRatio };
}

public class SpringBoneMixerBehaviour(object? bound, IReadOnlyList<TimelineBehaviour> clips)
    : TimelineMixer<SceneObject, SpringBoneBehaviour>(bound, clips, (target, to) =>
        to.Managers = target.GetAllInChildren<SwingJoint>(inactiveToo: true)
    );

public class SpringBoneBehaviour : TimelineBehaviour
{
    public IReadOnlyList<SwingJoint> Managers { get; set; } = [];
    public float Ratio { get; set; }
    public float DefaultRatio { get; set; } = 1;

    public override void Play() => SpringBoneClipBehaviour.Apply(Managers, Ratio);

    public override void Stop() => SpringBoneClipBehaviour.Apply(Managers, DefaultRatio);
}
