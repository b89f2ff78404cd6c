using Brevant;
using Brevant.Net;
using Map.Command;
using Quorix.SimpleEvent;

namespace Map.Controller;

/// <summary>Steers the robot with the stick of the main screen. Speeds are in kilometres an hour, and distances in metres if their names don't say "world".</summary>
public partial class CharacterMoveInput : ControllerCharacterMove, ICharacterMove
{
    /// <summary>The speed of legs without a speed of their own.</summary>
    const float DefaultSpeed = 100;
    internal const float COVERT_KM_PER_HOUR_COEF = 3.6f;

    /// <summary>The robot stands still when the square of its speed is below this.</summary>
    const float IDLE_INPUT_BORDER = 50;
    const float INPUT_MOVE_RANGE_MAX = 40;

    /// <summary>Turns below 20 degrees aren't limited by the legs.</summary>
    const float Cos20 = 0.939692f;
    const float TurnSpeed = 4,
        LookDistance = 100;

    /// <summary>The acceleration of a falling robot, in world units. A drop of less than `FallHeight` is taken as a step.</summary>
    const float FakeGravity = 30,
        FallHeight = 0.2f;

    /// <summary>From this share of the distance limit on, the robot can turn round at once.</summary>
    const float LimitEdge = 0.95f;

    /// <summary>The camera's turning speed is given for this many frames a second.</summary>
    const float CameraRotationsPerSecond = 60;

    readonly MapPlayerManager m_Mgr;
    readonly IDispatcher m_Dispatcher;
    readonly Transform m_CameraTrans;
    readonly Vector3 m_MapScale;
    readonly IUIMoveButton? m_MoveBtn;
    readonly IUIMapElevation? m_UIElevation;
    readonly IMapPlayerStamina m_PlayerStamina;
    readonly MapControllerSlipController m_SlipController;
    readonly MapSlopeSpeedController m_SlopSpeedController;
    readonly MapPlayerPosAjuster m_PlayerPosAjuster;
    readonly MapPlayerEventCheck m_EventCheck;
    readonly MapCharacterPitchController m_PitchCtrl;
    readonly float m_SlowSpeedCoef,
        m_MiddleSpeedCoef;
    readonly float m_TerrainCoefficientMin,
        m_TerrainCoefficientMax;

    // These commands are reused in each frame, so that no memory is allocated.
    readonly CharacterPosition m_PositionCommand;
    readonly CharacterLookAt m_LookCommand;
    readonly CharacterIdle m_IdleCommand;
    readonly AddUserMovementParam m_AddUserMovementParam = new();

    float m_MaxSpeed = DefaultSpeed,
        m_FallVelocity;
    bool m_IsMoveStart;
    Quaternion m_CameraRot = Quaternion.Identity,
        m_KeepMoveAngle = Quaternion.Identity;

    Dictionary<FieldType, float> m_MoveSpeedDict = [];
    int m_CameraAutoRotate = 1;
    float m_CameraAutoRotateSpeed,
        m_CameraAutoMoveBackAngle;

    public float CurrentSpeed { get; private set; }

    /// <summary>True while the player holds the stick.</summary>
    public bool IsOperated => m_MoveBtn?.IsTouched == true;
    public Equipment? LegEquipment { get; private set; }
    public PlayerElevationInfo ElevationInfo { get; } = new();
    public MapPlayerSinkInfo SinkInfo { get; }
    public IMapPlayerListener PlayerListener => m_Mgr;
    public IMapDestinationListener? DestinationListener { get; }
    public IGoogleMapServiceCoord Coord => m_Mgr.Coord;
    public Vector3 MapScale => m_MapScale;

    /// <summary>How deep the robot has sunk, from 0 to 1.</summary>
    public float SinkRate => SinkInfo.SinkRate;
    public bool Sinking => SinkRate > 0;
    public bool IsOnWater => m_Mgr.FootFieldType == FieldType.Water;
    public float AscendMaxAngle => m_SlopSpeedController.AscendMaxAngleX;
    public float DiscendMaxAngleX => m_SlopSpeedController.DiscendMaxAngleX;

    /// <summary>The robot's height and the highest that its legs allow, in world units.</summary>
    public float CurrentHeight => m_Character.Transform.Position.Y;
    public float LimitHeight => m_MapScale.Y * CurrentLegElevation;
    public int CurrentLegElevation => LegEquipment?.Elevation ?? 0;
    public int CurrentPlayerElevation => m_MapScale.Y == 0 ? 0 : (int)MathF.Ceiling(CurrentHeight / m_MapScale.Y);

    /// <summary>The slope on which the robot stands, from -180 to 180 degrees, negative uphill.</summary>
    public float CurrentAngleX => m_Character.ModelRot.X is > 180 and var angle ? angle - 360 : m_Character.ModelRot.X;
    public bool IsUpHill => CurrentAngleX < 0;

