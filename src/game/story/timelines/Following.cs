/*
 * Hangs a transform on the track's target for the length of a clip. `Bind` stores the child under
 * the clip's `m_Child` reference and `CreateBehaviour` looks it up there, so binding has to come
 * first. The mixer's lambda hands over the target, then the behaviour moves the child in `Play`
 * and back in `Stop`.
 */
using Quorix.Sequences;

namespace Brevant.Sequence;

public class FollowTrack : BoundTrack<Transform>
{
    public override TimelineBehaviour CreateMixer(object? bound, IReadOnlyList<TimelineBehaviour> clips) =>
        new FollowMixerBehaviour(bound, clips);
}

/// <summary>Hangs its child on the track's target while it lasts.</summary>
public class FollowClip : TimelineClipAsset, ISeqenceBindingClip
{
    SceneReference m_Child;

    public object? Resolve(TimelineDirector director) => director.Find<Transform>(m_Child);

    public void Bind(TimelineDirector director, BindingResolver resolver, Binding binding) =>
        director.SetReference(m_Child, resolver.Resolve<Transform>(binding));

    public override TimelineBehaviour CreateBehaviour(TimelineDirector director) =>
        new FollowBehaviour { Child = director.Find<Transform>(m_Child) };
}

public class FollowMixerBehaviour(object? bound, IReadOnlyList<TimelineBehaviour> clips)
    : TimelineMixer<Transform, FollowBehaviour>(bound, clips, (target, to) => to.Target = target);

public class FollowBehaviour : TimelineBehaviour
{
    Transform? m_ChildParent;

    public Transform? Target { get; set; }
    public Transform? Child { get; set; }

    /// <summary>
    /// Notes the parent before `Play` changes it. A child without a parent gives null, which `Stop`
    /// passes on.
    /// </summary>
    public override void OnStart() => m_ChildParent = Child?.Object.Parent?.Transform;

    public override void Play()
    {
        if (!Target.Exists() || !Child.Exists())
            return;
        Child.SetParent(Target, keepWorldPlace: false);
        // Without these two the child would keep its old local offset and turn, and stand beside
        // the target.
        Child.LocalPosition = default;
        Child.LocalRotation = Quaternion.Identity;
    }

    /// <summary>The child stays where it was let go.</summary>
    public override void Stop()
    {
        if (Target is not null && Child.Exists())
            Child.SetParent(m_ChildParent, keepWorldPlace: true);
    }
}
