/*
 * Scrolls the shaft to make the rocket seem to rise. Initialize must come first, as it brings the
 * speeds and resets the layers; then OnFrame moves the wall, and the background at half its speed,
 * while _isMove is set and IsStopped is not. OnBack ends the scrolling and slides both layers back
 * up.
 */
namespace Brevant.Live.Service;

/// <summary>The shaft that comes down as the rocket rises, and what is seen far behind it.</summary>
public class RocketBackGroundUI : Component
{
    const float BASE_POS = 400,
        FarShare = .5f;

    Transform m_Bg,
        m_Wall,
        m_StartBase;

    [NonSerialized]
    RocketScrollInfo m_Info;

    [NonSerialized]
    Vector3 m_BasePosition;
    float _preSpeed;
    bool _isMove;

    public bool IsStopped { get; set; }

    /// <summary>
    /// Kept once, before PlayStart moves the base away, so that Initialize can put it back.
    /// </summary>
    protected override void OnCreated() => m_BasePosition = m_StartBase.LocalPosition;

    public void Initialize(RocketScrollInfo info)
    {
        m_Info = info;
        _isMove = false;
        _preSpeed = 0;
        foreach (var layer in new[] { m_Bg, m_Wall, m_StartBase })
            Tween.KillAll(layer);
        m_Bg.LocalPosition = m_Wall.LocalPosition = Vector3.Zero;
        m_StartBase.LocalPosition = m_BasePosition;
    }

    public void PlayStart()
    {
        SetMoving(true);
        m_StartBase.MoveTo(m_BasePosition - new Vector3(0, BASE_POS, 0), 1);
    }

    public void SetMoving(bool isMoving) => _isMove = isMoving;

    public void OnBack(float seconds)
    {
        // Stops OnFrame from pulling the layers down against the tweens. With the speed at 0,
        // scrolling has to build up again afterwards.
        _isMove = false;
        _preSpeed = 0;
        m_Wall.MoveTo(m_Wall.LocalPosition + Up(m_Info.BackscrollDistance), seconds);
        m_Bg.MoveTo(m_Bg.LocalPosition + Up(m_Info.BackscrollDistance * FarShare), seconds);
    }

    protected override void OnFrame()
    {
        if (!_isMove || IsStopped)
            return;
        // Despite its name, ScrollAccelerationDuration is used as speed gained per second: 200
        // with a maximum of 600 takes 3 seconds to reach it.
        var speed = _preSpeed + m_Info.ScrollAccelerationDuration * Clock.Delta;
        _preSpeed = Math.Min(speed, m_Info.ScrollMaxspeed);
        m_Wall.LocalPosition -= Up(speed * Clock.Delta);
        m_Bg.LocalPosition -= Up(speed * FarShare * Clock.Delta);
    }

    static Vector3 Up(float distance) => new(0, distance, 0);
}
