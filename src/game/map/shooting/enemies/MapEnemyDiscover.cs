/*
 * Lets an enemy flee from the robot. The collider reports the robot to StartDiscover, which runs
 * Vanish: the enemy is startled, plays its disappearing animation and is then destroyed through
 * its manager. StopMove can break this off until the animation has ended. Both components need
 * their Init before the robot can touch the circle.
 */
using System.Collections;
using Brevant;
using Brevant.Net;

/// <summary>How an enemy notices the robot: it starts, and is gone unless the robot is quick.</summary>
public class MapEnemyDiscover : Component
{
    static readonly NameId DisappearState = "Disappear",
        EncountState = "Encount";

    MapEnemy m_Enemy;

    [NonSerialized]
    Animator? m_IdleAnimator;

    [NonSerialized]
    SceneObject? m_Surprised;
    /// <summary>
    /// Set only while the enemy is fleeing. It keeps a second touch from starting the flight again
    /// and tells StopMove whether there is anything to undo.
    /// </summary>
    RunningTask? m_Running;

    public void Init(
        SceneObject? surprisedRef,
        Transform camera,
        MapEnemy enemy,
        Animator? idleAnimator,
        Action onShake
    )
    {
        m_Enemy = enemy;
        m_IdleAnimator = idleAnimator;
        m_Surprised = surprisedRef?.Copy(Object);
        if (m_Surprised is not null)
        {
            MapBillboard.Attach(m_Surprised, camera);
            m_Surprised.ActiveSelf = false;
        }
        idleAnimator
            ?.Object.GetOrAdd<AnimEventReceiver>()
            .SetTrigger(moment =>
            {
                if (moment == "Shake")
                    onShake();
                else if (moment == "Disappear")
                    SoundManager.I.PlaySe(SoundId.SE.MapEnemyDisappear);
            });
    }

    /// <summary>Goes away from a robot that comes near, unless it waits for the player, or he is still in the first chapter.</summary>
    public void StartDiscover()
    {
        // An enemy without an idle animator never flees, as Vanish waits on the animation to end.
        if (
            m_Running is null
            && m_IdleAnimator is not null
            && !m_Enemy.SpawnLocation.IsAwaited
            && UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.ClearEpisode1)
        )
            m_Running = Run(Vanish(m_IdleAnimator));
    }

    IEnumerator Vanish(Animator animator)
    {
        // Only hides the marker: the enemy stays the chosen goal, so ReturnMarker can show it
        // again if the flight is broken off.
        m_Enemy.DestInfo!.HideMarker();
        SoundManager.I.PlaySe(SoundId.SE.MapEnemyNotice);
        ShowSurprised(true);
        animator.SetTrigger(DisappearState);
        // The trigger doesn't switch the state at once. Without this wait the next one would read
        // the progress of the old animation, which may already be past 1, a full play.
        yield return WaitFor.Until(() => animator.Current().Is(DisappearState));
        yield return WaitFor.Until(() => animator.Current().NormalisedTime >= 1);
        ShowSurprised(false);
        // Cleared before the enemy is destroyed, so that a StopMove from here on does nothing.
        m_Running = null;
        m_Enemy.Owner.DestroyEnemy(m_Enemy.UniqueID);
    }

    void ShowSurprised(bool isShow)
    {
        m_Surprised?.ActiveSelf = isShow;
    }

    /// <summary>The enemy doesn't run away after all.</summary>
    public void StopMove()
    {
        // Leaves an enemy that isn't fleeing alone, so its current animation isn't cut short.
        if (m_Running is null)
            return;
        m_Running.Stop();
        m_Running = null;
        ShowSurprised(false);
        m_IdleAnimator?.Play("Idle", 0);
    }

    public void EncountAnim() => m_IdleAnimator?.Play(EncountState, 0);
}

/// <summary>The circle within which an enemy sees the robot.</summary>
public class MapEnemyDiscoverCollider : Component, ITriggerEnter
{
    MapEnemyDiscover m_Discover;

    public void Init(MapEnemyDiscover discover) => m_Discover = discover;

    public void OnTriggerEnter(Collider other)
    {
        if (MapTouch.IsRobot(other))
            m_Discover.StartDiscover();
    }

    public void Disactivate()
    {
        // Reaches colliders on inactive children too, so none of them works again when its object
        // is switched on.
        foreach (var collider in Object.GetAllInChildren<Collider>(inactiveToo: true))
            collider.Enabled = false;
    }
}
