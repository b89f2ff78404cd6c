namespace Brevant.UI;

/// <summary>A number inside a text, which says where: "Round {0}".</summary>
public class UITextNumber : Component, IUINumber
{
    [NonSerialized]
    string? m_Format;

    public void Set(int number)
    {
        var text = Object.Get<Text>()!;
        m_Format ??= text.Value;
        text.Value = string.Format(m_Format, number);
    }

    void IUINumber.SetDigital(int number) => Set(number);
}
