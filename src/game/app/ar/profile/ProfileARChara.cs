using Brevant.Live;
using Brevant.Share;

namespace Brevant;

/// The performer who stands in the room.
public class ProfileARChara : Component
{
    static readonly NameId Idle = "idle";

    SceneObject? m_Chara;
    Animator m_Animator;
    CameraHitTransparent m_Hit;

    public bool IsCreated => m_Chara.Exists();

    public void Init(int pellomaId)
    {
        var files = CharacterData.Load().GetModelPath(pellomaId);
        if (files.Count == 0) return;
        m_Chara = ModelCombine.Build(files, Transform);
        m_Animator = m_Chara.Get<Animator>()!;
        m_Animator.AnimatesUnseen = true;
        if (BuiltIn.Load<Motion>($"{files[0]}:{Idle.Text}") is { } motion) m_Animator.Override = MotionNode.Of(motion);
        m_Hit = CameraHitTransparent.Create(m_Animator.Joint(HumanJoint.Spine) ?? m_Chara.Transform, m_Chara, default);
        Show(false);
    }

    /// Comes back as it was, whatever the camera did to it meanwhile.
    public void Show(bool isShow)
    {
        if (m_Chara == null) return;
        if (!isShow) m_Hit.Transparent(false, isImmediate: true);
        m_Chara.ActiveSelf = isShow;
    }

    public void SetTransform(Vector3 pos, Vector3 scale)
    {
        if (m_Chara == null) return;
        m_Chara.Transform.LocalPosition = pos;
        SetScale(scale);
    }

    public void SetScale(Vector3 scale)
    {
        if (m_Chara != null) m_Chara.Transform.LocalScale = scale;
    }
}

/// For buttons that try a performer's motions.
public class ProfileMotionDebugger : Component
{
    Animator animator;

    public void RequestAnimation(string name) => animator.SetTrigger(name);
    public void RequestAnimationByName(string name) => animator.Play(name);
}
