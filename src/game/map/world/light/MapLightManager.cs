using System.Collections;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>The sun of the map. In a battle it stands overhead.</summary>
public class MapLightManager : Component, IMapLightListener
{
    public const float FocusTime = 1;
    public const float UnFocusTime = 0.25f;
    public static readonly Vector3 ShootingAngle = new(90, 0, 0);

    Light m_Light;
    Vector3 m_DefaultAngle = new(70, -135, 0);
    RunningTask? m_Turn;

    public void Init(IDispatcher dispatcher)
    {
        m_Light.Transform.Angles = m_DefaultAngle;
        dispatcher.Bind(this);
    }

    /// <summary>Gives the town's light its colour and direction. The light from all sides is already that of the hour, and `ambientColor` only tints it.</summary>
    public void SetLight(Color lightColor, Color ambientColor, Vector3 lightVec)
    {
        m_DefaultAngle = lightVec;
        m_Turn?.Stop();
        m_Light.Transform.Angles = lightVec;
        m_Light.Color = lightColor;
        Drawing.AmbientSky *= ambientColor;
        Drawing.AmbientHorizon *= ambientColor;
        Drawing.AmbientGround *= ambientColor;
    }

    public void SetLightActive(bool isActive) => m_Light.Object.ActiveSelf = isActive;

    [EventHandler(MapEnemy.Event.Appear)]
    void OnFocus() => Turn(m_DefaultAngle, ShootingAngle, FocusTime);

    [EventHandler(MapState.BaseEvent.UnFocus)]
    void OnUnFocus() => Turn(ShootingAngle, m_DefaultAngle, UnFocusTime);

    [EventHandler(MapDungeonManager.Event.GoDungeon)]
    void GoDungeon() => SetLightActive(false);

    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    void EscapeDungeon() => SetLightActive(true);

    [EventHandler(MapJumpController.Event.MapJump)]
    void MapJump() => SetLightActive(true);

    /// <summary>The newer turn ends the older, so that a quick way back isn't overruled.</summary>
    void Turn(Vector3 from, Vector3 to, float seconds)
    {
        m_Turn?.Stop();
        m_Turn = Run(TurnSteps(from, to, seconds));
    }

    IEnumerator TurnSteps(Vector3 from, Vector3 to, float seconds)
    {
        for (var start = Clock.Time; Clock.Time <= start + seconds; )
        {
            var share = Math.Clamp((Clock.Time - start) / seconds, 0, 1);
            m_Light.Transform.Angles = new(
                Between(from.X, to.X, share),
                Between(from.Y, to.Y, share),
                Between(from.Z, to.Z, share)
            );
            yield return null;
        }
        m_Light.Transform.Angles = to;
    }

    /// <summary>An angle between two others on the shorter way round, in degrees.</summary>
    static float Between(float from, float to, float share) => from + MathF.IEEERemainder(to - from, 360) * share;
}
