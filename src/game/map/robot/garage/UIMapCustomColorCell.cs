using Brevant;
using Quorix.SimpleEvent;

/// <summary>A bottle of paint.</summary>
public class UIMapCustomColorCell : Component
{
    Button m_ColorButton;
    Image m_InkImage;
    SceneObject m_SelectedRoot;

    [NonSerialized]
    ColorType m_ColorType;

    public void Setup(IDispatcher dispatcher, ColorType type, Color color)
    {
        m_ColorType = type;
        m_InkImage.Color = color;
        m_ColorButton.Clicked += () => dispatcher.Dispatch(UIMapCustomListPattern.ColorEvent.SetColor, (int)type);
    }

    public void SetSelected(ColorType type) => m_SelectedRoot.ActiveSelf = type == m_ColorType;
}
