/*
 * Moves, tilts and spins the rocket, with PlayerState deciding what is allowed. Initialize must
 * come first, as it supplies the speed limits; StartRocket then sets Move, and only in that state,
 * while not stopped, does OnFrame drift the rocket and OnChangeDirection turn it. OnHit flies it
 * back to the start and resumes Move, while OnFinish ends the run. _dir and _preSpeed carry the
 * drift from frame to frame.
 */
namespace Brevant.Live.Service;

/// <summary>The rocket. It always drifts to one side.</summary>
public class RocketPlayerUI : Component
{
    public const float ROTATE_SPEED = .25f,
        DAMAGE_TIME = 1;

    /// <summary>The x position at which half a rocket touches a side wall.</summary>
    const float WallAt = 320,
        Tilt = 35,
        FinishHeight = 500,
        HighestSmoke = 300;

    Box m_Body;
    SceneObject m_HitEffect,
        m_SmokeEffect;

    [NonSerialized]
    RocketPlayerInfo m_Info;

    [NonSerialized]
    Vector3 m_StartPosition;

    [NonSerialized]
    Tween? m_Shake;
    float _preSpeed;
    int _dir;

    public enum Event
    {
        AddPoint = 0,
        OnRocketChangeDirection = 1,
    }

    public enum State
    {
        None = 0,
        Move = 1,
        Hit = 2,
        Finish = 3,
    }

    public State PlayerState { get; private set; }
    public bool IsStopped { get; set; }
    public bool IsMoving => PlayerState == State.Move && !IsStopped;
    public bool IsAtWall => MathF.Abs(Transform.LocalPosition.X) > WallAt;
    public Box Body => m_Body;
    Vector3 Angles => new(0, 0, -Tilt * _dir);

    protected override void OnCreated() => m_StartPosition = Transform.LocalPosition;

    public void Initialize(RocketPlayerInfo info)
    {
        Tween.KillAll(Transform);
        m_Info = info;
        PlayerState = State.None;
        _preSpeed = 0;
        _dir = 1;
        m_HitEffect.ActiveSelf = false;
        m_SmokeEffect.ActiveSelf = true;
        Transform.LocalPosition = m_StartPosition;
        Transform.LocalAngles = default;
        m_Shake = Transform.Shake(new Vector3(5), .1f).Loops(-1);
    }

    public void StartRocket()
    {
        // The shake loops without end, so it is killed before the position is reset; otherwise it
        // would go on moving the rocket.
        m_Shake?.Kill();
        Transform.LocalPosition = m_StartPosition;
        Transform.TurnTo(Angles, ROTATE_SPEED);
        SoundManager.I.PlaySe(SoundId.SE.RocketFire);
        PlayerState = State.Move;
    }

    protected override void OnFrame()
    {
        // With &= the smoke can only go out: once above HighestSmoke it stays off until
        // Initialize. This runs before the IsMoving check because OnFinish lifts the rocket past
        // that height.
        m_SmokeEffect.ActiveSelf &= Transform.LocalPosition.Y <= HighestSmoke;
        if (!IsMoving)
            return;
        // AccelerationDuration acts as an acceleration: 200 with _dir 1 and a frame of .02 s adds
        // 4. A turn keeps the old speed, so from 100 the rocket needs .5 s to stop before it
        // drifts the other way.
        var speed = _preSpeed + m_Info.AccelerationDuration * _dir * Clock.Delta;
        _preSpeed = Math.Clamp(speed, -m_Info.MaxSpeed, m_Info.MaxSpeed);
        Transform.LocalPosition += new Vector3(speed * Clock.Delta, 0, 0);
    }

    /// <summary>Turns the rocket. False when it can't be steered now.</summary>
    public bool OnChangeDirection()
    {
        if (!IsMoving)
            return false;
        _dir = -_dir;
        SoundManager.I.PlaySe(SoundId.SE.RocketTapTurning);
        Transform.TurnTo(Angles, ROTATE_SPEED);
        return true;
    }

    /// <summary>The rocket spins back to the middle, then it goes on.</summary>
    public void OnHit(Action onForword)
    {
        PlayerState = State.Hit;
        m_HitEffect.ActiveSelf = true;
        Tween.KillAll(Transform);
        Spin(DAMAGE_TIME);
        Transform
            .MoveTo(m_StartPosition, DAMAGE_TIME)
            .OnComplete(() =>
            {
                m_HitEffect.ActiveSelf = false;
                _preSpeed = 0;
                // A state changed during the flight back, as by OnFinish, must not be overwritten
                // with Move.
                if (PlayerState != State.Hit)
                    return;
                PlayerState = State.Move;
                Transform.TurnTo(Angles, ROTATE_SPEED);
                onForword();
            });
    }

    public void OnFinish()
    {
        PlayerState = State.Finish;
        Tween.KillAll(Transform);
        m_HitEffect.ActiveSelf = false;
        Spin(1);
        new TweenChain(Transform)
            .Append(Transform.MoveTo(m_StartPosition, 1))
            .Append(Transform.MoveTo(m_StartPosition with { Y = FinishHeight }, 1));
    }

    void Spin(float seconds)
    {
        // The end angle is a whole number of turns, so the rocket ends upright. From 35 it turns
        // 325 degrees to 360; from 325 it goes on to 720, since 360 would be a turn of just 35.
        var from = Transform.LocalAngles.Z;
        Tween.Value(
            from,
            from < 180 ? 360 : 720,
            seconds,
            angle => Transform.LocalAngles = new Vector3(0, 0, angle),
            Transform
        );
    }
}
