using Interpolation = Brevant.MyRoomCameraDelay.InterpolateType;

namespace Brevant;

/// <summary>Holds the camera at the end of an arm that turns around a point of the room: one finger turns it, two move the point or change the arm's length.</summary>
public class MyRoomCameraRoomCtrl(
    MyRoomCameraManager owner,
    MyRoomFloorSetting setting,
    Transform mainRoot,
    Transform pivotRoot,
    MyRoomCameraDelay delay
) : MyRoomCameraCtrl(delay)
{
    public class Param
    {
        /// <summary>What it looks at first.</summary>
        public Vector3 Pos;

        /// <summary>The floor's size.</summary>
        public Vector2 Size;

        public static Param WholeRoom =>
            new() { Pos = MyRoomFloorManager.I.GetRoomMiddle(), Size = MyRoomFloorManager.I.GetFloorSize() };
    }

    public const float MinZoomRange = 10,
        MaxZoomRange = 40;
    const float CameraFov = 30;
    const float MinRotateRange = 290,
        MaxRotateRange = 350;
    const float FrameAngle = -14;

    // Sensitivities for each point of the screen on a short arm, and the factor for the longest one.
    const float RotateSencitivity = 0.125f,
        MoveSencitivity = 0.0005f,
        ZoomSencitivity = 0.5f,
        DistanceScale = 1.5f;

    /// <summary>The nearer corners look farther apart.</summary>
    const float Nearness = 1.13f;
    static readonly Vector3 MainRootAngle = new(0, 180, 0),
        PivotRootAngle = new(-40, 340, 0);

    (Vector3 Main, Vector3 Pivot, Vector3 Angles) m_Cached;
    float m_maxZoomRange = MaxZoomRange;

    /// <summary>The arm's length at which the room fills the screen, and the room's middle.</summary>
    float m_RoomArm;
    Vector3 m_RoomMiddle;

    /// <summary>The point around which the camera turned before it focused on one thing; null once the player has moved it himself.</summary>
    Vector3? m_PivotBeforeFocus;

    float Arm => mainRoot.LocalPosition.Z;

    /// <summary>A large floor can be seen whole too.</summary>
    float LongestArm => Math.Max(m_maxZoomRange, m_RoomArm);
    bool IsWholeRoomSeen => Arm >= m_RoomArm / Nearness && pivotRoot.LocalPosition == m_RoomMiddle;
    float Rate => Math.Clamp((Arm - MinZoomRange) / (LongestArm - MinZoomRange), 0, 1);

    public void Setup(Param param)
    {
        mainRoot.LocalAngles = MainRootAngle;
        pivotRoot.LocalAngles = PivotRootAngle;
        ShowRoom(param);
        Delay.Setup(mainRoot, pivotRoot);
        Delay.ResetTransform();
        Delay.Damping = MyRoomCameraHomeCtrl.Damping;
        ApplySetting();
    }

    /// <summary>Shows the whole room from the side from which the player looks already, as near as it gets.</summary>
    public void ShowRoom(Param param)
    {
        m_RoomArm = Math.Max(ArmFor(Seen(param.Size).X), MinZoomRange);
        m_RoomMiddle = param.Pos;
        SetArm(m_RoomArm);
        SetPivot(param.Pos);
    }

    /// <summary>Returns the arm's length at which something so wide, in world units, is as wide as the screen.</summary>
    static float ArmFor(float width) =>
        width / 2 * Nearness * Screen.Height / Screen.Width / MathF.Tan(float.DegreesToRadians(CameraFov / 2));

    /// <summary>Returns how wide and deep a floor looks from where the camera stands first.</summary>
    static Vector2 Seen(Vector2 floor)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(PivotRootAngle.Y));
        return Vector2.Abs(new(cos, sin)) * floor.X + Vector2.Abs(new(sin, cos)) * floor.Y;
    }

    /// <summary>Shows the whole room in a wide frame, so many times the screen's width high: from afar, and from so low that the floor takes little of it.</summary>
    public void ShowRoomIn(float frame, Param param)
    {
        var (sinX, cosX) = MathF.SinCos(float.DegreesToRadians(-FrameAngle));
        var wall = setting.GridHeight * setting.GridVolume;
        var floor = Seen(param.Size);
        var height = floor.Y * sinX + wall * cosX;
        var arm =
            height
            / 2
            / frame
            * Nearness
            * Screen.Height
            / Screen.Width
            / MathF.Tan(float.DegreesToRadians(CameraFov / 2));
        ForceMove(Math.Max(arm, ArmFor(floor.X)), param.Pos, PivotRootAngle with { X = FrameAngle });
    }

    public void ApplySetting()
    {
        owner.SetPostEffectProfile(null);
        owner.SetFieldOfView(CameraFov);
    }

    public override void OnResume() => ApplySetting();

    protected override void OnSwipeImpl(Vector2 delta)
    {
        delta *= Scaled(RotateSencitivity);
        var angles = pivotRoot.LocalAngles;
        SetAngles(new Vector3(Math.Clamp(angles.X + delta.Y, MinRotateRange, MaxRotateRange), angles.Y + delta.X, 0));
    }

    protected override void OnPinchImpl(float delta) => ZoomInputCamera(delta);

    protected override void OnDoubleSwipeImpl(Vector2 delta)
    {
        m_PivotBeforeFocus = null;
        delta *= Arm * Scaled(MoveSencitivity);
        SetPivot(Safe(pivotRoot.LocalPosition + pivotRoot.Right * delta.X - pivotRoot.Up * delta.Y));
    }

    public void ZoomInputCamera(float delta) =>
        SetArm(Math.Clamp(Arm + Arm * Scaled(ZoomSencitivity) * delta, MinZoomRange, LongestArm));

    public void SetZoomLevelMax(float max) => m_maxZoomRange = max;

    /// <summary>Brings the thing to the middle of the screen. Does nothing while the whole room is visible, since that would push half of it aside.</summary>
    public void Focus(Transform target)
    {
        if (IsWholeRoomSeen)
            return;
        m_PivotBeforeFocus ??= pivotRoot.LocalPosition;
        var seen = Vector3.Transform(target.Position, owner.MainCamera.View);
        SetPivot(pivotRoot.LocalPosition - pivotRoot.Right * seen.X + pivotRoot.Up * seen.Y);
    }

    /// <summary>Centres the room again, and keeps the rotation that the player gave it meanwhile.</summary>
    public void EndFocus()
    {
        if (m_PivotBeforeFocus is { } pivot)
            SetPivot(pivot);
        m_PivotBeforeFocus = null;
    }

    public void ForceMove(float length, Vector3 position, Vector3 angles)
    {
        SetArm(length);
        SetPivot(position);
        SetAngles(angles);
    }

    public void CacheTransform() => m_Cached = (mainRoot.LocalPosition, pivotRoot.LocalPosition, pivotRoot.LocalAngles);

    public void RestoreTransform() =>
        (mainRoot.LocalPosition, pivotRoot.LocalPosition, pivotRoot.LocalAngles) = m_Cached;

    float Scaled(float value) => float.Lerp(value, value * DistanceScale, Rate);

    void SetArm(float length)
    {
        mainRoot.LocalPosition = new Vector3(0, 0, length);
        Delay.Interpolate = Interpolation.ShiftMove;
    }

    void SetPivot(Vector3 position)
    {
        pivotRoot.LocalPosition = position;
        Delay.Interpolate = Interpolation.ShiftMove;
    }

    void SetAngles(Vector3 angles)
    {
        pivotRoot.LocalAngles = angles;
        Delay.Interpolate = Interpolation.RotateAround;
    }

    Vector3 Safe(Vector3 position)
    {
        var half = setting.BlockVolume * setting.BlockSize / 2;
        return Vector3.Clamp(position, new Vector3(-half, 0, -half), new Vector3(half, half / 2, half));
    }
}
