using Brevant;
using Map.Command;
using Quorix.SimpleEvent;

/// <summary>The camera behind the robot: a swipe turns it around the robot, a pinch zooms.</summary>
public class MapControllerCameraInput : ICameraMove, IInputHandler, IDisposable
{
    public enum Event
    {
        /// <summary>With the camera's transform.</summary>
        UpdateTargetCamera = 0,
        FlareFire = 1,

        /// <summary>With the robot's transform.</summary>
        UpdateViewport = 2,
        UpdatePinchRate = 3,
    }

    /// <summary>Degrees by which the camera must turn before `FlareFire` and `UpdateViewport` are sent again.</summary>
    const float FlareAngle = 5,
        ViewportUpdateAngle = 6;

    /// <summary>
    /// When a giant is in view ahead, within this many world units, the camera comes down behind the robot and looks up to the giant's face.
    /// It does the same for a landmark while the player has zoomed in fully.
    /// </summary>
    const float GiantReach = 170,
        LandmarkReach = 80,
        GiantAngle = 0,
        GiantSeconds = 1.5f;

    /// <summary>Seconds between two checks for a giant, so that gaps between the houses that the robot passes don't move the camera.</summary>
    const float GiantLookSeconds = 1.5f;
    static readonly Vector3 GiantPos = new(0, 4.2f, -24);

    /// <summary>Cosine of the angle within which a giant counts as ahead.</summary>
    const float GiantCosine = 0.85f;

    /// <summary>Degrees that the camera turns for each radian that the finger moves around the robot on the screen.</summary>
    const float m_AngleTune = 40;
    const float NearClip = 0.3f,
        FarClip = 1500;

    // The ends of the curve on which the camera zooms; its control points are in the manager.
    public const float Pinch_0_AngleX = 20.5f,
        Pinch_1_AngleX = 37;
    public static readonly Vector3 Pinch0Pos = new(0, 11, -22.5f),
        Pinch1Pos = new(0, 19, -21);
    const float FirstPinchRate = 0.5f;

    readonly MapCameraManager m_Mgr;
    readonly IDispatcher m_Dispatcher;
    readonly MapCameraTerrainHitController m_TerrainHitController;
    readonly MapCommandTerrainHitControllerAngleY m_Turn;
    readonly MapCommandCameraAngleX m_Pitch;
    readonly MapCommandCameraHeight m_Height;
    readonly MapCommandCameraDistance m_Distance;
    float m_PinchRate = FirstPinchRate,
        m_PinchRateMin;
    float m_FlareAngle,
        m_ViewportUpdateAngle;

    /// <summary>How far the camera has been lowered to show a giant, from 0 to 1.</summary>
    float m_Crouch,
        m_GiantLookTime;
    bool m_IsGiantAhead;
    Vector3 m_OldPos;
    bool m_EnablePinch = true;
    bool m_Pinched,
        m_Swiped,
        m_PrevSwipe;

    /// <summary>While it is set the player can't move the camera.</summary>
    public bool IsBlocked { get; set; }

    /// <summary>True while hills lift the camera.</summary>
    public bool IsTerrainHitEnabled { get; set; }

    /// <summary>The camera's angle around the robot, in degrees.</summary>
    public float AngleY { get; private set; }

    /// <summary>The zoom, from 0 (near) to 1 (far).</summary>
    public float PinchRate
    {
        get => m_PinchRate;
        set
        {
            m_PinchRate = value;
            m_Dispatcher.Dispatch(Event.UpdatePinchRate, value);
        }
    }

    public bool IgnoreUITouch => true;
    public float DoubleSwipeThleshold => 0.1f;

    public MapControllerCameraInput(Camera camera, float angleY, MapCameraManager mgr, IDispatcher dispatcher)
    {
        m_Mgr = mgr;
        m_Dispatcher = dispatcher;
        if (InputManager.IsValid())
            InputManager.I.InputHandleCtrl.AddHandler(this);
        m_TerrainHitController = mgr.TerrainHitController.Object.Add<MapCameraTerrainHitController>();
        m_TerrainHitController.Initialize(camera);
        m_Turn = new(mgr.TerrainHitController);
        m_Pitch = new(camera.Transform);
        m_Height = new(camera.Transform);
        m_Distance = new(camera.Transform);
        AngleY = angleY;
        ForceUpdate(camera);
    }

