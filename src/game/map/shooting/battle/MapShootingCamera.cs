using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Aims in a battle: by tilting the device, or by a finger that pulls away from where it came down.</summary>
public class MapShootingCamera : Component
{
    public enum Event
    {
        RotateModeChange = 0,

        /// <summary>With an action that takes the place to look at.</summary>
        LockOn = 1,

        /// <summary>True: a pressure point lies under the marker.</summary>
        FocusMarker = 2,
    }

    public enum RotateMode
    {
        gyro = 0,
        drag = 1,
        puniCon = 2,
    }

    const float SmoothValue = 8,
        DynamicSmoothThreshold = 0.5f;

    /// <summary>Degrees that the view turns away at most.</summary>
    const float LimitAngle = 30;

    /// <summary>Over a pressure point the view turns as much slower, so that it can be held there.</summary>
    const float FocusedShare = 0.5f;

    /// <summary>World units.</summary>
    const float FocusRadius = 0.4f,
        MarkerLockDis = 20;

    static readonly Dictionary<SwipeSensitivity, string> s_SwipeKeys = new()
    {
        [SwipeSensitivity.VeryLow] = "SwipeSensitivityVeryLow",
        [SwipeSensitivity.Low] = "SwipeSensitivityLow",
        [SwipeSensitivity.Middle] = "SwipeSensitivityMiddle",
        [SwipeSensitivity.High] = "SwipeSensitivityHigh",
        [SwipeSensitivity.VeryHigh] = "SwipeSensitivityVeryHigh",
    };
    static readonly Dictionary<GyroscopeSensitivity, string> s_GyroKeys = new()
    {
        [GyroscopeSensitivity.Low] = "GyroSensitivityLow",
        [GyroscopeSensitivity.Middle] = "GyroSensitivityMiddle",
        [GyroscopeSensitivity.High] = "GyroSensitivityHigh",
    };

    readonly List<Hit> m_Hits = [];
    float m_GyroRotateCoef,
        m_RotateSpeed = 0.2f;
    Vector2 m_TouchStartPos;
    bool m_Focus;
    RotateMode m_RotateMode;
    Quaternion m_InitGyro;

    [NonSerialized]
    Transform m_Camera;
    IDispatcher m_Dispatcher;

    /// <summary>Call it when the camera looks straight at the enemy: from there it turns.</summary>
    public void Init(Camera camera, IDispatcher dispatcher)
    {
        m_Camera = camera.Transform;
        m_Dispatcher = dispatcher;
        var setting = MasterDataManager.I.UserSetting;
        m_GyroRotateCoef = Number(s_GyroKeys, setting?.GyroscopeSensitivity, 1);
        m_RotateSpeed = Number(s_SwipeKeys, setting?.SwipeSensitivity, m_RotateSpeed);
        m_RotateMode = SaveData.I.Map.IsBattleShootingGyro ? RotateMode.gyro : RotateMode.puniCon;
        Input.MotionEnabled = m_RotateMode == RotateMode.gyro;
        m_Focus = false;
        Reset();
        dispatcher.Bind(this);
    }

    static float Number<T>(Dictionary<T, string> keys, T? choice, float usual)
        where T : struct, Enum =>
        choice is { } chosen
        && keys.TryGetValue(chosen, out var key)
        && MasterDataManager.I.TryGetvalueTmpDataFromKey(key, out var value)
            ? value
            : usual;

    public void End()
    {
        Input.MotionEnabled = false;
        m_Dispatcher?.Unbind(this);
    }

    bool IsTilted => m_RotateMode == RotateMode.gyro && Input.MotionEnabled;

    /// <summary>The device's attitude as a turn of the camera.</summary>
    Quaternion Attitude
    {
        get
        {
            var (attitude, coef) = (Input.Attitude, m_GyroRotateCoef);
            return Rotations.Around(Vector3.UnitX, 90)
                * Quaternion.Normalize(
                    new Quaternion(-attitude.X * coef, -attitude.Y * coef, attitude.Z * coef, attitude.W)
                );
        }
    }

    public void Reset()
    {
        m_InitGyro = Attitude;
        m_Camera.LocalRotation = Quaternion.Identity;
        m_TouchStartPos = TouchPosition;
    }

