using Brevant;
using Quorix.SimpleEvent;

/// <summary>A bottle of paint, open while the robot wears its colour. Each stands a little askew.</summary>
public class UIMapCustomColorCell : Component
{
    const float SHAKE_POS_RANGE_X = 2,
        SHAKE_POS_RANGE_Y = 15;

    Button m_ColorButton;
    Transform m_ShakePosRoot;
    Image m_InkImage;
    Image m_ColorCap;

    /// <summary>The frame round the bottle, and its cap beside it.</summary>
    SceneObject m_SelectedRoot;
    Image m_OpenCapImage;

    [NonSerialized]
    ColorType m_ColorType;

    public void Setup(IDispatcher dispatcher, ColorType type, Color color)
    {
        m_ColorType = type;
        m_InkImage.Color = m_ColorCap.Color = m_OpenCapImage.Color = color;
        m_ShakePosRoot.LocalPosition += new Vector3(
            Dice.Range(-SHAKE_POS_RANGE_X, SHAKE_POS_RANGE_X),
            Dice.Range(-SHAKE_POS_RANGE_Y, SHAKE_POS_RANGE_Y),
            0
        );
        m_ColorButton.Clicked += () => dispatcher.Dispatch(UIMapCustomListPattern.ColorEvent.SetColor, (int)type);
    }

    public void SetSelected(ColorType type)
    {
        m_SelectedRoot.ActiveSelf = type == m_ColorType;
        m_ColorCap.Object.ActiveSelf = type != m_ColorType;
    }
}
