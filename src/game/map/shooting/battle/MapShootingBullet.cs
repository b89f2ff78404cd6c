using Brevant;
using Brevant.Net;

/// <summary>A marble of light. It bounces off ground, houses and enemies, flies through leaves, and goes on after each pressure point that it hits.</summary>
public class MapShootingBullet : Component
{
    public enum Event
    {
        /// <summary>With a `HitGroundParam`.</summary>
        HitGround = 0,
        StartPhysics = 1,

        /// <summary>With a `HitObjectParam`.</summary>
        HitObject = 2,

        /// <summary>With a `BoundParam`.</summary>
        BoundGround = 3,

        /// <summary>With the `BattleBonusType`.</summary>
        AddBonus = 4,
    }

    public enum HitObjectType
    {
        Ground = 0,
        Body = 1,
        WeakPoint = 2,
    }

    public record HitGroundParam(FieldType FieldType, Vector3 CreatePos, Vector3 CreateDir);

    public record HitObjectParam(Vector3 CreatePos, Quaternion CreateRot);

    public record BoundParam(FieldType FieldType, Vector3 BoundPos);

    const string WEAK_POINT_NAME = "WeakPoint",
        EyeName = "Attack_EyeBeam";

    /// <summary>Steps of the physics after which a marble is gone.</summary>
    const int Lifetime = 300;

    /// <summary>World units.</summary>
    const float Radius = 0.22f;

    /// <summary>The share of its speed that a marble keeps in water.</summary>
    const float WaterShare = 0.3f;

    /// <summary>Radians a second.</summary>
    const float SpinSpeed = 87;

    /// <summary>The scale of a marble in the arm, and in the air.</summary>
    const float InitScale = 0.5f,
        DefaultScale = 0.7f;
    const int ShootingMask = 1 << (int)Layer.ShootingObject,
        ObstacleMask =
            1 << (int)Layer.Default
            | GoogleMapManager.TerrainMask
            | 1 << (int)Layer.ShadowForLightmap
            | 1 << (int)Layer.Background;

    readonly Stack<HitObjectType> m_HitObjectStack = [];
    readonly HashSet<MapEnemyWeakPoint> m_Broken = [];
    readonly List<Hit> m_Hits = [];
    MapBulletParam m_Param;
    Body m_Body;
    Vector3 m_Goal;
    int m_BulletIndex,
        m_Age;
    bool m_IsHitEye;
    Collider? m_LastHitCollider;

    public static bool IsWeakPoint(Collider collider) => collider.Object.Name == WEAK_POINT_NAME;

    /// <summary>Shoots at `goal`. `index` tells how many shots there were before this one.</summary>
    public static MapShootingBullet Attach(SceneObject src, MapBulletParam param, int index, Vector3 goal)
    {
        var bullet = src.Add<MapShootingBullet>();
        bullet.m_Param = param;
        bullet.m_BulletIndex = index;
        bullet.m_Goal = goal;
        src.Transform.Position = param.BeforeHalfPath[0].Position;
        src.Transform.LocalScale = new Vector3(InitScale);
        bullet.m_Body = src.GetOrAdd<Body>();
        bullet.m_Body.UsesGravity = false;
        bullet.m_Body.MovesSmoothly = true;
        return bullet;
    }

    protected override void OnFixedStep()
    {
        if (m_Param is null)
            return;
        var step = m_Age++;
        if (step >= Lifetime)
        {
            Object.Destroy();
            return;
        }
        var path = m_Param.BeforeHalfPath;
        if (step < path.Length)
            Transform.Position = path[step].Position;
        if (step < path.Length - 1)
            return;
        if (step == path.Length - 1)
            Leave();
        m_Body.Push(new Vector3(0, -m_Param.FakeGravity, 0), PushKind.Acceleration);
        if (FindHit(m_Body.Velocity * Clock.FixedDelta) is { } hit && hit.Collider != m_LastHitCollider)
        {
            OnHit(hit);
            m_LastHitCollider = hit.Collider;
        }
    }

