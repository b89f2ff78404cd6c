/// <summary>An arrow on the radar's rim.</summary>
public class UIMapObjectRaderOutIcon : Component
{
    /// <summary>Degrees. The arrow's picture points up.</summary>
    const float AngleAdjust = -90;

    public void Setup(Vector2 way, float radius)
    {
        Transform.LocalPosition = new Vector3(way * radius, 0);
        Transform.LocalAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) + AngleAdjust);
    }
}
