using Brevant;

/// <summary>One of the robot's six colours, five of its shell and that of its legs. The chosen one stands out, with a large white brush in it.</summary>
public class UIMapCustomColorEntry : Component
{
    const float ENTRY_FRAME_OFFSET_X = 20,
        ENTRY_ICON_SELECTED_ALPHA = 0.9f,
        ENTRY_ICON_UNSELECTED_ALPHA = 0.4f,
        ENTRY_ICON_UNSELECTED_SIZE = 0.58f;

    Button m_Button;
    Image m_ColorImage;
    Box m_SelectedFrame;
    Image m_SelectedIconImage;

    /// <summary>The brush's way out of the middle while it paints.</summary>
    public Vector2 SelectedIconOffset;
    SceneObject m_UnSelectableIcon;

    public ColorType ColorType { get; private set; }
    public bool IsSelected { get; private set; }

    public void Initialize(Action onClick) => m_Button.Clicked += onClick;

    public void SetColor(ColorType type, Color color)
    {
        ColorType = type;
        m_ColorImage.Color = color;
    }

    public void SetSelected(bool isSelected)
    {
        IsSelected = isSelected;
        m_SelectedFrame.Anchored = new(isSelected ? ENTRY_FRAME_OFFSET_X : 0, 0);
        var brush = (Box)m_SelectedIconImage.Transform;
        brush.Anchored = isSelected ? SelectedIconOffset : Vector2.Zero;
        brush.LocalScale = Vector3.One * (isSelected ? 1 : ENTRY_ICON_UNSELECTED_SIZE);
        m_SelectedIconImage.Color = isSelected
            ? Color.White with
            {
                A = ENTRY_ICON_SELECTED_ALPHA,
            }
            : Color.Black with
            {
                A = ENTRY_ICON_UNSELECTED_ALPHA,
            };
    }

    /// <summary>Some patterns keep a colour of their own.</summary>
    public void SetSelectable(bool isSelectable)
    {
        m_UnSelectableIcon.ActiveSelf = !isSelectable;
        m_SelectedIconImage.Object.ActiveSelf = isSelectable;
        m_Button.Interactable = isSelectable;
    }
}