    /// <summary>Flies out of the arm, so that it hits what was aimed at.</summary>
    void Leave()
    {
        Transform.LocalScale = new Vector3(DefaultScale);
        var way = m_Goal - Transform.Position;
        var seconds = way.Length() / (m_Param.BulletSpeed * m_Param.BulletSpeedCoef);
        // so high that the fall on the way, step by step, brings it down to the goal
        var rise = m_Param.FakeGravity * (seconds + Clock.FixedDelta) / 2;
        m_Body.Velocity = way / seconds + new Vector3(0, rise, 0);
        m_Body.AngularDrag = 0;
        m_Body.AngularVelocity = way.Unit() * SpinSpeed;
        m_Param.ShootingDispatcher.Dispatch(Event.StartPhysics);
    }

    /// <summary>What the marble hits on this piece of its way. Pressure points count before eyes, eyes before bodies, enemies before all else.</summary>
    Hit? FindHit(Vector3 way)
    {
        var from = m_Body.Position;
        Physics.Sphere(from, Radius, way, m_Hits, way.Length(), ShootingMask, triggersToo: false);
        if (m_Hits.Count > 0)
            return m_Hits.MinBy(hit =>
                IsWeakPoint(hit.Collider) && hit.Collider != m_LastHitCollider ? 0
                : hit.Collider.Object.Name == EyeName ? 1
                : 2
            );
        if (m_Param.IsAR || !Physics.Ray(from, way, out var obstacle, way.Length(), ObstacleMask))
            return null;
        return !obstacle.Collider.IsTrigger || IsTree(obstacle) ? obstacle : null;
    }

    static bool IsTree(Hit hit) => MapTreeBehavior.IsTree(hit.Collider.Object);

    void OnHit(Hit hit)
    {
        var thing = hit.Collider.Object;
        if (thing.Layer == (int)Layer.StepOver)
            BounceOffGround(hit);
        else if (thing.Get<MapEnemyWeakPoint>() is { } point)
            HitWeak(point);
        else if (IsTree(hit))
            m_Param.ShootingDispatcher.Dispatch(Event.HitObject, new HitObjectParam(hit.Point, Transform.Rotation));
        else
        {
            if (thing.Layer != (int)Layer.ShootingObject)
                m_HitObjectStack.Push(HitObjectType.Ground);
            else if (!m_IsHitEye && thing.Name == EyeName)
            {
                m_IsHitEye = true;
                thing.GetInParents<MapEnemyMoveTarget>()?.BulletHitEye(Object);
            }
            Rebound(hit);
        }
    }

    void Rebound(Hit hit)
    {
        m_Body.Velocity = Vector3.Reflect(m_Body.Velocity, hit.Normal).Unit() * m_Param.BodyHitSpeed;
        m_HitObjectStack.Push(HitObjectType.Body);
    }

    void BounceOffGround(Hit hit)
    {
        m_HitObjectStack.Push(HitObjectType.Ground);
        var field = GoogleMapManager.GetTopFieldType(hit.Point);
        var velocity = m_Body.Velocity;
        var rising = velocity with { Y = MathF.Abs(velocity.Y) };
        m_Param.ShootingDispatcher.Dispatch(Event.HitGround, new HitGroundParam(field, hit.Point, rising));
        m_Param.ShootingDispatcher.Dispatch(Event.BoundGround, new BoundParam(field, hit.Point));
        // It sinks in water, and bounces off all else.
        m_Body.Velocity =
            field == FieldType.Water ? velocity * WaterShare : rising + hit.Normal * (rising.Y * m_Param.ReflectPower);
    }

    void HitWeak(MapEnemyWeakPoint point)
    {
        if (!m_Broken.Add(point))
            return;
        if (MapShootingBonusChecker.Check(m_HitObjectStack) is { } bonus)
            m_Param.ShootingDispatcher.Dispatch(Event.AddBonus, bonus);
        var isDouble = m_HitObjectStack.TryPeek(out var last) && last == HitObjectType.WeakPoint;
        point.Object.GetInParents<MapEnemyMoveTarget>()?.BulletHitAction(point, isDouble, m_BulletIndex);
        m_HitObjectStack.Push(HitObjectType.WeakPoint);
    }
}
