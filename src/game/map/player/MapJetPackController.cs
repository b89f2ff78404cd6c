/*
 * Plays one animation state at a time and calls back from OnFrame once it has ended, so a callback
 * never comes from within the starting call. Appearance must be started first, as it supplies the
 * animator that the other methods use.
 */
using Brevant;

/// <summary>Lets the robot's jet pack unfold before a flight, and fold up afterwards. A pack that can't move is ready at once.</summary>
public class MapJetPackController : Component
{
    Animator? m_Animator;
    NameId m_Watched;
    Action? m_OnComp;

    public void StartObserveAppearance(SceneObject jetpack, Action onComp)
    {
        m_Animator = jetpack.Get<Animator>();
        jetpack
            .Get<AnimEventReceiver>()
            ?.SetTrigger(static moment =>
            {
                if (moment == "end_landing")
                    SoundManager.I.PlaySe(SoundId.SE.MapJumpItemStorage);
            });
        Observe("Appearance", onComp);
    }

    public void PlayIdle() => m_Animator?.Play("Idle");

    public void StartObserveDisAppearance(Action onComp) => Observe("Exit", onComp);

    void Observe(NameId state, Action onComp)
    {
        m_Animator?.Play(state);
        // Advancing by zero applies the new state now; otherwise OnFrame could still see the old
        // one and finish too early.
        m_Animator?.Advance(0);
        m_Watched = state;
        m_OnComp = onComp;
    }

    protected override void OnFrame()
    {
        if (m_OnComp is not { } onComp)
            return;
        if (m_Animator.Exists() && m_Animator.Current() is { NormalisedTime: < 1 } now && now.Is(m_Watched))
            return;
        // Cleared before the call, so that the callback can start another observation without
        // losing it.
        m_OnComp = null;
        onComp();
    }
}
