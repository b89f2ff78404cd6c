namespace Brevant;

/// <summary>A straight piece of the route to the destination.</summary>
public class UIMapMiniMapDestinationItem : Component
{
    Box m_PivotRoot;

    /// <summary>The line; its height is the length of this piece.</summary>
    Box m_FrameRoot;

    /// <summary>The dot at the start of the piece, unless the robot stands there.</summary>
    SceneObject m_Point;

    public void UpdatePos(Vector2 from, Vector2 to, bool hasPoint)
    {
        var way = to - from;
        m_FrameRoot.Size = m_FrameRoot.Size with { Y = way.Length() };
        m_PivotRoot.LocalPosition = new Vector3(from, 0);
        m_PivotRoot.LocalAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) - 90);
        m_Point.ActiveSelf = hasPoint;
    }
}