    Vector3 Position => m_Character.Transform.LocalPosition;
    bool m_IsDungeon => m_Mgr.GetCondition() == MapPlayerManager.Condition.DUNGEON;
    bool m_IsFacility => m_Mgr.GetCondition() == MapPlayerManager.Condition.FACILITY;
    bool IsInside => !m_Mgr.IsTerrainMap;

    /// <summary>Steps cost nothing indoors.</summary>
    bool m_NoUseStamina => IsInside;

    public CharacterMoveInput(
        MapPlayerManager manager,
        MapCharacter character,
        MapPlayerParam map,
        IMapPlayerStamina stamina,
        ILegDurabilityController durability,
        MapCharacterPitchController pitch,
        float cameraAutoRotateSpeed,
        float cameraAutoMoveBackAngle
    )
        : base(character)
    {
        m_Mgr = manager;
        m_PlayerStamina = stamina;
        m_PitchCtrl = pitch;
        m_Dispatcher = map.Dispatcher;
        m_MapScale = map.MapScale;
        m_CameraTrans = map.Camera.Transform;
        DestinationListener = map.Destinations;
        m_MoveBtn = map.MoveButton;
        m_UIElevation = map.Elevation;
        m_CameraAutoRotateSpeed = cameraAutoRotateSpeed;
        m_CameraAutoMoveBackAngle = cameraAutoMoveBackAngle;
        m_PositionCommand = new CharacterPosition(character, default, m_Dispatcher, false);
        m_LookCommand = new CharacterLookAt(character, default, TurnSpeed, 0);
        m_IdleCommand = new CharacterIdle(character);
        m_Dispatcher.Bind(this);
        m_SlipController = new MapControllerSlipController(
            this,
            character,
            m_Dispatcher,
            GoogleMapManager.MapScale_y,
            manager
        );
        m_SlopSpeedController = character.Object.GetOrAdd<MapSlopeSpeedController>();
        m_SlopSpeedController.Initialize();
        m_EventCheck = new MapPlayerEventCheck(m_Dispatcher, this, durability);
        pitch.SetOwner(this);
        m_TerrainCoefficientMin = MapConstant.Get("StaminaCoefficientMin", 1);
        m_TerrainCoefficientMax = MapConstant.Get("StaminaCoefficientMax", 1);
        m_SlowSpeedCoef = MapConstant.Get("SlowSpeedCoef", 0.4f);
        m_MiddleSpeedCoef = MapConstant.Get("MiddleSpeedCoef", 0.7f);
        m_PlayerPosAjuster = character.Object.GetOrAdd<MapPlayerPosAjuster>();
        SinkInfo = new MapPlayerSinkInfo(this, MapConstant.Get("SinkRate", 0.2f));
    }

    public void OnEnd() { }

    public void OnDestroy()
    {
        m_Dispatcher.Unbind(this);
        m_SlipController.OnDestroy();
    }

    /// <summary>Sets the speeds by the kind of ground. Kinds that are missing get the default speed, or in a dungeon that of a road.</summary>
    public void SetSpeedInfo(Dictionary<FieldType, float> speeds)
    {
        m_MoveSpeedDict = speeds;
        SetMoveSpeed();
    }

    void SetMoveSpeed()
    {
        m_MaxSpeed = m_MoveSpeedDict.GetValueOrDefault(m_Mgr.FootFieldType);
        if (m_MaxSpeed <= 0)
            m_MaxSpeed = IsInside ? m_MoveSpeedDict.GetValueOrDefault(FieldType.Road) : DefaultSpeed;
    }

    public void Update(List<MapCommand> list)
    {
        m_WaterClosedRequestTimer = MathF.Max(0, m_WaterClosedRequestTimer - Clock.Delta);
        var speed = UpdateInput(list);
        UpdateSinkEffect();
        UpdateElevationInfo();
        // At once, so that whatever stops the robot in this frame has the last word.
        if (speed > 0)
            m_Character.Move();
        else
            list.Add(m_IdleCommand);
    }

    /// <summary>Reads the stick, and returns the speed that the player asks for.</summary>
    float UpdateInput(List<MapCommand> list)
    {
        if (m_SlipController.IsSlipping)
            return 0;
        if (m_Mgr.CanSteer && m_MoveBtn is { IsTouched: true } or { IsKeepMoving: true })
            return Steer(m_MoveBtn.IsTouched ? m_MoveBtn.CurrentPos : m_MoveBtn.LockPos, list);
        UpdateIdlePosition(list);
        m_Character.UpdateParts(0);
        return 0;
    }

