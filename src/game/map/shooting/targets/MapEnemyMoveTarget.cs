using Brevant;
using Brevant.Net;

/// <summary>An enemy's body in a battle: as many pressure points circle it as it has sparks, and when all are hit it is free.</summary>
public partial class MapEnemyMoveTarget : Component
{
    public enum Event
    {
        /// <summary>With the bullet.</summary>
        HitNormalEye = 0,

        /// <summary>With a `HitWeakParam`.</summary>
        HitWeak = 1,
        EndSpawnContinuous = 2,
    }

    public record HitWeakParam(Transform HitTransform, int SparkId, int BulletId);

    /// <summary>World units for a metre of the model, unless the map's settings say otherwise.</summary>
    const float UsualSize = 2.2f;

    /// <summary>World units, around its middle: what a bullet bounces off.</summary>
    const float BodyRadius = 0.42f;

    /// <summary>In sizes of the body, above its middle.</summary>
    const float CrownHeight = 0.9f;

    /// <summary>Scales how far the enemy's animations move it away from its place.</summary>
    static readonly Vector3 ShareOfWay = new(0.65f, 0.9f, 1);

    /// <summary>The enemy never sinks below this height, or the street would hide its pressure points.</summary>
    const float LowestPlace = -0.4f;
    const string EyeName = "Attack_EyeBeam";

    static readonly NameId SwayingParam = "Swaying",
        DeathParam = "Death";

    MapEnemyMoveTargetParam m_Param;
    Animator m_Body;
    MapAnimObserver m_AnimObserver;
    MapEnemyMoveTargetController m_Controller;
    MapEnemyMoveTargetWeakManager m_WeakManager;
    bool m_HasWeakPoints;

    MapEnemyManagerParam Map => m_Param.MapEnemy.Owner.Map;
    public Enemy EnemyModel => m_Param.EnemyModel;
    public int GetRemainCount => m_WeakManager.RemainWeakPoint;
    public bool IsAlive => GetRemainCount > 0;
    public GiftItemObjectSize Size => m_Param.GiftItem?.ObjectSize ?? GiftItemObjectSize.Medium;
    public int Rarity => m_Param.GiftItem?.Rarity ?? 1;
    public bool IsOpeningEnemy => m_Param.MapEnemy.IsOpeningEnemy;

    /// <summary>How large the body is in a battle. A boss always has the greatest size, whatever the size of its gift.</summary>
    public float ShootingEnemySize =>
        MasterDataManager.I.ClientMapSetting is not { } setting ? UsualSize
        : m_Param.IsBoss || Size == GiftItemObjectSize.ExtraLarge ? setting.ShootingEnemySizeXL
        : Size switch
        {
            GiftItemObjectSize.ExtraSmall => setting.ShootingEnemySizeXS,
            GiftItemObjectSize.Small => setting.ShootingEnemySizeS,
            GiftItemObjectSize.Large => setting.ShootingEnemySizeL,
            _ => setting.ShootingEnemySizeM,
        };
    public Animator Body => m_Body;

    /// <summary>The middle of the body, to which the camera is led.</summary>
    public Vector3 CenterPos => m_Scaler.Position;

    /// <summary>The place over its head.</summary>
    public Vector3 Crown => m_Scaler.PointToWorld(new Vector3(0, CrownHeight, 0));

    [NonSerialized]
    Transform m_Scaler;
    Vector3 m_LastPosition,
        m_LastStep;

    public static MapEnemyMoveTarget Attach(SceneObject root, MapEnemyMoveTargetParam param)
    {
        var target = root.Add<MapEnemyMoveTarget>();
        target.Initialize(param);
        return target;
    }

    void Initialize(MapEnemyMoveTargetParam param)
    {
        m_Param = param;
        var model = param.ModelRef.Copy(Object);
        Map.Materials?.EntryAll(model, (MapMaterialManager.OutLineSize)Size);
        model.ActiveSelf = false;
        model.Transform.LocalScale =
            Vector3.One * (IsOpeningEnemy ? MapEnemyManager.OpeningEnemyScale : ShootingEnemySize);
        m_Body = model.Get<Animator>()!;
        m_Body.KeepsState = true;
        m_Body.AnimatesUnseen = true;
        m_AnimObserver = MapAnimObserver.Setup(model);
        m_Scaler = model.Find("Scaler")!.Transform;
        model.Add<AnimEventReceiver>().SetTrigger(OnMoment);
        AddSphere(m_Scaler, "Body", BodyRadius);
        AddEyes(model.Find("Scaler/EyeLocator")!.Transform);
        Object.SetLayer(Layer.ShootingObject, true);
        m_Controller = param.IsBoss
            ? Object.Add<MapEnemyMoveTargetBossController>()
            : Object.Add<MapEnemyMoveTargetController>();
        m_Controller.Initialize(this, Map);
        m_WeakManager = new MapEnemyMoveTargetWeakManager(this, m_Scaler, Map.MainCamera.Transform);
        m_WeakManager.CreateWeakPoints(WeakPointLayout, param.MapEnemy.Owner.MoveTargetData, () =>
        {
            m_HasWeakPoints = true;
            param.OnCompCreateWeakPoint();
        });
    }

