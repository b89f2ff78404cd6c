using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;
using Quorix.Sync;

namespace Brevant.Realtime.Penguin;

/// <summary>A penguin on its belly. It slides away from where the lever is pulled.</summary>
public class Character : StagePart<PenguinSyncCharacterInfo>, ICollisionEnter, ITriggerEnter
{
    public enum Event
    {
        Fall = 0,
    }

    public record Param(OneOnOneTurn Turn, Vector3 Input);

    /// <summary>Tags of the stage's zones: the water's surface, and what lies below.</summary>
    const string Respawn = "Respawn",
        FinishZone = "Finish";
    const string HitCharacter = "PenguinHitCharacter",
        DropOut = "PenguinDropOut";
    const float m_MinPower = 1.5f;

    /// <summary>Squared speed below which it counts as still, and for how long it must be.</summary>
    const float VelocityStopThreshold = 0.5f,
        VelocityStopedTimeThreshold = 1;
    const float WaterHeight = 0.1f;

    Body m_Rigid;
    SceneObject m_Collider;
    Surface m_Mat;
    float m_MaxPower = 5;
    Transform? m_OriginTrans;
    bool m_IsFall;
    float m_StopedTime;

    public void Init(IDispatcher dispathcer, Transform trans, bool isActor)
    {
        Listen(dispathcer);
        m_OriginTrans = trans;
        GoToStart();
        if (m_Collider.Get<SphereCollider>() is { } collider)
            collider.Surface = m_Mat;
    }

    [EventHandler(PenguinMain.Event.Setup)]
    void Setup(LiveGamePenguinRoundSetting setting)
    {
        m_IsFall = false;
        m_StopedTime = 0;
        m_MaxPower = setting.MaxSpeed;
        GoToStart();
        Stop();
        m_Rigid.IsKinematic = false;
    }

    void GoToStart() => Transform.Place(m_OriginTrans!.Position, m_OriginTrans.Rotation);

    /// <summary>Pushes the penguin. Without aim it moves a little, straight ahead.</summary>
    public void Impacted(Param param)
    {
        var pull = Math.Min(param.Input.Length(), 1);
        m_StopedTime = 0;
        m_Rigid.Push(
            pull == 0
                ? Transform.Forward * m_MinPower
                : -param.Input.Unit() * (m_MinPower + (m_MaxPower - m_MinPower) * pull),
            PushKind.Impulse
        );
    }

    /// <summary>True when the penguin is at rest. The call also stops the last slow drifting.</summary>
    public bool IsStop()
    {
        if (m_IsFall || m_StopedTime < VelocityStopedTimeThreshold)
            return false;
        Stop();
        return true;
    }

    public void Stop() => m_Rigid.Velocity = m_Rigid.AngularVelocity = default;

    protected override void OnFrame() =>
        m_StopedTime = m_Rigid.Velocity.LengthSquared() < VelocityStopThreshold ? m_StopedTime + Clock.Delta : 0;

    /// <summary>A penguin that leans against something touches it again and again: that is no hit.</summary>
    public void OnCollisionEnter(Collision collision)
    {
        if (!IsInitialized || Authority != Authority.Master || m_Rigid.Velocity.LengthSquared() < VelocityStopThreshold)
            return;
        if (collision.Other.Object.GetInParents<Character>() is not null)
        {
            RoomEffects.PlaySe(SoundId.SE.PenguinCharacterHit);
            RoomEffects.Play(HitCharacter, collision.Contacts[0].Point, Quaternion.Identity);
        }
        else if (collision.Other.Object.GetInParents<Obstacle>() is { } obstacle)
        {
            RoomEffects.PlaySe(SoundId.SE.PenguinObstacleHit);
            obstacle.Hit(m_Rigid.Velocity);
        }
        else
            return;
        m_StopedTime = 0;
    }

    /// <summary>Detects the fall, on the master's device only.</summary>
    public void OnTriggerEnter(Collider other)
    {
        if (!IsInitialized || Authority != Authority.Master || m_IsFall)
            return;
        if (other.Object.Tag == Respawn)
        {
            RoomEffects.PlaySe(SoundId.SE.PenguinFall);
            RoomEffects.Play(DropOut, Transform.Position with { Y = WaterHeight }, Transform.Rotation);
        }
        else if (other.Object.Tag == FinishZone)
            OnFall();
    }

    void OnFall()
    {
        m_IsFall = true;
        m_Rigid.IsKinematic = true;
        m_Dispatcher?.Dispatch(Event.Fall, this);
    }
}
