/*
 * Lets clips steer a character's eyes. The track resolves the SequenceEyeSight, a clip gives it a
 * target at its start and takes it away at its end, and the component turns the eyes in every late
 * frame while it is active.
 */
using Quorix.Sequences;

namespace Brevant.Sequence;

/// <summary>Eyes that a cut-scene aims.</summary>
public class SequenceEyeSight : CharacterEyeSight
{
    bool m_isActive;

    public void Setup() => SetActive(m_isActive);

    /// <summary>
    /// Switches only the turning in each frame; the target is kept and used again once active.
    /// </summary>
    public void SetActive(bool isActive) => m_isActive = isActive;

    /// <summary>A null target means straight ahead.</summary>
    public void ChangeTarget(SceneObject? target)
    {
        // The base class's cameraTransform serves as the thing to look at.
        cameraTransform = target?.Transform;
        if (target is null)
            Transform.LocalRotation = Quaternion.Identity;
    }

    /// <summary>Runs after the animation, which would reset the eyes.</summary>
    protected override void OnLateFrame()
    {
        if (m_isActive)
            LookAt();
    }
}

public class EyeSightTrackBehaviour : TrackBehaviour
{
    public Binding eyesightBinding;

    public SequenceEyeSight? EyeSight { get; private set; }

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence) =>
        EyeSight = resolver.Resolve<SequenceEyeSight>(eyesightBinding);
}

/// <summary>The track's eyes follow a thing while it lasts.</summary>
public class EyeSightClipBehaviour : ClipBehaviour
{
    public Binding targetBinding;
    SequenceEyeSight? m_eyeSight;
    SceneObject? m_target;

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track)
    {
        m_eyeSight = (track as EyeSightTrackBehaviour)?.EyeSight;
        m_target = resolver.Resolve<SceneObject>(targetBinding);
    }

    public override void OnBegin() => Look(m_target);

    public override void OnEnd() => Look(null);

    void Look(SceneObject? target)
    {
        // A clip whose target is missing leaves the eyes as they are, at its end too, instead of
        // turning them straight ahead.
        if (m_eyeSight.Exists() && m_target.Exists())
            m_eyeSight.ChangeTarget(target);
    }
}
