/// <summary>The rails between two stations.</summary>
public class UIMapStationRailItem : Component
{
    Image m_Rail;
    Color m_OpenColor,
        m_SelectedColor;
    bool m_IsRelease;

    public void Setup(Vector2 from, Vector2 to)
    {
        var way = to - from;
        Transform.LocalPosition = new Vector3((from + to) / 2, 0);
        Transform.LocalAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
        m_Rail.Box.Size = m_Rail.Box.Size with { X = way.Length() };
    }

    /// <summary>Marks the rails as part of a route that the player can take.</summary>
    public void Light()
    {
        m_IsRelease = true;
        SetSelect(false);
    }

    public void SetSelect(bool isSelected)
    {
        if (m_IsRelease)
            m_Rail.Color = isSelected ? m_SelectedColor : m_OpenColor;
    }

    /// <summary>Keeps the rails' width on the screen.</summary>
    public void OnChangeMapScale(float scale) => Transform.LocalScale = new Vector3(1, 1 / scale, 1);
}
