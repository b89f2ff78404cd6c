/*
 * Moves a fruit along a quadratic Bezier curve for 1.3 s, then hands it to physics with the
 * velocity it had. SetObject has to come before each Throw, because only it resets the time count.
 * Throw fixes the curve, OnFrame advances the fruit along it, and SwitchEnginePhysics lets go.
 * EndPoint draws its line with the same two static methods, so a change to them alters flight and
 * line together.
 */
using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Fruits;

/// <summary>Throws a fruit in a high curve, and lets go of it before the end: from there it falls by itself.</summary>
public class Catapult : StagePart<FruitsSyncCatapultInfo>
{
    public enum ReceiveEvent
    {
        SetObject = 0,
        Throw = 1,
    }

    public record ThrowParam(Vector3 EndPoint);

    public record FlyingParam(Vector3 StartPoint, Vector3 EndPoint, Vector3 ControlPoint);

    const float FreeFallTime = 1.3f,
        LandingTime = 2,
        MaxRise = 10;

    bool m_IsFlying;
    float m_TimeCount;
    FlyingParam? m_ThrowParam;
    Fruit? m_Fruit;
    Vector3 m_BeforePosition;

    public void Bind(IDispatcher dispatcher) => Listen(dispatcher);

    [EventHandler(ReceiveEvent.SetObject)]
    void StandByObject(Fruit fruit)
    {
        m_Fruit = fruit;
        m_TimeCount = 0;
    }

    [EventHandler(ReceiveEvent.Throw)]
    void Throw(ThrowParam param)
    {
        RoomEffects.PlaySe(SoundId.SE.FruitGorillaThrowVoice);
        RoomEffects.PlaySe(SoundId.SE.FruitsThrow);
        var start = Transform.Position;
        m_ThrowParam = new FlyingParam(start, param.EndPoint, CalculateControlPoint(start, param.EndPoint));
        m_IsFlying = true;
        m_BeforePosition = start;
    }

    /// <summary>The point that bends the curve: the farther the throw, the higher it lies.</summary>
    public static Vector3 CalculateControlPoint(Vector3 startPoint, Vector3 endPoint)
    {
        var way = endPoint - startPoint;
        // The control point rises by twice the distance, up to 10: a throw of 3 lifts it by 6, one
        // of 5 or more by 10. The curve passes at only half that height above the midpoint, since
        // the control point weighs 0.5 at t = 0.5.
        return startPoint + way / 2 + Vector3.UnitY * Math.Clamp(2 * way.Length(), 0, MaxRise);
    }

    public static Vector3 BezierCurve(Vector3 start, Vector3 end, Vector3 ctrlPoint, float t)
    {
        // Past the landing time the result stays at the end point instead of running beyond it.
        t = Math.Min(t, 1);
        var left = 1 - t;
        return left * left * start + 2 * left * t * ctrlPoint + t * t * end;
    }

    protected override void OnFrame()
    {
        // The release divides by Clock.Delta, so a frame in which no time passed is skipped.
        if (!m_IsFlying || !m_Fruit.Exists() || Clock.Delta <= 0)
            return;
        m_TimeCount += Clock.Delta;
        var (start, end, control) = m_ThrowParam!;
        m_Fruit.Transform.Position = BezierCurve(start, end, control, m_TimeCount / LandingTime);
        // Release comes at 1.3 / 2 = 0.65 of the curve or just after. m_BeforePosition is not
        // updated on that frame, so it still holds the previous place and the difference is one
        // frame's movement.
        if (m_TimeCount >= FreeFallTime)
            SwitchEnginePhysics();
        else
            m_BeforePosition = m_Fruit.Transform.Position;
    }

    void SwitchEnginePhysics()
    {
        m_IsFlying = false;
        m_Fruit!.ChangeFreeFall((m_Fruit.Transform.Position - m_BeforePosition) / Clock.Delta);
    }
}