    static SphereCollider AddSphere(Transform parent, string name, float radius)
    {
        var sphere = new SceneObject(name, parent.Object).Add<SphereCollider>();
        sphere.Radius = radius;
        return sphere;
    }

    /// <summary>Adds the eyes. A hit on them makes the enemy start.</summary>
    void AddEyes(Transform locator)
    {
        AddSphere(locator, EyeName, 0.2f);
        Map.Enemies.EnemyEye?.Copy(locator);
    }

    /// <summary>The paths of the pressure points, which depend on their number and on the kind of enemy.</summary>
    SceneObject WeakPointLayout
    {
        get
        {
            var layouts = EnemyModel.SparkIds.Length switch
            {
                1 => Map.Enemies.WeakPointsAnimRefs_S,
                2 => Map.Enemies.WeakPointsAnimRefs_M,
                _ => Map.Enemies.WeakPointsAnimRefs_L,
            };
            var eyes = (int)EnemyModel.EyeType;
            return layouts[eyes <= layouts.Length ? eyes - 1 : 0]!;
        }
    }

    /// <summary>Takes over what the server tells of the enemy when the battle begins.</summary>
    public void SetShootingParam(Enemy enemy)
    {
        m_Param.EnemyModel = enemy;
        m_Controller.SetEnemyParam(enemy);
    }

    public void PlayOpeningNormal(bool isOpeningBoss) => PlayOpening($"{StateFolder}.Opening");

    public void PlayOpeningStoryBoss() => PlayOpening("Map_Boss.Opening");

    /// <summary>Lets the next enemy of a run come out.</summary>
    public void PlayOpeningContinuousNext()
    {
        NameId state = $"{StateFolder}.Opening";
        PlayOpening(state);
        m_AnimObserver.Observe(state, 0, () => Map.Dispatcher.Dispatch(Event.EndSpawnContinuous), null, 0.6f);
    }

    string StateFolder =>
        Size switch
        {
            GiftItemObjectSize.Small => "Map_S",
            GiftItemObjectSize.Large => "Map_L",
            GiftItemObjectSize.ExtraSmall => "Map_XS",
            GiftItemObjectSize.ExtraLarge => "Map_XL",
            _ => "Map_M",
        };

    void PlayOpening(NameId state)
    {
        m_Body.Object.ActiveSelf = true;
        m_Body.SetBool("IsBoss", m_Param.IsBoss);
        m_Body.SetBool("IsOpening", IsOpeningEnemy);
        m_Body.Play(state, 0);
        m_Controller.LookAtCamera();
        m_Controller.PlayOpening();
    }

    public void StartShooting()
    {
        m_IsDamaging = false;
        m_Controller.StartShooting();
        m_WeakManager.StartShooting(EnemyModel);
        m_Body.SetBool(SwayingParam, true);
    }

    public void OnShootingUpdate(MapShootingManager.Status status)
    {
        m_Status = status;
        if (!IsAlive)
            return;
        m_Controller.OnUpdate(status);
    }

    // The enemy's motions are made for a wide view, so they are made smaller here.
    protected override void OnLateFrame()
    {
        if (!m_Body.Object.ActiveSelf || !IsAlive)
            return;
        var place = m_Scaler.LocalPosition * ShareOfWay * m_Controller.MotionScale;
        var lowest = LowestPlace + BodyRadius * (m_Scaler.LocalScale.Y - 1);
        m_Scaler.LocalPosition = place with { Y = Math.Max(place.Y, lowest) };
        m_LastStep = m_Scaler.Position - m_LastPosition;
        m_LastPosition = m_Scaler.Position;
        if (m_HasWeakPoints)
            m_WeakManager.UpdateWeakPoints();
    }

    public void PlayIdle() => m_Body.Play($"{StateFolder}.Idle", Dice.Range(0f, 1f));

    /// <summary>Hides what can be hit while a boss gathers its strength.</summary>
    public void ShowWeakPoints(bool isShow) => m_WeakManager.Show(isShow);

    public void EnableSwaying(bool isOn) => m_Body.SetBool(SwayingParam, isOn);

    public void OnLose() => m_Controller.OnLose();
}
