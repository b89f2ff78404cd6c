/*
 * Swaps materials on parts of the track's object while a clip lasts. The clip gives the behaviour
 * its `ActorRendererInfo` and the mixer's lambda gives it the target. From both, `OnStart` builds
 * the one `ReplacedMaterials` that `Play` and `Stop` work on.
 */
namespace Brevant.Sequence;

public class MultiMaterialTrack : BoundTrack<SceneObject>
{
    public override TimelineBehaviour CreateMixer(object? bound, IReadOnlyList<TimelineBehaviour> clips) =>
        new MultiMaterialMixerBehaviour(bound, clips);
}

/// <summary>Other materials on the named parts of a model.</summary>
public class MultiMaterialClip : TimelineClipAsset
{
    ActorRendererInfo? m_RendererInfo;

    public override TimelineBehaviour CreateBehaviour(TimelineDirector director) =>
        new MultiMaterialBehaviour { RendererInfo = m_RendererInfo };
}

public class MultiMaterialMixerBehaviour(object? bound, IReadOnlyList<TimelineBehaviour> clips)
    : TimelineMixer<SceneObject, MultiMaterialBehaviour>(bound, clips, (target, to) => to.Target = target);

public class MultiMaterialBehaviour : TimelineBehaviour
{
    ReplacedMaterials? m_Materials;

    public SceneObject? Target { get; set; }
    public ActorRendererInfo? RendererInfo { get; set; }

    public override void OnStart()
    {
        // The target has to be set before this runs, as it isn't looked at again. If either is
        // missing, `m_Materials` stays null and `Play` and `Stop` do nothing.
        if (Target is not null && RendererInfo is not null)
            m_Materials = new ReplacedMaterials(Target, RendererInfo);
    }

    public override void Play() => m_Materials?.Replace();

    public override void Stop() => m_Materials?.GiveBack();
}
