/*
 * Predicts a ball's flight as a line of 20 points, 0.1 s apart, and computes it again in OnFrame
 * from the slingshot's current place and direction. Setup has to run before a camera move is
 * dispatched, because SlingAim needs a target to face. Rotate and UpdatePos events only turn or
 * move the transform, and the next OnFrame picks up the result. A ray along each segment looks for
 * the first obstacle, which ends the line and places the red point.
 */
using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Bird;

/// <summary>Shows the ball's trajectory, up to the first object in its way.</summary>
public class GuideLine : StagePart<BirdSyncGuideLineInfo>
{
    const int m_MaxPoints = 20;
    const float predictionTime = 2,
        Step = predictionTime / m_MaxPoints;

    /// <summary>The only layer that stops it.</summary>
    const int Layers = 1 << 13;

    LineRenderer m_Line;
    SceneObject? m_DummyBall,
        m_RedPoint;
    /// <summary>
    /// A mutable struct, so the field must not become readonly: calls would then change a copy and
    /// the aim would be lost.
    /// </summary>
    SlingAim m_Aim;

    public void Init(IDispatcher dispatcher)
    {
        Listen(dispatcher);
    }

    public void Setup(Transform firstPos)
    {
        m_Aim.Begin(Transform, firstPos);
        Create(Stats.RedPoint, made => m_RedPoint = made);
        Create(Stats.BallDummy, made => m_DummyBall = made);
    }

    public void Dispose()
    {
        Transform.LocalScale = default;
        m_DummyBall?.Destroy();
        m_RedPoint?.Destroy();
        Remove();
    }

    void Create(string name, Action<SceneObject> keep) =>
        GameSync
            .Loader!.Create(name, Transform, Transform.Position, Transform.Rotation)
            .ObserveSuccess(made =>
            {
                // Loading can end after the guide line is gone. Nobody would be left to destroy
                // the new object, so it goes at once.
                if (!this.Exists())
                {
                    made.Object.Destroy();
                    return;
                }
                made.Object.SetParent(Object, keepWorldPlace: true);
                keep(made.Object);
            });

    [EventHandler(InGameStateShot.Event.Rotate)]
    void Rotate(Vector2 input) => m_Aim.Rotate(Transform, input);

    [EventHandler(GameCamera.Event.UpdatePos)]
    void UpdatePosition(Vector3 pos) => m_Aim.Move(Transform, pos);

    protected override void OnFrame() => UpdateGuideLine();

    void UpdateGuideLine()
    {
        float? hitTime = null;
        var at = Transform.Position;
        for (var i = 0; i < m_MaxPoints; i++)
        {
            if (hitTime is null)
            {
                at = PlaceAt(i * Step);
                var next = PlaceAt((i + 1) * Step);
                var way = next - at;
                SetPoint(i, at);
                if (!Physics.Ray(at, way, out var hit, way.Length(), Layers))
                    continue;
                // The hit as a time of flight: halfway along segment 4 gives (4 + 0.5) * 0.1 =
                // 0.45 s. The points that remain all take the end of this segment, so the line
                // stops there.
                hitTime = (i + hit.Distance / way.Length()) * Step;
                at = next;
            }
            else
                SetPoint(i, at);
        }
        if (hitTime is not { } time || !m_RedPoint.Exists())
            return;
        m_RedPoint.Transform.Position = PlaceAt(time);
        m_RedPoint.ActiveSelf = true;
    }

    void SetPoint(int i, Vector3 point)
    {
        if (i < m_Line.Points.Count)
            m_Line.Points[i] = point;
        else
            m_Line.Points.Add(point);
    }

    Vector3 PlaceAt(float time) =>
        Transform.Position + Transform.Forward * (Stats.StartSpeed * time) + Physics.Gravity * (time * time / 2);
}
