using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Fruits;

/// <summary>Marks the point where the fruit will land, and draws its trajectory.</summary>
public class EndPoint : StagePart<FruitsSyncEndPointInfo>
{
    const int GuideLinePositionCount = 10;

    /// <summary>The fraction of the trajectory at which the line begins. The part before it would run through the camera.</summary>
    const float GuideLineBegin = 0.55f;

    /// <summary>The mark lies on the first thing met from above.</summary>
    const float SearchHeight = 10,
        SearchDepth = 10.5f;

    /// <summary>A bit for each layer that the mark can lie on.</summary>
    int m_LayerMask;
    LineRenderer m_GuideLine;
    SceneObject m_EndPointObject;
    Vector3 m_CatapultPosition;

    public void Bind(IDispatcher dispatcher) => Listen(dispatcher);

    protected override void OnFirstFrame()
    {
        m_GuideLine.Width = Curve.Line(0, 0, 1, 0.08f);
        for (var i = 0; i < GuideLinePositionCount; i++)
            m_GuideLine.Points.Add(default);
    }

    protected override void OnFrame()
    {
        var end = Transform.Position;
        var control = Catapult.CalculateControlPoint(m_CatapultPosition, end);
        for (var i = 0; i < GuideLinePositionCount; i++)
            m_GuideLine.Points[i] = Catapult.BezierCurve(
                m_CatapultPosition,
                end,
                control,
                float.Lerp(GuideLineBegin, 1, (float)i / (GuideLinePositionCount - 1))
            );
        var isOver = Physics.Ray(
            end + Vector3.UnitY * SearchHeight,
            -Vector3.UnitY,
            out var hit,
            SearchDepth,
            m_LayerMask
        );
        m_EndPointObject.ActiveSelf = isOver;
        if (isOver)
            m_EndPointObject.Transform.Position = hit.Point;
    }
}
