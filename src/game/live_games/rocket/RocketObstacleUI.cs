/*
 * Places a row of two obstacles and tells when the rocket touches them or the gap. A touched part
 * is switched off and so counts once, until Setup switches it on again.
 */
namespace Brevant.Live.Service;

/// <summary>Two obstacles with a gap between them, and the point for flying through it.</summary>
public class RocketObstacleUI : Component
{
    Box m_FirstObstacle,
        m_SecondObstacle,
        m_PointTarget;

    public void Setup(RocketStageInfo info, int height)
    {
        Transform.LocalPosition = new Vector3(info.ObstaclePosx, height, 0);
        m_FirstObstacle.LocalPosition = new Vector3(info.ObstacleWidth, 0, 0);
        m_SecondObstacle.LocalPosition = new Vector3(-info.ObstacleWidth, 0, 0);
        foreach (var part in new[] { m_FirstObstacle, m_SecondObstacle, m_PointTarget })
            part.Object.ActiveSelf = true;
        // The obstacles' centres lie 2 * ObstacleWidth apart, and half an obstacle reaches in from
        // each side. With 300 and obstacles 200 wide, the gap is 600 - 200 = 400.
        m_PointTarget.Size = m_PointTarget.Size with { X = 2 * info.ObstacleWidth - m_FirstObstacle.Size.X };
    }

    /// <summary>True only at the first touch.</summary>
    public bool TakePoint(Box rocket) => Take(m_PointTarget, rocket);

    public bool TakeObstacle(Box rocket) => Take(m_FirstObstacle, rocket) || Take(m_SecondObstacle, rocket);

    static bool Take(Box part, Box rocket)
    {
        if (!part.Object.ActiveSelf || !part.Touches(rocket))
            return false;
        part.Object.ActiveSelf = false;
        return true;
    }
}
