/// <summary>
/// Places, turns and tints one radar icon; `Setup` also activates it, so pooled copies reappear.
/// </summary>
public class UIMapObjectRaderIcon : Component
{
    Image m_Icon;

    public void Setup(Vector2 position, Color color, float angle)
    {
        Object.ActiveSelf = true;
        Transform.LocalPosition = new Vector3(position, 0);
        Transform.LocalAngles = new Vector3(0, 0, angle);
        m_Icon.Color = color;
    }
}
