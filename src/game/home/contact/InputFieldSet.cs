using static Brevant.Net.SendContactForm;

namespace Brevant;

/// <summary>A text row of the contact form. It shows a warning when the player leaves it with a text that can't be sent.</summary>
public class InputFieldSet : Component
{
    TextInput m_InputField;
    SceneObject m_WarningObject;

    public ContentsType Type { get; set; }

    public void Setup(Action<ContentsType, string> onChange, Func<ContentsType, bool> isInput)
    {
        m_WarningObject.ActiveSelf = false;
        m_InputField.Changed += text =>
        {
            onChange(Type, text);
            if (isInput(Type))
                m_WarningObject.ActiveSelf = false;
        };
        m_InputField.Finished += _ => m_WarningObject.ActiveSelf = !isInput(Type);
    }
}
