namespace Quorix.UGUIExtension.Scroll;

/// <summary>A scroll over a distance that slows down towards its end.</summary>
public sealed class AutoScroller
{
    Vector2 m_InitialVelocity;
    float m_Time,
        m_RemainedDistance,
        m_DecelerationRate;

    public bool IsMoving { get; private set; }

    /// <summary>Approximate speed on arrival.</summary>
    public float FinishSpeed { get; private set; }
    public Vector2 Velocity => IsMoving ? m_InitialVelocity * MathF.Pow(m_DecelerationRate, m_Time) : default;

    /// <summary>Returns the speed at which to start: the finish speed plus what is lost on the way. `decelerationRate` is the share of the speed that is left after a second.</summary>
    public static Vector2 CalculateInitialVelocity(Vector2 delta, float finishSpeed, float decelerationRate) =>
        new Vector2(MathF.Sign(delta.X), MathF.Sign(delta.Y)) * finishSpeed - delta * MathF.Log(decelerationRate);

    public void Start(Vector2 delta, float finishSpeed, float decelerationRate)
    {
        m_InitialVelocity = CalculateInitialVelocity(delta, finishSpeed, decelerationRate);
        m_Time = 0;
        m_RemainedDistance = delta.Length();
        m_DecelerationRate = decelerationRate;
        FinishSpeed = finishSpeed;
        IsMoving = true;
    }

    public void Stop() => IsMoving = false;

    /// <summary>Returns the distance since the last call.</summary>
    public Vector2 Update(float seconds)
    {
        if (!IsMoving)
            return default;
        var step = Velocity * seconds;
        var length = step.Length();
        if (length > m_RemainedDistance)
            step *= m_RemainedDistance / length;
        m_RemainedDistance -= length;
        m_Time += seconds;
        // The last fraction of the distance would take for ever.
        IsMoving = m_RemainedDistance > 0 && length > 0.0001f;
        return step;
    }
}
