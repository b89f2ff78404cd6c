/*
 * Turns swipes, pinches and two-finger swipes into new places for two limited points, the aim and
 * the camera's target, which the visible camera then follows through the transposer. Apply or
 * ResetPosition has to come before OnActivate, which measures the distance between the points and
 * jumps the view there. ChangeMode chooses how the view follows and lines the points up with it
 * when the kind of movement changes. The gestures share m_PinchRate, which scales their strength
 * with the distance.
 */
using InterpolateType = Brevant.Live.LiveUserCameraTransposer.InterpolateType;

namespace Brevant.Live;

/// <summary>How gestures move the viewer's camera: it turns and comes nearer on a sphere round its aim, which moves only sideways, or forward from the nearest place.</summary>
public class LiveUserCameraStandard(LiveUserCamera owner, LiveUserCameraSetting setting)
{
    const float SwipeSencitivity = .15f,
        PinchSencitivity = .015f,
        DoubleSwipeCencitivity = .001f;

    // How much more a gesture does from far away.
    const float RotateDistanceScale = .17f,
        ShiftDistanceScale = 7,
        ZoomDistanceScale = 25;
    /// <summary>
    /// Seconds. The transposer covers the frame time divided by this: a frame of 0.03 s takes a
    /// quarter of the remaining way.
    /// </summary>
    const float Damping = .12f;

    /// <summary>The aim moves forward only towards the middle of its area.</summary>
    const float LeastForward = .2f;

    /// <summary>How far away the camera is: 0 nearest, 1 farthest; below 0 the aim moves forward with it.</summary>
    float m_PinchRate,
        m_PrevPinchRate;
    MoveMode m_CurrentMode;

    enum MoveMode
    {
        None,
        Cut,
        RotateMove,
        ShiftMove,
        /// <summary>
        /// Entered when the limits altered a pinch's target. It follows like RotateMove, but
        /// entering it moves neither point, and two-finger swipes don't leave it.
        /// </summary>
        Fix,
    }

    ConfinedTransform Aim => owner.Aim;
    ConfinedTransform Cam => owner.Cam;
    Vector3 View => (Aim.Position - Cam.Position).Unit();

    public void OnActivate()
    {
        // ChangeMode ignores the mode it is already in, so without this a second activation in a
        // row would skip the cut.
        m_CurrentMode = MoveMode.None;
        InitPinchRate();
        ChangeMode(MoveMode.Cut);
    }

    /// <summary>Puts the camera at once where the setting wants it.</summary>
    public void Apply()
    {
        Cam.PivotPosition = Aim.Position = setting.DefaultAimPos;
        Cam.Position = setting.DefaultCamPos;
        (Aim.MinHight, Aim.MaxHight) = (Cam.MinHight, Cam.MaxHight) = (setting.MinHight, setting.MaxHight);
        Aim.MinRange = 0;
        Aim.MaxRange = setting.AimPointAreaRadius;
        Cam.MinRange = setting.NearestRange;
        Cam.MaxRange = setting.CamPointAreaRadius;
        owner.VirtualCamera.FieldOfView = setting.FOV;
    }

    public void ResetPosition()
    {
        // The aim goes first, because the camera's distance limits are measured from it.
        Aim.SetLimitedPosition(setting.DefaultAimPos);
        Cam.PivotPosition = Aim.Position;
        Cam.SetLimitedPosition(setting.DefaultCamPos);
    }

    /// <summary>Pixels.</summary>
    public void OnSwipe(Vector2 distance)
    {
        // 100 pixels give 15 at the nearest place and 100 * 0.15 * 1.17 = 17.55 at the farthest.
        var turn = distance * SwipeSencitivity * (m_PinchRate * RotateDistanceScale + 1);
        ChangeMode(MoveMode.RotateMove);
        // If the whole turn would end too low, its sideways part is tried alone, so a swipe along
        // the floor still turns the camera.
        if ((TurnedBy(turn.Y, turn.X) ?? TurnedBy(0, turn.X)) is not { } target)
            return;
        // The turn itself keeps the distance, so the rate needs measuring again only when the
        // limits moved the target.
        if (Cam.SetLimitedPosition(target))
            InitPinchRate();
    }

    /// <summary>Returns the camera's position after the turn, or null if it would be too low.</summary>
    Vector3? TurnedBy(float vertical, float horizontal)
    {
        var offset = Cam.Position - Aim.Position;
        var turned = Vector3.Transform(
            offset,
            Rotations.Around(Vector3.Cross(View, Vector3.UnitY).Unit(), vertical)
                * Rotations.Around(Vector3.UnitY, horizontal)
        );
        var level = new Vector3(turned.X, 0, turned.Z);
        // A vertical turn past the top lands on the far side. From 40 degrees up, 70 more give
        // 110; with the level direction turned back to the near side, the clamp brings that to 45
        // there instead of letting the camera flip over.
        if (Vector3.Dot(level, offset) < 0)
            level = -level;
        // The clamp takes an unsigned angle, so the lower limit of -10 becomes 10 for a camera
        // below its aim.
        var limit = turned.Y >= 0 ? setting.UpperAngleLimit : -setting.LowerAngleLimit;
        var target = Aim.Position + LiveUserCameraUtility.VectorAngleClamp(turned, level, limit);
        return target.Y < Cam.MinHight ? null : target;
    }

