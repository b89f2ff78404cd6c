namespace Brevant;

/// <summary>Keeps the typed text when the player cancels the keyboard. Works until it is disposed.</summary>
public class InputFieldKeepText : IDisposable
{
    readonly TextInput m_InputField;
    bool m_Keep;
    string m_PrevText;
    int m_ChangeFrame;

    protected string m_CurrentText;

    public InputFieldKeepText(TextInput inputField)
    {
        m_InputField = inputField;
        m_PrevText = m_CurrentText = inputField.Value;
        inputField.Changed += OnChanged;
        inputField.Cancelled += OnCancelled;
        inputField.Finished += OnFinished;
    }

    public void Dispose()
    {
        m_InputField.Changed -= OnChanged;
        m_InputField.Cancelled -= OnCancelled;
        m_InputField.Finished -= OnFinished;
    }

    void OnChanged(string text)
    {
        m_PrevText = m_CurrentText;
        m_CurrentText = text;
        m_ChangeFrame = Clock.FrameCount;
    }

    // The field has put its old text back in this very frame, if anything was typed.
    void OnCancelled() => m_Keep = m_ChangeFrame == Clock.FrameCount;

    void OnFinished(string text)
    {
        if (!m_Keep)
            return;
        m_Keep = false;
        if (m_PrevText == "")
            return;
        m_CurrentText = m_PrevText;
        m_InputField.SetQuietly(m_PrevText);
    }
}

public class RichInputFieldKeepText(TextInput inputField) : InputFieldKeepText(inputField)
{
    public string Current => m_CurrentText;
}
