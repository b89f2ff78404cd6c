/// <summary>A number that was drawn.</summary>
public class UIMapMiniGameCasinoSlot : Component
{
    Graphic m_Ground;
    Text m_NumberText;

    public int Number { get; private set; }

    /// <summary>
    /// The caller chooses the colour, because both the table's history and the wheel copy this
    /// cell.
    /// </summary>
    public void Setup(int number, Color color)
    {
        Number = number;
        m_Ground.Color = color;
        m_NumberText.Value = number.ToString();
    }
}
