using Brevant;
using Brevant.Net;

/// <summary>The pressure points of one body. They follow paths of a layout that turns with it, and face the player. Those of the first enemy of all stand still.</summary>
public class MapEnemyMoveTargetWeakManager(MapEnemyMoveTarget target, Transform scaler, Transform camera)
{
    const int RareFrom = 4;

    /// <summary>The ring of an enemy with so many points stands still, unless it is a boss.</summary>
    const int ManyPoints = 3;

    /// <summary>How far the ring of a boss or a rare enemy turns in a second, at speed 1.</summary>
    const float RingDegrees = 50;

    /// <summary>Where the points of a newcomer's first enemy stand, so that there is always one to aim at.</summary>
    static readonly Vector3[] OpeningPlaces =
    [
        new(0.178f, -0.13f, 0.74f),
        new(0.007f, 0.23f, 0.621f),
        new(0.384f, 0.327f, 0.43f),
    ];

    static readonly NameId RotateState = "StartRotate",
        BreakShort = "BreakShort",
        BreakLong = "BreakLong";

    readonly List<MapEnemyWeakPoint> m_Points = [];
    readonly List<Transform> m_Targets = [];
    readonly List<Animator> m_Orbits = [];
    SceneObject m_Layout,
        m_Root;
    float m_RingSpeed;
    SecureInt m_Remain = new(target.EnemyModel.SparkIds.Length);

    public int RemainWeakPoint => m_Remain.Value;

    public void CreateWeakPoints(SceneObject layoutRef, MapEnemyMoveTargetData data, Action onComplete)
    {
        m_Layout = layoutRef.Copy(scaler);
        m_Root = new SceneObject("WeakPointRoot", target.Object);
        Show(false);
        var sparks = target.EnemyModel.SparkIds;
        data.LoadWeakPoints(
            sparks,
            target.EnemyModel.BehaviorType == EnemyBehaviorType.Boss,
            (points, effects, trails) =>
            {
                if (!target.Exists())
                    return;
                for (var i = 0; i < m_Layout.Children.Count; i++)
                {
                    var locator = m_Layout.Children[i];
                    locator.ActiveSelf = i < sparks.Length;
                    if (i < sparks.Length)
                        Add(locator, points[i], effects[i], trails[i], sparks[i]);
                }
                m_Root.SetLayer(Layer.ShootingObject, true);
                onComplete();
            }
        );
    }

    void Add(SceneObject locator, SceneObject pointRef, SceneObject effectRef, SceneObject trailRef, int spark)
    {
        var place = locator.Find("WeakPointPosition")!.Transform;
        if (target.IsOpeningEnemy)
        {
            // Without a distance between the two it stands still, although the locator turns.
            place.LocalPosition = default;
            locator.Transform.LocalPosition = OpeningPlaces[m_Targets.Count];
        }
        m_Targets.Add(place);
        m_Orbits.Add(locator.Get<Animator>()!);
        var model = pointRef.Copy(m_Root);
        model.Transform.LocalScale = Vector3.One * PointSize;
        trailRef.Copy(model);
        m_Points.Add(MapEnemyWeakPoint.Attach(model, effectRef, spark));
    }

    float PointSize =>
        MasterDataManager.I.ClientMapSetting is not { } setting ? 2
        : target.SizeName == "S" ? setting.ShootingEnemyTargetSizeS
        : target.SizeName == "M" ? setting.ShootingEnemyTargetSizeM
        : setting.ShootingEnemyTargetSizeL;

    public void Show(bool isShow)
    {
        m_Root.ActiveSelf = isShow;
        m_Layout.ActiveSelf = isShow;
    }

    /// <summary>Starts the rotation of the pressure points with the enemy's speed, slower round a large body, in a random direction.</summary>
    public void StartShooting(Enemy enemy)
    {
        Show(true);
        EnableWeakPointColliders(true);
        var isReverse = Dice.Range(0f, 100f) < enemy.AnimReverseProp;
        m_Layout.Transform.LocalScale = new Vector3(isReverse ? -1 : 1, 1, 1);
        m_RingSpeed =
            target.IsOpeningEnemy ? 0
            : enemy.BehaviorType == EnemyBehaviorType.Boss ? enemy.BossEnemyRotAnimSpeed
            : target.Rarity >= RareFrom && enemy.SparkIds.Length < ManyPoints ? enemy.EnemyRotAnimSpeed
            : 0;
        var starter = target.IsOpeningEnemy ? null : m_Layout.Get<MapEnemyWeakAnimStarter>();
        for (var i = 0; i < m_Orbits.Count; i++)
        {
            m_Orbits[i].KeepsState = true;
            m_Orbits[i].Speed = enemy.AnimRotateSpeed / target.ShootingEnemySize;
            m_Orbits[i].Play(RotateState, starter?.StartOf(i) ?? 0);
        }
        UpdateWeakPoints();
    }

    public void UpdateWeakPoints()
    {
        m_Layout.Transform.Turn(new Vector3(0, m_RingSpeed * RingDegrees * Clock.Delta, 0));
        for (var i = 0; i < m_Points.Count; i++)
        {
            var point = m_Points[i].Model;
            point.Position = m_Targets[i].Position;
            point.LookAt(camera.Position);
        }
    }

    public void EnableWeakPointColliders(bool isEnabled)
    {
        foreach (var point in m_Points)
            point.SetEnabled(isEnabled);
    }

    /// <summary>False when the point was broken before.</summary>
    public bool Break(MapEnemyWeakPoint point, bool isLong)
    {
        if (!m_Points.Contains(point) || !point.Break(isLong ? BreakLong : BreakShort, camera))
            return false;
        m_Remain.Value--;
        return true;
    }
}