    public void Init() => PinchRate = FirstPinchRate;

    public void Dispose()
    {
        if (InputManager.IsValid())
            InputManager.I.InputHandleCtrl.RemoveHandler(this);
    }

    /// <summary>Brings the camera back to its first distance when the screen clears after an event.</summary>
    public void PlayOnEndFadeIn(Camera camera)
    {
        PinchRate = FirstPinchRate;
        ForceUpdate(camera);
        camera.Transform.LocalAngles = camera.Transform.LocalAngles with { Z = 0 };
    }

    /// <summary>Moves the camera to its place at once, without easing.</summary>
    public void ForceUpdate(Camera camera)
    {
        camera.Transform.LocalAngles = camera.Transform.LocalAngles with { Y = 0 };
        m_Turn.With(AngleY).Execute();
        ApplyPinch();
    }

    public void RotateDestination(Camera camera, float angleY, bool isForceUpdate)
    {
        AngleY = angleY;
        if (isForceUpdate)
            ForceUpdate(camera);
    }

    public void PinchDestination(Camera camera, float rate)
    {
        PinchRate = rate;
        ForceUpdate(camera);
    }

    public void AutoRotate(Camera camera, float addAngleY)
    {
        AngleY += addAngleY;
        ForceUpdate(camera);
    }

    public void AutoUpdateCamera(Camera camera, float addAngleY)
    {
        AutoRotate(camera, addAngleY);
        UpdateCamera(camera);
    }

    /// <summary>Tells everybody where the camera stands.</summary>
    public void UpdateCamera(Camera camera) => m_Dispatcher.Dispatch(Event.UpdateTargetCamera, camera.Transform);

    /// <summary>Sets the nearest zoom that is allowed.</summary>
    public void ApplyPinchRateMin(float rate, Camera camera)
    {
        m_PinchRateMin = Math.Clamp(rate, 0, 1);
        PinchRate = Math.Clamp(PinchRate, m_PinchRateMin, 1);
        ApplyPinch();
        UpdateCamera(camera);
    }

    /// <summary>Cancels gestures that have begun.</summary>
    public void Clear() => m_Pinched = m_Swiped = m_PrevSwipe = false;

    public void OnFacilityEnter() => m_EnablePinch = false;

    public void OnFacilityExit() => m_EnablePinch = true;

    public void SetMiniMap(List<MapCommand> list) => m_TerrainHitController.SetMiniMap(list);

    public void EndMiniMap() => m_TerrainHitController.EndMiniMap();

    public void OnPreChangeMain() => m_TerrainHitController.OnPreChangeMain();

    public void OnSwipe(InputInfo info) => m_Swiped = true;

    public void OnPinch(InputInfo info) => m_Pinched = true;

    public void OnDoubleSwipe(InputInfo info) { }

    public void OnFlick(Vector2 direction) { }

    public void Change(Camera camera)
    {
        ForceUpdate(camera);
        camera.Near = NearClip;
        camera.Far = FarClip;
    }

    public void Reset(List<MapCommand> list, Camera camera, LatLng latLng, IGoogleMapServiceCoord coord) { }

    public void Update(List<MapCommand> list, Camera camera, Transform target, IDispatcher dispatcher)
    {
        if (IsTerrainHitEnabled && m_Mgr.PlayerListener is { IsPlayerActive: true })
            m_TerrainHitController.OnUpdate(list);
        if (IsBlocked || m_Mgr.PlayerListener is { CanLookAround: false } || !InputManager.IsValid())
        {
            Clear();
            return;
        }
        LookUpToGiant(camera);
        var info = InputManager.I.CurrentInfo;
        if (m_EnablePinch && m_Pinched)
        {
            PinchRate = Math.Clamp(PinchRate + info.GetDiffPinchDistance(), m_PinchRateMin, 1);
            Pinch(list);
        }
        if (m_Swiped)
        {
            if (!m_PrevSwipe)
            {
                m_FlareAngle = m_ViewportUpdateAngle = 0;
                m_OldPos = info.InputPosition;
            }
            Rotate(list, info.InputPosition, camera, target);
            Pinch(list);
        }
        if (m_Swiped || m_Pinched)
            UpdateCamera(camera);
        m_PrevSwipe = m_Swiped;
        m_Pinched = m_Swiped = false;
    }