    static Vector2 TouchPosition
    {
        get
        {
            var place = InputManager.I.CurrentInfo.InputPosition;
            return new Vector2(place.X, place.Y);
        }
    }

    protected override void OnFrame()
    {
        // A device without sensors never turns: there the finger aims, whatever the player has chosen.
        if (IsTilted && Input.TurnRate != Vector3.Zero)
            FollowDevice();
        else
            FollowFinger(InputManager.I.CurrentInfo);
        CheckFocusMarker();
    }

    /// <summary>Turns the view with the device, and smooths small shakes away.</summary>
    void FollowDevice()
    {
        var target = Quaternion.Inverse(m_InitGyro) * Attitude;
        target = Quaternion.Normalize(target with { Z = 0 });
        var rate = Input.TurnRate.Length();
        if (rate < DynamicSmoothThreshold)
        {
            var share = 1 + (rate - DynamicSmoothThreshold) * (1 - SmoothValue * Clock.Delta) / DynamicSmoothThreshold;
            target = Quaternion.Slerp(m_Camera.LocalRotation, target, share);
        }
        m_Camera.LocalRotation = target;
    }

    /// <summary>Turns the view with a finger: the further it is pulled, the faster.</summary>
    void FollowFinger(InputInfo info)
    {
        if (info.IsMouseDown)
            m_TouchStartPos = TouchPosition;
        if (!info.IsMousePress || info.IsTouchStartOnUI)
            return;
        var pull = TouchPosition - m_TouchStartPos;
        var turn = pull * (m_RotateSpeed * (m_Focus ? FocusedShare : 1) * Clock.Delta);
        var before = m_Camera.LocalRotation;
        m_Camera.LocalRotation =
            Rotations.Around(Vector3.UnitY, turn.X) * before * Rotations.Around(Vector3.UnitX, -turn.Y);
        KeepInLimit(before);
        TiltFromHere();
    }

    void KeepInLimit(Quaternion before)
    {
        var (was, now) = (AngleOf(before), AngleOf(m_Camera.LocalRotation));
        if (now >= LimitAngle && now > was)
            m_Camera.LocalRotation = Quaternion.Slerp(
                before,
                m_Camera.LocalRotation,
                Math.Clamp((LimitAngle - was) / (now - was), 0, 1)
            );
    }

    static float AngleOf(Quaternion rotation) => Rotations.Between(Quaternion.Identity, rotation);

    public void LockOn(Vector3 position)
    {
        m_Camera.LookAt(position);
        TiltFromHere();
        m_TouchStartPos = TouchPosition;
    }

    /// <summary>Takes the device's present attitude as the neutral one, so that the view only turns when the device does.</summary>
    void TiltFromHere() => m_InitGyro = Attitude * Quaternion.Inverse(m_Camera.LocalRotation);

    [EventHandler(UIMapShootingGyro.Event.AngleReset)]
    [EventHandler(MapShootingManager.Event.StartOpeningShooting)]
    void OnAngleReset() => m_Dispatcher.Dispatch(Event.LockOn, (Action<Vector3>)LockOn);

    [EventHandler(Event.RotateModeChange)]
    void OnRotateModeChange()
    {
        OnAngleReset();
        m_RotateMode = m_RotateMode == RotateMode.gyro ? RotateMode.puniCon : RotateMode.gyro;
        Input.MotionEnabled = m_RotateMode == RotateMode.gyro;
    }

    /// <summary>Finds out whether a pressure point lies under the marker. What is nearest decides.</summary>
    void CheckFocusMarker()
    {
        Physics.Sphere(
            m_Camera.Position,
            FocusRadius,
            m_Camera.Forward,
            m_Hits,
            MarkerLockDis,
            1 << (int)Layer.ShootingObject,
            triggersToo: false
        );
        var isFocused = m_Hits.Count > 0 && MapShootingBullet.IsWeakPoint(m_Hits[0].Collider);
        if (isFocused == m_Focus)
            return;
        m_Focus = isFocused;
        m_Dispatcher.Dispatch(Event.FocusMarker, isFocused);
    }
}
