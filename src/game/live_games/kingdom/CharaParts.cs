/*
 * Holds what a thief does from frame to frame: walking, digging, enduring the lamp and, for the
 * neighbours, finding a way. Each component keeps its own timers, counts them in Clock.Delta and
 * acts on the CharaController or model it was given. DummyAIComponent only picks a direction and
 * hands it to the thief's Mover. Digging and a neighbour's carrying end in ChangeState, while
 * DamageComponent just returns its verdict and leaves the consequence to the caller.
 */
namespace Brevant.Live.Service;

/// <summary>Moves a thief. Directions are relative to where he faces.</summary>
public sealed class MoveComponent(CharaController chara, KingdomInGameManager game)
{
    /// <summary>
    /// Compared with a squared length, so it stands for a pull of .002. The lever's .004 passes; a
    /// neighbour's .001 to .003 does so only in part.
    /// </summary>
    const float FirstStepSqrt = .000004f,
        PerSecond = 40;

    bool m_IsMoving;

    public void Move(Vector2 direction)
    {
        // Comes before the IsMoveEnable check, so the first step is reported even while he may not
        // move yet.
        if (!m_IsMoving && direction.LengthSquared() > FirstStepSqrt)
            chara.OnFirstStep();
        m_IsMoving = true;
        if (!chara.IsMoveEnable)
            return;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(chara.Transform.LocalAngles.Y));
        var step = direction * (chara.MoveSpeed * Clock.Delta * PerSecond);
        // Turns the direction by his yaw: at 90 degrees sin is 1 and cos 0, so a pull of (0, 1)
        // becomes (1, 0).
        var way = new Vector2(step.X * cos + step.Y * sin, -step.X * sin + step.Y * cos);
        chara.Transform.Position = game.Bound(chara.Transform.Position + new Vector3(way.X, 0, way.Y));
        chara.OnMove(way);
    }

    public void MoveStop() => m_IsMoving = false;
}

/// <summary>Digs for three seconds, until the cheese comes out.</summary>
public sealed class DigComponent(CharaController chara)
{
    const float m_CompleteSec = 3;

    float m_Timer = -1;

    public void Dig() => m_Timer = 0;

    public void Stop() => m_Timer = -1;

    public void OnUpdate()
    {
        if (m_Timer < 0)
            return;
        m_Timer += Clock.Delta;
        chara.OnDigging(m_Timer / m_CompleteSec);
        if (m_Timer <= m_CompleteSec)
            return;
        // Stopped before the state changes, so that a Dig begun from within ChangeState isn't
        // wiped out.
        Stop();
        chara.ChangeState(CharaController.UserState.Carry);
    }
}

/// <summary>How long the lamp may rest on a thief. After a look he is safe for a while, and blinks.</summary>
public sealed class DamageComponent(Transform model)
{
    const float m_DeathSec = .3f,
        m_InvincibleSec = 5,
        m_FlashInterval = .2f;

    float m_ExprosureTimer,
        m_InvincibleTimer;

    public void StartInvincible() => m_InvincibleTimer = m_InvincibleSec;

    /// <summary>True when he has been seen for too long.</summary>
    public bool OnUpdate(bool isSeen)
    {
        if (m_InvincibleTimer > 0)
        {
            m_InvincibleTimer -= Clock.Delta;
            // Even fifths of a second show him, odd ones hide him: 4.9 / .2 gives 24, 4.7 / .2
            // gives 23. The test for <= 0 leaves him visible at the end.
            model.Object.ActiveSelf = m_InvincibleTimer <= 0 || (int)(m_InvincibleTimer / m_FlashInterval) % 2 == 0;
            return false;
        }
        // One unseen frame sets it back to 0, so only an unbroken look counts.
        m_ExprosureTimer = isSeen ? m_ExprosureTimer + Clock.Delta : 0;
        if (m_ExprosureTimer <= m_DeathSec)
            return false;
        m_ExprosureTimer = 0;
        return true;
    }
}

/// <summary>The thieves of the neighbours: they run to the cheese, more or less straight, and away with it.</summary>
public sealed class DummyAIComponent(CharaController chara, KingdomInGameManager game)
{
    const float m_IntervalTime = 15,
        WalkLeast = .5f,
        WalkMost = 2,
        NearestEdge = 2.5f,
        FarthestEdge = 4;

    /// <summary>How far a neighbour strays from the straight way; half of them know it well.</summary>
    readonly float m_margin =
        (
            1
            - (
                game.Chance.NextSingle() switch
                {
                    <= .5f => .5f,
                    <= .8f => .3f,
                    _ => .05f,
                }
            )
        )
        * MathF.PI
        / 2;

    Vector2 m_DummyMoveVector;
    float m_Timer,
        m_IntervalTimer;
    bool m_IsMoving;

    public void DummyCharaUpdate()
    {
        m_Timer -= Clock.Delta;
        if (m_Timer <= 0)
        {
            // Both timer and flag start empty, so the first call sets him walking.
            m_IsMoving = !m_IsMoving;
            m_Timer = m_IsMoving ? Between(WalkLeast, WalkMost) : game.Chance.NextSingle();
            if (m_IsMoving)
                ChooseWay();
            else
                chara.Mover.MoveStop();
        }
        if (m_IsMoving)
            chara.Mover.Move(m_DummyMoveVector);
        if (chara.State != CharaController.UserState.Carry)
            return;
        m_IntervalTimer += Clock.Delta;
        if (m_IntervalTimer <= m_IntervalTime)
            return;
        m_IntervalTimer = 0;
        chara.ChangeState(CharaController.UserState.Default);
    }

    void ChooseWay()
    {
        var place = chara.Transform.Position;
        // Without cheese he makes for the nearest treasure, otherwise outwards from the centre.
        // The .01 keeps Normalize from a zero vector at the exact centre.
        var goal =
            chara.State == CharaController.UserState.Default
                ? game
                    .TreasureAreas.Select(area => area.Transform.Position)
                    .MinBy(area => Vector3.Distance(area, place))
                : Vector3.Normalize(place + new Vector3(.01f, 0, 0)) * Between(NearestEdge, FarthestEdge);
        // m_margin is .5, .7 or .95 of a right angle, so he strays up to 45, 63 or 85.5 degrees to
        // either side.
        var heading = MathF.Atan2(goal.Z - place.Z, goal.X - place.X) + Between(-m_margin, m_margin);
        var speed = Between(.001f, .003f);
        m_DummyMoveVector = new Vector2(MathF.Cos(heading), MathF.Sin(heading)) * speed;
    }

    float Between(float least, float most) => least + game.Chance.NextSingle() * (most - least);
}
