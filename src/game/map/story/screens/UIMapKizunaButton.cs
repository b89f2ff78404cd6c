using System.Globalization;

/// <summary>The bond with the story's friends, as a heart that fills up.</summary>
public class UIMapKizunaButton : Component
{
    const float MinY = -72,
        KizunaPointMax = 100;

    /// <summary>The window through which the icon shows; both move, so that the icon stays where it is.</summary>
    Box m_Mask;
    Box m_Icon;
    Text m_Point;
    Button m_Button;

    public void Init(int points, Action? onClick)
    {
        var missing = MinY * (KizunaPointMax - points) / KizunaPointMax;
        m_Mask.Anchored = m_Mask.Anchored with { Y = missing };
        m_Icon.Anchored = m_Icon.Anchored with { Y = -missing };
        m_Point.Value = points.ToString(CultureInfo.InvariantCulture);
        m_Button.Clicked += () => onClick?.Invoke();
    }
}
