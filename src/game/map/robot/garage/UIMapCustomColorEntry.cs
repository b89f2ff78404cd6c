using Brevant;

/// <summary>One of the robot's six colours, five of its shell and that of its legs.</summary>
public class UIMapCustomColorEntry : Component
{
    Button m_Button;
    Image m_ColorImage;
    SceneObject m_SelectedFrame;
    SceneObject m_UnSelectableIcon;

    public ColorType ColorType { get; private set; }

    public void Initialize(Action onClick) => m_Button.Clicked += onClick;

    public void SetColor(ColorType type, Color color)
    {
        ColorType = type;
        m_ColorImage.Color = color;
    }

    public void SetSelected(bool isSelected) => m_SelectedFrame.ActiveSelf = isSelected;

    /// <summary>Some patterns keep a colour of their own.</summary>
    public void SetSelectable(bool isSelectable)
    {
        m_UnSelectableIcon.ActiveSelf = !isSelectable;
        m_Button.Interactable = isSelectable;
    }
}
