namespace Brevant.Live.Service.FieldBattle;

/// <summary>An object that moves, turns and grows by itself and disappears after its lifetime, such as a projectile or a flash.</summary>
public sealed class FieldBattleObjectBase : Component, ICollisionEnter, ITriggerEnter
{
    float LifeTime;
    float m_controllLifeTimeMax = -1;

    /// <summary>Movement a second, along the object's own axes.</summary>
    public Vector3 ParamAddLocalPosition;

    /// <summary>Degrees a second.</summary>
    public Vector3 ParamAddLocalEulerAngles;
    public Vector3 ParamAddLocalScale;

    /// <summary>The object that is moved and destroyed; null for this one itself.</summary>
    public SceneObject? Root;
    public SceneObject? Owner;
    public int BattleSide = -1;
    public float ParamAttackValue;
    public Action<Collision>? actionOnCollisionEnter;
    public Action<Collider>? actionOnTriggerEnter;

    /// <summary>Removes the object after so many seconds; 0 or less lets it stay for ever.</summary>
    public void SetLifeTime(float seconds) => m_controllLifeTimeMax = seconds;

    protected override void OnFrame()
    {
        Root ??= Object;
        if (!Root.Exists())
            return;
        var seconds = Clock.Delta;
        Root.Transform.LocalPosition += Transform.DirectionToWorld(ParamAddLocalPosition) * seconds;
        if (ParamAddLocalEulerAngles != default)
            Root.Transform.LocalAngles += ParamAddLocalEulerAngles * seconds;
        Transform.LocalScale += ParamAddLocalScale * seconds;
        LifeTime += seconds;
        if (m_controllLifeTimeMax > 0 && m_controllLifeTimeMax <= LifeTime)
            Root.Destroy();
    }

    public void OnCollisionEnter(Collision collision) => actionOnCollisionEnter?.Invoke(collision);

    public void OnTriggerEnter(Collider other) => actionOnTriggerEnter?.Invoke(other);
}

/// <summary>The health of an object in the battle.</summary>
public sealed class ElementBase : Component
{
    public float Hp = 1,
        HpMax = 1;
}

/// <summary>The point at which one aims: what lies ahead, and if nothing does, a point at some distance.</summary>
public sealed class PositioningCollisionHit : Component
{
    const float Speed = 2;

    public float distDefault = 15,
        distNeer = 5,
        distFar = 200;
    public int layerMask = Physics.AllLayers;

    protected override void OnFrame()
    {
        var above = Object.Parent!.Transform;
        var from = above.Position + above.Forward * distNeer;
        var to = Physics.Ray(from, above.Forward, out var hit, distFar - distNeer, layerMask, triggersToo: false)
            ? hit.Point
            : from + above.Forward * distDefault;
        Transform.Position = Vector3.Lerp(Transform.Position, to, Math.Clamp(Speed * Clock.Delta, 0, 1));
    }
}

public sealed class LookAtController : Component
{
    public Transform? m_LookAtTarget;

    protected override void OnFrame()
    {
        if (m_LookAtTarget.Exists())
            Transform.LookAt(m_LookAtTarget.Position, Transform.Up);
    }
}
