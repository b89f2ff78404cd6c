/*
 * Holds the ball still and unseen in the slingshot, then turns it into a physical projectile. Init
 * must run first, because Shot uses the body fetched there. Until the shot, Rotate and
 * UpdatePosition only pass the lever input and the slingshot position on to the aim. After it,
 * contacts with living targets end them or blow them away.
 */
using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Bird;

/// <summary>The honey pot in the slingshot. It is visible only after the shot.</summary>
public class Ball : StagePart<BirdSyncBallInfo>, ICollisionEnter, ITriggerEnter
{
    Body? m_Rigid;
    TrailRenderer m_Trail;
    SlingAim m_Aim;

    public void Init(IDispatcher dispatcher, Transform firstTargetPos)
    {
        Transform.LocalScale = default;
        m_Rigid = Object.GetOrAdd<Body>();
        // A kinematic body isn't moved by forces, so the ball stays where the aim puts it until
        // Shot clears this.
        m_Rigid.IsKinematic = true;
        m_Rigid.Mass = Stats.BallMass;
        m_Rigid.ChecksWholeWay = true;
        m_Aim.Begin(Transform, firstTargetPos);
        Listen(dispatcher);
    }

    [EventHandler(InGameStateShot.Event.Rotate)]
    void Rotate(Vector2 input) => m_Aim.Rotate(Transform, input);

    [EventHandler(GameCamera.Event.UpdatePos)]
    void UpdatePosition(Vector3 pos) => m_Aim.Move(Transform, pos);

    [EventHandler(InGameStateShot.Event.ShowTrail)]
    void ShowTrail() => m_Trail.Emits = true;

    [EventHandler(InGameStateShot.Event.Shot)]
    void Shot()
    {
        RoomEffects.PlaySe(SoundId.SE.HoneyBearShot);
        Transform.LocalScale = Vector3.One;
        ShowTrail();
        m_Rigid!.IsKinematic = false;
        m_Rigid.Push(Transform.Forward * Stats.BallSpeed);
    }

    public void OnCollisionEnter(Collision collision)
    {
        if (collision.Other.Object.Get<Target>() is { IsDeadTarget: false } target)
            target.Terminate();
    }

    public void OnTriggerEnter(Collider other)
    {
        if (other.Object.GetInParents<Target>() is not { IsDeadTarget: false, IsAlreadyHit: false } target)
            return;
        RoomEffects.PlaySe(SoundId.SE.HoneyBearBlockHit);
        target.Explosion();
        // The push points from the ball to the thing and is as strong as the ball is fast: at a
        // speed of 12 its length is 12, whatever the distance. A thing without a body gets none.
        other.Body?.Push(
            (other.Transform.Position - Transform.Position).Unit() * m_Rigid!.Velocity.Length(),
            PushKind.Impulse
        );
    }
}
