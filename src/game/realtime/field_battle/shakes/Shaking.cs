namespace Brevant.Live.Service.FieldBattle.DramaticEffect;

/// <summary>Shakes its object for a moment, ever less, and removes itself. Whoever wants it stronger again sets the widths anew.</summary>
public abstract class Shaking : Component
{
    /// <summary>Squared width of a shake that nobody sees any more.</summary>
    const float Still = 0.01f;

    /// <summary>How much of its width each axis loses a second.</summary>
    public float TimeBias = 2;

    /// <summary>How fast it goes to and fro.</summary>
    public float SinBias = 5;

    /// <summary>Seconds that the shaking lasts at least.</summary>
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

/// <summary>Turns a camera to and fro.</summary>
public sealed class ShakeCamera : Shaking
{
    /// <summary>Degrees.</summary>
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

/// <summary>Shakes a part of a screen; anything else it leaves alone.</summary>
public sealed class ShakeRectPosition : Shaking
{
    /// <summary>Each axis's share of the width, in units of the screen.</summary>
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
