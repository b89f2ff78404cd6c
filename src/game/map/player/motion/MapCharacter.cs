using Brevant;
using Quorix.SimpleEvent;

/// <summary>The robot's body in the world: its position, its rotation, and its visibility. `MapCharacter.Acts.cs` has its animations.</summary>
public partial class MapCharacter : Component
{
    public enum Event
    {
        StopMove = 0,
    }

    const string BodyOffsetPath = RoboBuilder.BodyName + "/" + RoboBuilder.OFFSET_PATH;
    const string EffectLocator = "EffectLocator";

    /// <summary>The drag of the robot's rigid body, high enough that nothing pushes it away.</summary>
    const float BodyDrag = 100;

    [NonSerialized]
    Animator? m_CharaAnim;

    [NonSerialized]
    Body? m_RigidBody;
    readonly List<IMapCharacterListener> m_Listeners = new(10);
    readonly List<Renderer> m_Renderers = [];
    Vector3 m_LookTarget;
    float m_LookSpeed,
        m_LookTimer,
        m_LockTimer;
    bool m_IsSleep,
        m_IsShowBody = true;
    IDispatcher m_Dispatcher;
    MapRoboTurnSE m_TurnSE;
    Action? m_OnDisableAction;

    /// <summary>The collider that triggers enemies, entrances and things on the map.</summary>
    public Collider m_EventCollider;

    public Collider EventCollider => m_EventCollider;
    public Animator? CharaAnim => m_CharaAnim;

    /// <summary>True from `DisableMove` to `EnableMove`: a scene puts the robot where it wants it.</summary>
    public bool IsPosed { get; private set; }

    /// <summary>Degrees. X is the slope on which the robot stands, positive downhill.</summary>
    public Vector3 ModelRot => m_CharaAnim?.Transform.LocalAngles ?? default;

    /// <summary>The child that turns with the robot's direction; the root keeps its rotation.</summary>
    public Transform? RotateRoot => m_CharaAnim?.Transform;
    public Transform? BodyOffset => Object.Find(BodyOffsetPath)?.Transform;

    /// <summary>The robot stays hidden until `SetShow` is called.</summary>
    public void Init(SceneObject model, Action? onDisable, IDispatcher dispatcher, MapPlayerManager player)
    {
        m_Dispatcher = dispatcher;
        m_CharaAnim = model.GetInChildren<Animator>(true);
        m_TurnSE = new MapRoboTurnSE(this);
        if (m_CharaAnim is not null)
        {
            m_CharaAnim.Transform.LocalAngles = new Vector3(0, 180, 0);
            m_CharaAnim.Object.ActiveSelf = m_IsShowBody;
            m_CharaAnim.Object.GetOrAdd<AnimEventReceiver>().UpdateTrigger(OnMotionEvent);
            m_CharaAnim.Object.Add<MapRoboAnimSEController>().Initialize(player);
        }
        SetShow(false);
        m_OnDisableAction = onDisable;
        m_RigidBody = model.Parent?.GetInChildren<Body>(true);
        m_RigidBody?.Drag = BodyDrag;
    }

    public void AddListener(IMapCharacterListener listener) => m_Listeners.Add(listener);

    public void OnClickChara()
    {
        foreach (var listener in m_Listeners)
            listener.Touch();
    }

    public void SetPosition(Vector3 position) => Transform.Position = position;

    public void SetLocalPosition(Vector3 position) => Transform.LocalPosition = position;

    /// <summary>Moves the robot by its rigid body, so that colliders notice the movement.</summary>
    public void SerRigidPosition(Vector3 position)
    {
        m_RigidBody?.Transform.Position = position;
    }

    public void EnableMove()
    {
        IsPosed = false;
        m_RigidBody?.IsKinematic = false;
    }

    /// <summary>Holds the robot until `EnableMove`.</summary>
    public void DisableMove()
    {
        IsPosed = true;
        m_RigidBody?.IsKinematic = true;
    }

    public void FreezeRotation() => Freeze(Axes.None);

    public void FreezePosYAndRotation() => Freeze(Axes.Y);

    void Freeze(Axes position)
    {
        if (m_RigidBody is not null)
        {
            m_RigidBody.FrozenPosition = position;
            m_RigidBody.FrozenRotation = Axes.All;
        }
    }

