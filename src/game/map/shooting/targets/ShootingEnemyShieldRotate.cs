/*
 * Adds the signed speed, scaled by the frame's length, to the shield's turn each frame, so its
 * pace doesn't depend on the frame rate.
 */
namespace Brevant.Map.InGameAction;

/// <summary>Turns a shield round its upright axis.</summary>
public class ShootingEnemyShieldRotate : Component
{
    /// <summary>
    /// At speed 0.1 the shield turns 6 degrees a second, once round in 60 seconds.
    /// </summary>
    const float DegreesPerSpeed = 60;

    float m_RotateSpeed = 0.1f;
    bool m_IsReverceRotate;

    public float RotateSpeed => m_RotateSpeed;

    public void SetRotateSpeed(float speed) => m_RotateSpeed = speed;

    public void RotateReverse() => m_IsReverceRotate = !m_IsReverceRotate;

    protected override void OnFrame()
    {
        var speed = m_IsReverceRotate ? -m_RotateSpeed : m_RotateSpeed;
        Transform.Turn(new Vector3(0, speed * DegreesPerSpeed * Clock.Delta, 0));
    }
}
