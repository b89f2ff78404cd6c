/*
 * Components that pass an object's physics events on, either to a sound or to a callback. The
 * static `Attach` of each type adds the component to the target and then fills its private fields,
 * which nothing here changes later. From then on each enter, stay or leave event reads the one
 * field that belongs to it. No type records who is touching, so several bodies at once simply
 * cause several calls.
 */
using Brevant;

/// <summary>Sounds of a body that touches others; `None` for silence. A long touch repeats as often as the sound allows.</summary>
public class CollisionSeHelper : Component, ICollisionEnter, ICollisionStay, ICollisionLeave
{
    SoundId.SE m_EnterId;
    SoundId.SE m_StayId;
    SoundId.SE m_ExitId;

    public static CollisionSeHelper Attach(SceneObject target, SoundId.SE enterId, SoundId.SE stayId, SoundId.SE exitId)
    {
        var helper = target.Add<CollisionSeHelper>();
        helper.m_EnterId = enterId;
        helper.m_StayId = stayId;
        helper.m_ExitId = exitId;
        return helper;
    }

    public void OnCollisionEnter(Collision collision) => SoundManager.I.PlaySe(m_EnterId);

    /// <summary>
    /// Has no timer of its own: every stay event makes a request, and `SoundManager` decides what
    /// is heard.
    /// </summary>
    public void OnCollisionStay(Collision collision) => SoundManager.I.PlaySe(m_StayId);

    public void OnCollisionLeave(Collision collision) => SoundManager.I.PlaySe(m_ExitId);
}

/// <summary>Forwards an object's trigger events as callbacks.</summary>
public class ColliderEventReceiver : Component, ITriggerEnter, ITriggerStay, ITriggerLeave
{
    Action<Collider>? m_OnEnter;
    Action<Collider>? m_OnStay;
    Action<Collider>? m_OnExit;

    /// <summary>
    /// `onEnter` has no default, so a caller who needs only the end passes null: `Attach(target,
    /// null, onExit: f)`. Events without a callback are ignored.
    /// </summary>
    public static ColliderEventReceiver Attach(
        SceneObject target,
        Action<Collider>? onEnter,
        Action<Collider>? onStay = null,
        Action<Collider>? onExit = null
    )
    {
        var receiver = target.Add<ColliderEventReceiver>();
        receiver.m_OnEnter = onEnter;
        receiver.m_OnStay = onStay;
        receiver.m_OnExit = onExit;
        return receiver;
    }

    public void OnTriggerEnter(Collider other) => m_OnEnter?.Invoke(other);

    public void OnTriggerStay(Collider other) => m_OnStay?.Invoke(other);

    public void OnTriggerLeave(Collider other) => m_OnExit?.Invoke(other);
}

/// <summary>Forwards an object's collision events as callbacks.</summary>
public class CollisionEventReceiver : Component, ICollisionEnter, ICollisionStay, ICollisionLeave
{
    Action<Collision>? m_OnEnter;
    Action<Collision>? m_OnStay;
    Action<Collision>? m_OnExit;

    public static CollisionEventReceiver Attach(
        SceneObject target,
        Action<Collision>? onEnter,
        Action<Collision>? onStay = null,
        Action<Collision>? onExit = null
    )
    {
        // The callbacks are still null while `Add` runs, so a collision reported that early would
        // be skipped without an error.
        var receiver = target.Add<CollisionEventReceiver>();
        receiver.m_OnEnter = onEnter;
        receiver.m_OnStay = onStay;
        receiver.m_OnExit = onExit;
        return receiver;
    }

    public void OnCollisionEnter(Collision collision) => m_OnEnter?.Invoke(collision);

    public void OnCollisionStay(Collision collision) => m_OnStay?.Invoke(collision);

    public void OnCollisionLeave(Collision collision) => m_OnExit?.Invoke(collision);
}
