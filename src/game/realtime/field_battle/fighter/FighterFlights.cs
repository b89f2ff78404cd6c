using Brevant.Realtime.FieldBattle;
using Quorix.Sync;

namespace Brevant.Live.Service;

/// <summary>Balls that are too fast for the pictures of a fighter's device.</summary>
internal sealed class FighterFlights(FieldBattlePlayerController fighter)
{
    /// <summary>Half the width and height of a fighter, together with a ball.</summary>
    static readonly Vector2 HalfSize = new(0.7f, 1);
    const float Middle = 0.65f;

    /// <summary>The positions of the balls in this frame and in the last.</summary>
    Dictionary<Element, Vector3> m_Flights = [],
        m_FlightsBefore = [];

    /// <summary>On a slow device a ball is before him in one picture and behind him in the next, or shows only when it has passed him. It hits all the same.</summary>
    public void Check()
    {
        (m_Flights, m_FlightsBefore) = (m_FlightsBefore, m_Flights);
        m_Flights.Clear();
        foreach (var ball in SceneObject.FindAll<Element>())
        {
            if (
                ball.SyncData
                    is not {
                        ElementType: (int)Element.ElementType.Projectile,
                        ElementModelID: not FieldBattlePlayerController.BombID
                    } data
                || ball.Object.Get<Body>() is not { } body
            )
                continue;
            var to = m_Flights[ball] = body.Transform.Position;
            if (!m_FlightsBefore.TryGetValue(ball, out var from))
                from = PlaceOf(data.PlayerRealtimeIdentifier) ?? to;
            if (IsCrossedBy(from, to))
                fighter.OnHitEnterElement(ball, data, body);
        }
    }

    /// <summary>Returns the position of the fighter who threw the ball.</summary>
    static Vector3? PlaceOf(Identifier id) =>
        SceneObject
            .FindAll<Player>()
            .Find(player => player.SyncData?.PlayerRealtimeIdentifier == id)
            ?.Transform.Position
        + Vector3.UnitY * Middle;

    bool IsCrossedBy(Vector3 from, Vector3 to)
    {
        var (middle, way) = (fighter.Transform.Position + Vector3.UnitY * Middle, to - from);
        // A slower ball touches him by itself.
        if (way.Length() < HalfSize.X)
            return false;
        var share = Math.Clamp(Vector3.Dot(middle - from, way) / way.LengthSquared(), 0, 1);
        var beside = from + way * share - middle;
        return MathF.Abs(beside.Y) < HalfSize.Y && new Vector2(beside.X, beside.Z).Length() < HalfSize.X;
    }
}