    /// <summary>Positive when the fingers close.</summary>
    public void OnPinch(float pinch)
    {
        InitPinchRate();
        // A pinch of 1 adds 0.015 at rate 0, but 0.015 * 13.5 = 0.2025 at rate 0.5. The rate falls
        // below 0 only when the fingers open near the closest place.
        m_PinchRate = Math.Clamp(m_PinchRate + PinchSencitivity * pinch * (m_PinchRate * ZoomDistanceScale + 1), -1, 1);
        if (m_PinchRate != m_PrevPinchRate)
            MoveFar(m_PinchRate);
        m_PrevPinchRate = m_PinchRate;
    }

    void MoveFar(float rate)
    {
        Vector3 target;
        // With the standard setting, rate 0.5 gives a distance of 0.75 + 0.5 * 22.25 = 11.875.
        if (rate >= 0)
            target = Aim.Position - View * float.Lerp(setting.NearestRange, setting.CamPointAreaRadius, rate);
        else
        {
            // The rate is negative here, so the step points forward: -0.01 with a radius of 23
            // gives 0.23.
            var step = -View * (setting.CamPointAreaRadius * rate);
            var aimMove = Aim.CalcLimitedMove(step);
            var toMiddle = (Aim.PivotPosition - Aim.Position).Unit();
            // Nothing moves unless the aim can take the whole step and gets at least LeastForward
            // along the line to its pivot.
            if (Vector3.DistanceSquared(aimMove, step) > 1e-10f || Vector3.Dot(aimMove, toMiddle) < LeastForward)
                return;
            var move = Shorter(Cam.CalcLimitedMove(step), aimMove);
            MoveAim(move);
            target = Cam.Position + move;
        }
        ChangeMode(Cam.SetLimitedPosition(target) ? MoveMode.Fix : MoveMode.ShiftMove);
        InitPinchRate();
    }

    /// <summary>Pixels.</summary>
    public void OnDoubleSwipe(Vector2 distance)
    {
        var add = distance * DoubleSwipeCencitivity * (m_PinchRate * ShiftDistanceScale + 1);
        if (m_CurrentMode != MoveMode.Fix)
            ChangeMode(MoveMode.ShiftMove);
        var right = Vector3.Cross(View, Vector3.UnitY);
        // For a view along -Z, right is +X and the second axis is -Y, so a positive add.Y lowers
        // both points.
        var wish = right * add.X + Vector3.Cross(View, right) * add.Y;
        var move = Shorter(Cam.CalcLimitedMove(wish), Aim.CalcLimitedMove(wish));
        MoveAim(move);
        if (Cam.SetLimitedPosition(Cam.Position + move))
            InitPinchRate();
    }

    /// <summary>
    /// Takes the camera's pivot along. Callers move the aim before the camera, so that the camera
    /// is limited round the new aim.
    /// </summary>
    void MoveAim(Vector3 move)
    {
        Aim.SetLimitedPosition(Aim.Position + move);
        Cam.PivotPosition = Aim.Position;
    }

    static Vector3 Shorter(Vector3 a, Vector3 b) => a.LengthSquared() < b.LengthSquared() ? a : b;

    /// <summary>
    /// Reverses the interpolation in MoveFar: a standard distance of 11.875 gives 0.5. The result
    /// is never below 0.
    /// </summary>
    void InitPinchRate() =>
        m_PinchRate = Math.Clamp(
            (Vector3.Distance(Cam.Position, Aim.Position) - setting.NearestRange)
                / (setting.CamPointAreaRadius - setting.NearestRange),
            0,
            1
        );

    void ChangeMode(MoveMode mode)
    {
        // The steps below run only on a change, so a continuing gesture doesn't line the points up
        // again with every event.
        if (mode == m_CurrentMode)
            return;
        m_CurrentMode = mode;
        var shown = owner.VirtualCamera.Transform;
        owner.Transposer.Damping = mode == MoveMode.Cut ? 0 : Damping;
        owner.Transposer.Interpolate =
            mode == MoveMode.ShiftMove ? InterpolateType.ShiftMove : InterpolateType.RotateMove;
        switch (mode)
        {
            case MoveMode.Cut:
                Cam.PivotPosition = Aim.Position;
                shown.Position = Cam.Position;
                shown.LookAt(Aim.Position);
                break;
            case MoveMode.RotateMove:
                // a turn begins where the view really is
                Aim.Position += Aim.CalcLimitedMove(shown.Position - Cam.Position);
                break;
            case MoveMode.ShiftMove:
                // The target returns to where the view has got to, which drops the rest of a
                // delayed move.
                Cam.SetLimitedPosition(shown.Position);
                break;
        }
    }
}

public static class LiveUserCameraUtility
{
    /// <summary>Turns `input` towards the direction until it lies within so many degrees of it; its length stays.</summary>
    public static Vector3 VectorAngleClamp(Vector3 input, Vector3 clampDirection, float maxAngle)
    {
        // The turn is measured from the clamp direction: 60 degrees with a limit of 45 becomes 45.
        var turn = Rotations.FromTo(clampDirection, input);
        return Rotations.Between(Quaternion.Identity, turn) <= maxAngle
            ? input
            : Vector3.Transform(clampDirection, Rotations.Toward(Quaternion.Identity, turn, maxAngle)).Unit()
                * input.Length();
    }
}
