/*
 * Switches a fruit between being held, without gravity, and flying under physics, reports when it
 * lies still, and plays a sound when it first touches the bowl.
 */
using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;

namespace Brevant.Realtime.Fruits;

/// <summary>Held by the catapult until it flies freely.</summary>
public class Fruit : StagePart<FruitsSyncStageInfo>, ICollisionEnter
{
    /// <summary>Squared speed.</summary>
    const float StabilityThreshold = 0.01f;

    Body m_Rigidbody;
    bool m_isBawlHit;

    public Body Rigidbody => m_Rigidbody;
    public bool IsStability => IsAtRest(m_Rigidbody);

    /// <summary>
    /// A held fruit is kinematic and so never counts as resting. The limit is a squared speed: 0.01
    /// means 0.1 units per second, so 0.05 passes (0.0025) and 0.2 does not (0.04).
    /// </summary>
    public static bool IsAtRest(Body body) => !body.IsKinematic && body.Velocity.LengthSquared() < StabilityThreshold;

    public void StandBy(float mass)
    {
        m_Rigidbody.IsKinematic = true;
        m_Rigidbody.UsesGravity = false;
        m_Rigidbody.Mass = mass;
    }

    public void ChangeFreeFall(Vector3 velocity)
    {
        m_Rigidbody.IsKinematic = false;
        m_Rigidbody.UsesGravity = true;
        m_Rigidbody.Velocity = velocity;
    }

    /// <summary>Only its first touch of the bowl is heard.</summary>
    public void OnCollisionEnter(Collision collision)
    {
        if (m_isBawlHit || collision.Other.Object.GetInParents<Bawl>() is null)
            return;
        m_isBawlHit = true;
        RoomEffects.PlaySe(SoundId.SE.FruitsStand);
    }
}
