using static Brevant.Net.SendContactForm;

namespace Brevant;

/// <summary>A row of the contact form to write in. It says what is wrong once one has left it.</summary>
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
