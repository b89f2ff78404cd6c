/*
 * Sets the swing of an actor's joints at the two ends of a clip. The track gathers the joints
 * once, and each clip writes its ratio to them on begin and its default ratio on end; nothing is
 * written in between.
 */
using Quorix.Sequences;

namespace Brevant.Sequence;

public class SpringBoneTrackBehaviour : TrackBehaviour
{
    public Binding actorBinding;

    /// <summary>All that swings on the actor.</summary>
    public IReadOnlyList<SwingJoint> Managers { get; set; } = [];

    /// <summary>
    /// An actor that can't be resolved gives an empty list, so the clips then do nothing.
    /// </summary>
    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence) =>
        Managers = resolver.Resolve<SceneObject>(actorBinding)?.GetAllInChildren<SwingJoint>(inactiveToo: true) ?? [];
}

/// <summary>Sets how far hair and cloth swing during the clip: 0 not at all, 1 fully.</summary>
public class SpringBoneClipBehaviour : ClipBehaviour
{
    public float ratio;
    /// <summary>
    /// Written when the clip ends, whatever share the joints had before it.
    /// </summary>
    public float defaultRatio = 1;
    SpringBoneTrackBehaviour? m_track;

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track) =>
        m_track = track as SpringBoneTrackBehaviour;

    public override void OnBegin() => Apply(m_track?.Managers ?? [], ratio);

    public override void OnEnd() => Apply(m_track?.Managers ?? [], defaultRatio);

    internal static void Apply(IReadOnlyList<SwingJoint> joints, float share)
    {
        // A share of 0 also switches the joint off, while 0.5 keeps it on at half.
        foreach (var joint in joints)
            if (joint.Exists())
                (joint.Enabled, joint.Share) = (share > 0, share);
    }
}