    float Steer(Vector2 offset, List<MapCommand> list)
    {
        var share = MathF.Min(1, offset.Length() / INPUT_MOVE_RANGE_MAX);
        var speed = m_IsFacility ? DefaultSpeed : m_MaxSpeed * share;
        m_Character.UpdateParts(share);
        InputMove(offset == default ? default : Vector2.Normalize(offset), speed, list);
        return speed;
    }

    void InputMove(Vector2 input, float inputSpeed, List<MapCommand> list)
    {
        var speed = inputSpeed * TiredSpeedCoef();
        if (m_MoveBtn?.IsPrevKeeping != true && speed * speed < IDLE_INPUT_BORDER)
        {
            UpdateIdlePosition(list);
            return;
        }
        var effort = ApplySlope(ref speed);
        speed = m_SlipController.CalcSlip(speed);
        m_PitchCtrl.CalcPitch(m_MaxSpeed, speed, CurrentAngleX, StaminaColor());
        if (!m_IsMoveStart)
        {
            OnMoveStart(true);
            m_SlipController.CheckSlipUI();
        }
        m_CameraRot = CameraYaw();
        var direction = LimitTurn(WantedDirection(input), out var isTurnLimited);
        var step = direction * (speed / COVERT_KM_PER_HOUR_COEF * m_MapScale.X * Clock.Delta);
        CurrentSpeed = speed;
        m_Character.SetPace(
            speed / COVERT_KM_PER_HOUR_COEF * m_MapScale.X / MapPlayerManager.RobotScale,
            -CurrentAngleX,
            IsOnWater
        );
        if (!MoveBy(step, effort, list))
            CurrentSpeed = 0;
        m_Dispatcher.Dispatch(InputEvent.Move, new InputMoveParam(CurrentSpeed));
        if (step == default)
            return;
        RotateCamera(input, isTurnLimited);
        m_EventCheck.Check();
    }

    float TiredSpeedCoef() =>
        IsInside ? 1
        : m_PlayerStamina.Amount < m_PlayerStamina.DangerRate.Value * m_PlayerStamina.Limit ? m_SlowSpeedCoef
        : m_PlayerStamina.Amount < m_PlayerStamina.CautionRate.Value * m_PlayerStamina.Limit ? m_MiddleSpeedCoef
        : 1;

    Stamina.Color StaminaColor() =>
        UserManager.IsValid() && UserManager.I.UserDataSet?.Stamina is { } stamina
            ? stamina.GetStaminaColor(m_PlayerStamina.DangerRate.Value, m_PlayerStamina.CautionRate.Value)
            : Stamina.Color.Green;

    /// <summary>Adapts the speed to the slope. Returns the effort for a metre here, as a share of that on flat ground.</summary>
    float ApplySlope(ref float speed)
    {
        if (IsInside)
            return 1;
        var wanted = speed;
        m_SlopSpeedController.ApplyAccel(CurrentAngleX, ref speed);
        float effort;
        if (speed >= m_SlopSpeedController.LimitSpeed)
            effort = m_TerrainCoefficientMin;
        else if (wanted <= speed)
            effort = speed == 0 ? 1 : wanted / speed;
        else
        {
            var slowest = m_SlopSpeedController.GetMinSpeed(wanted);
            effort = wanted == slowest ? 1 : m_TerrainCoefficientMax * (wanted - speed) / (wanted - slowest);
        }
        return Math.Clamp(effort, m_TerrainCoefficientMin, m_TerrainCoefficientMax);
    }

    Quaternion CameraYaw() => Rotations.FromAngles(new Vector3(0, m_CameraTrans.Angles.Y, 0));

    Vector3 WantedDirection(Vector2 input) =>
        Vector3.Transform(
            new Vector3(input.X, 0, input.Y),
            m_MoveBtn?.IsKeepMoving == true ? m_KeepMoveAngle : m_CameraRot
        );

    /// <summary>Limits how far the robot turns in this frame, so that it runs a curve as narrow as its legs allow.</summary>
    Vector3 LimitTurn(Vector3 wanted, out bool isLimited)
    {
        isLimited = false;
        var forward = ((m_Character.RotateRoot?.Forward ?? wanted) with { Y = 0 }).Unit();
        if (wanted == default || Vector3.Dot(forward, wanted) > Cos20)
            return wanted;
        var turn = Vectors.SignedAngle(forward, wanted, Vector3.UnitY);
        var most = IsAtLimitEdge() ? 180 : GetFlexibility();
        if (MathF.Abs(turn) <= most)
            return wanted;
        isLimited = true;
        return Vector3.Transform(forward, Rotations.FromAngles(new Vector3(0, turn < 0 ? -most : most, 0)));
    }

    float GetFlexibility() =>
        IsInside || CurrentHeight > LimitHeight && IsUpHill ? 180 : LegEquipment?.Flexibility ?? 180;

