using Quorix;

namespace Brevant;

/// <summary>Marks a block that is about to be opened or closed, until the server has agreed.</summary>
public class MyRoomFloorEffect : Component
{
    Animator m_Animator;
    Future<bool>? m_Future;

    public static MyRoomFloorEffect Create(Transform parent, bool isLock)
    {
        var effect = new SceneObject("MyRoomFloorEffect", parent.Object).Add<MyRoomFloorEffect>();
        effect.Initialize(isLock);
        return effect;
    }

    public void Initialize(bool isLock)
    {
        var effects = MyRoomEffectManager.I;
        SetupAnimator((isLock ? effects.FloorLockEffect : effects.FloorUnlockEffect).Copy(Transform));
    }

    public Animator SetupAnimator(SceneObject effect)
    {
        m_Animator = effect.GetInChildren<Animator>()!;
        m_Animator.Object.GetOrAdd<AnimEventReceiver>().SetTrigger(OnAnimEvent);
        return m_Animator;
    }

    /// <summary>A mark that is hidden while its release plays stays until that has ended.</summary>
    public void SetShow(bool isShown)
    {
        if (!isShown && m_Future is not null)
            return;
        if (m_Future is not null)
            End();
        Object.ActiveSelf = isShown;
    }

    /// <summary>Succeeds when it has played and the mark is gone.</summary>
    public Future<bool> PlayReleaseAnimation()
    {
        m_Future = new();
        m_Animator.SetTrigger("IsOut");
        return m_Future;
    }

    void OnAnimEvent(string name) => End();

    void End()
    {
        var waiting = m_Future;
        m_Future = null;
        Object.ActiveSelf = false;
        waiting?.Success(true);
    }
}
