/// <summary>A slot of the wheel.</summary>
public class UIMapMiniGameCasinoSlot : Component
{
    Graphic m_Ground;
    Text m_NumberText;
    SceneObject m_Light;

    public int Number { get; private set; }

    public void Setup(int number, Color color)
    {
        Number = number;
        m_Ground.Color = color;
        m_NumberText.Value = number.ToString();
        Light(false);
    }

    public void Light(bool isLit) => m_Light.ActiveSelf = isLit;
}
