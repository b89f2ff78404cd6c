namespace Brevant;

/// A straight piece of the way to the destination.
public class UIMapMiniMapDestinationItem : Component
{
    Box m_PivotRoot;

    /// The line; its height is the length of this piece.
    Box m_FrameRoot;

    /// The dot at the start of the piece, unless the robot stands there.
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
