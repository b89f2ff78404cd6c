using Brevant.Share;

namespace Brevant;

/// <summary>A performer's face on an event's stage: a feeling, and a mouth that moves with a voice.</summary>
sealed class EventFace
{
    const string Speaking = "Play",
        Silent = "Idle";

    readonly SkinnedRenderer m_Renderer;
    readonly int[] m_Lips;

    public EventFace(ActorInfomation info)
    {
        m_Renderer = info.FaceRenderer!;
        m_Lips = info.NormalBlendShapeInfo?.ToIndexList() ?? [];
        Animator = info.FacialAnimator;
        // The controller is copied, since each voice puts its own motion into it.
        if (Animator?.Controller is { } controller)
            Animator.Controller = controller.Copy();
    }

    public Animator? Animator { get; }

    public void PlayFacial(string name) => Animator?.Play(name, 0, EventChara.FacialAnimationLayer);

    public void PlayLipSync(Motion clip)
    {
        if (Animator?.Controller is not { } controller)
            return;
        controller[Speaking] = clip;
        Animator.Play(Speaking, 0, EventChara.LipAnimationLayer);
    }

    public void CloseMouth()
    {
        Animator?.Play(Silent, 0, EventChara.LipAnimationLayer);
        foreach (var shape in m_Lips)
            if (shape >= 0)
                m_Renderer.SetBlendShape(shape, 0);
    }

    public void Free() => Animator?.Controller?.Free();
}
