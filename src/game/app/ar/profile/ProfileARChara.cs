/*
 * Loads a performer's figure in two steps, first the model and then its animator controller, and
 * lets the AR scene place, size and hide it. `IsLoading` covers both steps, and `ProfileARScene`
 * waits until it is false before it starts AR. A performer without character data has no figure,
 * and showing or placing it then does nothing. `ProfileMotionDebugger` stands apart and plays
 * motions by name on its own animator.
 */
using Brevant.Share;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>The performer who stands in the room.</summary>
public class ProfileARChara : Component
{
    SceneObject? m_Chara;
    Animator m_Animator;
    CameraHitTransparent m_Hit;

    public bool IsCreated => m_Chara.Exists();

    /// <summary>True while the figure loads; always false for performers without one.</summary>
    public bool IsLoading { get; private set; }

    public void Init(int pellomaId)
    {
        if (CharacterData.Load().Get(pellomaId) is not { } chara)
            return;
        // Set before `Build`, so that a result delivered at once can't be overwritten by it.
        IsLoading = true;
        ModelCombine
            .Build(chara.ModelName.Split(':'), Transform, isCreateDefaultAccessory: true, isCreateShadow: false)
            .ObserveSuccess(built => Begin(built.Common.Model, pellomaId));
    }

    void Begin(SceneObject model, int pellomaId)
    {
        // Stays hidden until `Show(true)`, which comes once a place is chosen.
        model.ActiveSelf = false;
        ResourceManager
            .I.Load<AnimatorController>($"Profile/Animator/{pellomaId}/Profile", "Profile")
            .ObserveSuccess(controller =>
            {
                // Set only when the controller has arrived, together with the animator and
                // `m_Hit`. The null checks elsewhere rely on this: a figure that is set is also
                // complete.
                m_Chara = model;
                IsLoading = false;
                m_Animator = model.Get<Animator>()!;
                m_Animator.Controller = controller;
                m_Animator.AnimatesUnseen = true;
                m_Hit = CameraHitTransparent.Create(
                    m_Animator.Joint(HumanJoint.Spine) ?? model.Transform,
                    model,
                    default
                );
            });
    }

    /// <summary>The figure comes back as it was, whatever the camera did to it meanwhile.</summary>
    public void Show(bool isShow)
    {
        if (m_Chara is null)
            return;
        if (!isShow)
            m_Hit.Transparent(false, isImmediate: true);
        m_Chara.ActiveSelf = isShow;
    }

    public void SetTransform(Vector3 pos, Vector3 scale)
    {
        if (m_Chara is null)
            return;
        m_Chara.Transform.LocalPosition = pos;
        SetScale(scale);
    }

    public void SetScale(Vector3 scale)
    {
        m_Chara?.Transform.LocalScale = scale;
    }
}

/// <summary>Has methods for buttons that try a performer's motions.</summary>
public class ProfileMotionDebugger : Component
{
    Animator animator;

    public void RequestAnimation(string name) => animator.SetTrigger(name);

    public void RequestAnimationByName(string name) => animator.Play(name);
}
