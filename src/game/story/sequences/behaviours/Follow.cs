/*
 * Hangs a bound child on a bound target for the length of a clip, then hands it to a bound parent.
 * The track resolves target and parent once in OnCreate, and its clips read both from it whenever
 * they begin or end.
 */
using Quorix.Sequences;

namespace Brevant.Sequence;

public class FollowTrackBehaviour : TrackBehaviour
{
    public Binding targetBinding;

    /// <summary>The parent to which a thing goes back after it has followed.</summary>
    public Binding parentBinding;

    public Transform? Target { get; private set; }
    public Transform? Parent { get; private set; }

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence) =>
        (Target, Parent) = (resolver.Resolve<Transform>(targetBinding), resolver.Resolve<Transform>(parentBinding));
}

/// <summary>Hangs a thing on the track's target while it lasts.</summary>
public class FollowClipBehaviour : ClipBehaviour
{
    public Binding childBinding;
    FollowTrackBehaviour? m_track;
    Transform? m_child;

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track) =>
        (m_track, m_child) = (track as FollowTrackBehaviour, resolver.Resolve<Transform>(childBinding));

    public override void OnBegin()
    {
        if (!m_child.Exists() || m_track?.Target is not { } target || !target.Exists())
            return;
        // Keeping the local place and then zeroing it sets the child exactly on the target's
        // origin and turned like it; the local scale is not touched.
        m_child.SetParent(target, keepWorldPlace: false);
        m_child.LocalPosition = default;
        m_child.LocalRotation = Quaternion.Identity;
    }

    public override void OnEnd()
    {
        // The child goes to the track's Parent, not to whatever held it before the clip, and
        // keeping the world place leaves it where the target had carried it.
        if (m_child.Exists() && m_track?.Target is not null)
            m_child.SetParent(m_track.Parent, keepWorldPlace: true);
    }
}
