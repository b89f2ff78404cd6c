namespace Brevant.Live;

/// <summary>Lets the view follow its point with a delay, round the performers or straight on.</summary>
public class LiveUserCameraTransposer : Component, ICameraStage
{
    const float Minimum = 1e-6f;

    public InterpolateType Interpolate { get; set; } = InterpolateType.RotateMove;

    /// <summary>Seconds.</summary>
    public float Damping { get; set; }

    public enum InterpolateType
    {
        ShiftMove = 0,
        RotateMove = 1,
    }

    void ICameraStage.Move(VirtualCamera camera, float seconds)
    {
        if (!Enabled || !camera.Follow.Exists() || !camera.LookAt.Exists())
            return;
        var share = Math.Clamp(Damping > 0 ? seconds / Damping : 1, Minimum, 1);
        var (from, to, pivot) = (Transform.Position, camera.Follow.Position, camera.LookAt.Position);
        Transform.Position =
            Interpolate == InterpolateType.ShiftMove
                ? Vector3.Lerp(from, to, share)
                : pivot + Around(from - pivot, to - pivot, share);
    }

    /// <summary>Turns `from` towards `to` by this share, and changes its length as much.</summary>
    static Vector3 Around(Vector3 from, Vector3 to, float share)
    {
        var turn = Quaternion.Slerp(Quaternion.Identity, Rotations.FromTo(from, to), share);
        return Vector3.Transform(from, turn).Unit() * float.Lerp(from.Length(), to.Length(), share);
    }
}