    /// <summary>Turns smoothly towards a point. The call is ignored for the same point again, and during the `lockTime` of an earlier call.</summary>
    public void LookAt(Vector3 target, float speed, float lockTime)
    {
        if (target == m_LookTarget || m_LockTimer > 0)
            return;
        m_LookTarget = target;
        m_LookSpeed = speed;
        m_LockTimer = lockTime;
        m_LookTimer = 0;
    }

    public void LookAtImmediate(Vector3 target)
    {
        RotateRoot?.LookAt(target);
        ResetLookParameter();
    }

    public void ResetLookParameter() => m_LookSpeed = m_LookTimer = 0;

    public void ModelRotateY(float y)
    {
        if (RotateRoot is { } root)
            root.LocalAngles = root.LocalAngles with { Y = y };
        LookAt(default, 0, 0);
    }

    /// <summary>Stands the robot upright again.</summary>
    public void ResetAngleXZ()
    {
        if (RotateRoot is { } root)
            root.LocalAngles = new Vector3(0, root.LocalAngles.Y, 0);
        ResetLookParameter();
    }

    public void SetRotation(Quaternion rotation)
    {
        RotateRoot?.Rotation = rotation;
        ResetLookParameter();
    }

    /// <summary>The robot's height, from its soles to the top of what it wears.</summary>
    public float GetHeight()
    {
        float bottom = float.MaxValue,
            top = float.MinValue;
        foreach (var renderer in Object.GetAllInChildren(true, m_Renderers))
        {
            if (renderer is Particles)
                continue;
            bottom = MathF.Min(bottom, renderer.Bounds.Minimum.Y);
            top = MathF.Max(top, renderer.Bounds.Maximum.Y);
        }
        return MathF.Max(0, top - bottom);
    }

    public void SetShow(bool isShow)
    {
        if (!isShow)
            StandStill();
        Object.ActiveSelf = isShow;
    }

    public void ShowBody(bool isShow)
    {
        m_IsShowBody = isShow;
        if (m_CharaAnim is null)
            return;
        if (!isShow)
            StandStill();
        m_CharaAnim.Object.ActiveSelf = isShow;
    }

    /// <summary>Shows or hides the model; its effects stay.</summary>
    public void ShowModelOnly(bool isShow)
    {
        if (m_CharaAnim is null)
            return;
        foreach (var child in m_CharaAnim.Object.Children)
            if (child.Name != EffectLocator)
                child.ActiveSelf = isShow;
    }

    public void EnableCastShadow() => Draw(true);

    public void DisableCastShadow() => Draw(false);

    /// <summary>Switches the drawing of the robot on or off. Its animations go on.</summary>
    public void Draw(bool on)
    {
        if (!m_CharaAnim.Exists())
            return;
        foreach (var renderer in m_CharaAnim.Object.GetAllInChildren(true, m_Renderers))
            if (renderer is not Particles)
                renderer.Enabled = on;
    }

    public void ActivateCollider(bool active) => m_EventCollider.Object.ActiveSelf = active;

    public void DeleteChara() => m_CharaAnim?.Object.Destroy();

    protected override void OnLateFrame()
    {
        if (m_IsSleep || m_CharaAnim is null)
            return;
        var model = m_CharaAnim.Transform;
        model.LocalPosition = new Vector3(0, model.LocalPosition.Y, 0);
        if (m_LookSpeed > 0 && !EaseLook(model))
            return;
        m_LockTimer = MathF.Max(0, m_LockTimer - Clock.Delta);
    }

    /// <summary>Turns the model one step further. Returns false when the target is straight above or below.</summary>
    bool EaseLook(Transform model)
    {
        m_LookTimer += Clock.Delta;
        var way = m_LookTarget - model.Position;
        if (MathF.Abs(way.X) <= float.Epsilon && MathF.Abs(way.Z) <= float.Epsilon)
            return false;
        model.Rotation = Quaternion.Slerp(
            model.Rotation,
            Rotations.Look(way, Vector3.UnitY),
            MathF.Min(1, m_LookTimer * m_LookSpeed)
        );
        SetTurnAngle(Vectors.SignedAngle(model.Forward with { Y = 0 }, way with { Y = 0 }, Vector3.UnitY));
        if (m_LookTimer > 1 / m_LookSpeed)
            ResetLookParameter();
        return true;
    }

    protected override void OnDisabled() => m_OnDisableAction?.Invoke();

    protected override void OnDestroyed() => m_OnDisableAction = null;
}