    void LookUpToGiant(Camera camera)
    {
        if (Clock.Time >= m_GiantLookTime)
        {
            m_IsGiantAhead = IsGiantAhead(camera);
            m_GiantLookTime = Clock.Time + GiantLookSeconds;
        }
        var wanted = m_IsGiantAhead ? 1 : 0;
        if (wanted == m_Crouch)
            return;
        m_Crouch = Math.Clamp(m_Crouch + (wanted * 2 - 1) * Clock.Delta / GiantSeconds, 0, 1);
        ApplyPinch();
        UpdateCamera(camera);
    }

    bool IsGiantAhead(Camera camera) =>
        m_Mgr.PlayerListener is { IsCreated: true } robot
        && (
            robot.Giant is { } giant && IsAhead(camera, robot.PlayerPos, giant, GiantReach)
            || PinchRate <= 0
                && robot.IsTerrainMap
                && m_Mgr.Landmarks.Any(landmark => IsAhead(camera, robot.PlayerPos, landmark, LandmarkReach))
        );

    static bool IsAhead(Camera camera, Vector3 robot, Vector3 thing, float reach)
    {
        var way = (thing - robot) with { Y = 0 };
        var view = (camera.Transform.Forward with { Y = 0 }).Unit();
        if (way.Length() > reach || Vector3.Dot(way.Unit(), view) < GiantCosine)
            return false;
        // houses may hide it
        var eye = robot + new Vector3(0, GiantPos.Y, 0);
        return !Physics.Ray(eye, thing - eye, out _, Vector3.Distance(eye, thing), GoogleMapManager.TerrainMask);
    }

    void Rotate(List<MapCommand> list, Vector3 finger, Camera camera, Transform target)
    {
        var middle = camera.WorldToWindow(target.Position);
        var turn = AngleAround(middle, finger) - AngleAround(middle, m_OldPos);
        // the short way round
        if (MathF.Abs(turn) > MathF.PI)
            turn += turn < 0 ? MathF.Tau : -MathF.Tau;
        turn *= m_AngleTune;
        AngleY += turn;
        list.Add(m_Turn.With(AngleY));
        if (MathF.Abs(m_FlareAngle += turn) > FlareAngle)
        {
            m_Dispatcher.Dispatch(Event.FlareFire);
            m_FlareAngle = 0;
        }
        if (MathF.Abs(m_ViewportUpdateAngle += turn) > ViewportUpdateAngle)
        {
            m_Dispatcher.Dispatch(Event.UpdateViewport, target);
            m_ViewportUpdateAngle = 0;
        }
        m_OldPos = finger;
    }

    static float AngleAround(Vector2 middle, Vector3 point) => MathF.Atan2(point.Y - middle.Y, point.X - middle.X);

    void Pinch(List<MapCommand> list)
    {
        FollowCurve();
        list.Add(m_Pitch);
        list.Add(m_Height);
        list.Add(m_Distance);
    }

    void ApplyPinch()
    {
        FollowCurve();
        m_Pitch.Execute();
        m_Height.Execute();
        m_Distance.Execute();
    }

    void FollowCurve()
    {
        var crouch = m_Crouch * m_Crouch * (3 - 2 * m_Crouch);
        var place = Vector3.Lerp(PlaceOnCurve, GiantPos, crouch);
        var angle = OnCurve(Pinch_0_AngleX, Pinch_1_AngleX, m_Mgr.CtrlAnglePoint.X);
        m_Pitch.Value = float.Lerp(angle, GiantAngle, crouch);
        m_Height.Value = place.Y;
        m_Distance.Value = place.Z;
    }

    /// <summary>The camera's height and its distance behind the robot for the current zoom, in the rig's local units.</summary>
    public Vector3 PlaceOnCurve =>
        new(
            0,
            OnCurve(Pinch0Pos.Y, Pinch1Pos.Y, m_Mgr.CtrlPosPoint.Y),
            OnCurve(Pinch0Pos.Z, Pinch1Pos.Z, m_Mgr.CtrlPosPoint.Z)
        );

    float OnCurve(float near, float far, float bend)
    {
        var t = MathF.Min(PinchRate, 1);
        return (1 - t) * (1 - t) * near + 2 * (1 - t) * t * bend + t * t * far;
    }
}
