namespace Brevant.Live.Service.FieldBattle.DramaticEffect;

/// Shakes its object for a moment, ever less, and removes itself. Whoever wants it stronger again sets the widths anew.
public abstract class Shaking : Component
{
    /// Squared width of a shake that nobody sees any more.
    const float Still = 0.01f;

    /// How much of its width each axis loses a second.
    public float TimeBias = 2;

    /// How fast it goes to and fro.
    public float SinBias = 5;

    /// Seconds that the shaking lasts at least.
    float m_destroyWait = 0.5f;
    Vector3 m_Width;

    protected ref Vector3 Width => ref m_Width;
    protected virtual bool CanMove => true;

    protected abstract void Move(Vector3 offset);

    protected override void OnFrame()
    {
        if (!CanMove)
            return;
        if (m_destroyWait > 0)
            m_destroyWait -= Clock.Delta;
        else if (m_Width.LengthSquared() < Still)
        {
            RemoveSelf();
            return;
        }
        var swing = MathF.Sin(Clock.Time * float.RadiansToDegrees(1) * SinBias);
        Move(new Vector3(Wane(ref m_Width.X), Wane(ref m_Width.Y), Wane(ref m_Width.Z)) * swing);
    }

    float Wane(ref float width) => width > 0 ? width -= Clock.Delta * TimeBias : 0;
}

/// Turns a camera to and fro.
public sealed class ShakeCamera : Shaking
{
    /// Degrees.
    public ref Vector3 Rot => ref Width;

    protected override void Move(Vector3 offset) => Transform.LocalAngles = offset;

    protected override void OnDestroyed() => Transform.LocalRotation = Quaternion.Identity;
}

public sealed class ShakePosition : Shaking
{
    Vector3 m_positionFirst;

    public ref Vector3 Shake => ref Width;

    protected override void OnFirstFrame() => m_positionFirst = Transform.Position;

    protected override void Move(Vector3 offset) => Transform.Position = m_positionFirst + offset;

    protected override void OnDestroyed() => Transform.Position = m_positionFirst;
}

/// Shakes a part of a screen; anything else it leaves alone.
public sealed class ShakeRectPosition : Shaking
{
    /// Each axis's share of the width, in units of the screen.
    public Vector3 ShakeSize = Vector3.One;
    Vector3 m_positionFirst;

    public ref Vector3 Shake => ref Width;
    protected override bool CanMove => Transform is Box;

    protected override void OnFirstFrame() => m_positionFirst = Transform.LocalPosition;

    protected override void Move(Vector3 offset) => Transform.LocalPosition = m_positionFirst + offset * ShakeSize;

    protected override void OnDestroyed()
    {
        if (CanMove)
            Transform.LocalPosition = m_positionFirst;
    }
}