    /// <summary>Moves the robot. Returns false where it can't go on.</summary>
    bool MoveBy(Vector3 step, float effort, List<MapCommand> list)
    {
        var here = m_Character.Transform.Position;
        var probe = Position + step;
        var ground = GoogleMapManager.GetRayCastPosition(GoogleMapManager.TerrainMask, probe, out var hit)
            ? hit.Y
            : here.Y;
        var move = step with { Y = Fall(ground - here.Y) };
        var target = Position + move;
        var isAllowed = IsPainted(probe);
        isAllowed &= WalkOnWater(ref target, ground);
        isAllowed &= !IsBeyondLimit(target);
        isAllowed &= !EntersUnknownArea(target);
        var distance = step.Length() / m_MapScale.X;
        if (isAllowed)
        {
            target = m_Mgr.GoRound(target);
            m_PositionCommand.Position = IsInside
                ? m_PlayerPosAjuster.CheckHitWallStart(here, target, goesRound: m_IsDungeon)
                : target;
            list.Add(m_PositionCommand);
            if (!m_NoUseStamina)
                AddUserMovementDistance(distance, effort);
        }
        m_Dispatcher.Dispatch(Event.MovementRawDistance, distance);
        m_Dispatcher.Dispatch(Event.CheckNearWater);
        // The point is far ahead, so that its direction is still right after the step.
        m_LookCommand.Target = here + (IsOnWater ? move with { Y = 0 } : move).Unit() * LookDistance;
        list.Add(m_LookCommand);
        return isAllowed;
    }

    /// <summary>The change of the robot's height in this frame, where the ground is higher by `way`, or lower when that is negative.</summary>
    float Fall(float way)
    {
        if (way >= -FallHeight)
        {
            m_FallVelocity = 0;
            return way;
        }
        m_FallVelocity -= FakeGravity * Clock.Delta;
        return MathF.Max(way, m_FallVelocity * Clock.Delta);
    }

    void AddUserMovementDistance(float distance, float effort)
    {
        if (m_Mgr.FootFieldType == FieldType.None)
            return;
        m_AddUserMovementParam.FieldType = m_Mgr.FootFieldType;
        m_AddUserMovementParam.MoveDistance.Value = distance * effort;
        m_AddUserMovementParam.MoveDistanceRaw.Value = distance;
        m_Mgr.Way.AddMovementDistance(m_AddUserMovementParam);
        ResetMoveDistance();
    }

    public void ResetMoveDistance() =>
        m_AddUserMovementParam.MoveDistance.Value = m_AddUserMovementParam.MoveDistanceRaw.Value = 0;

    void UpdateIdlePosition(List<MapCommand> list)
    {
        var place = Position;
        if (!IsOnWater && GoogleMapManager.GetRayCastPosition(GoogleMapManager.TerrainMask, place, out var ground))
            place.Y += Fall(ground.Y - place.Y);
        m_PositionCommand.Position = m_Mgr.GoRound(place);
        list.Add(m_PositionCommand);
        m_SlopSpeedController.ResetPoint();
        CurrentSpeed = 0;
        m_Dispatcher.Dispatch(InputEvent.Idle);
    }

    void RotateCamera(Vector2 input, bool isTurnLimited)
    {
        float amount;
        switch (m_CameraAutoRotate)
        {
            case 1 when !isTurnLimited:
                amount = input.X;
                break;
            case 2 or 3:
                // Degrees from straight ahead, above 0 to the right.
                var angle = MathF.Atan2(input.X, input.Y) * 180 / MathF.PI;
                amount = MathF.Abs(angle) >= 180 - m_CameraAutoMoveBackAngle ? 0 : angle / 90;
                if (m_CameraAutoRotate == 2)
                    amount = MathF.Min(amount, 1);
                break;
            default:
                return;
        }
        m_Dispatcher.Dispatch(
            Event.CameraAutoRotate,
            amount * m_CameraAutoRotateSpeed * CameraRotationsPerSecond * Clock.Delta
        );
    }

    public void SetCameraAutoRotate(int mode, float speed, float backAngle)
    {
        m_CameraAutoRotate = mode;
        m_CameraAutoRotateSpeed = speed;
        m_CameraAutoMoveBackAngle = backAngle;
    }

    void UpdateElevationInfo()
    {
        var (before, now) = (ElevationInfo.CurrentElevation.Value, CurrentPlayerElevation);
        ElevationInfo.OnUpdateCurrentElevation(now);
        // on water it shows the height of that, however deep the robot has sunk
        m_UIElevation?.SetElevation(
            IsOnWater ? (int)MathF.Round((CurrentHeight + m_CharaHeight * SinkRate) / m_MapScale.Y) : now
        );
        if (now != before)
            m_SlipController.CheckSlipUI();
    }
}
