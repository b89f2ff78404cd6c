namespace Brevant;

/// Shows how much of a text input's room is used.
public class InputCount : Component
{
    Text m_Count;

    protected override void OnCreated()
    {
        var input = Object.Get<TextInput>()!;
        m_Count.Object.ActiveSelf = true;
        Show(input.Value);
        input.Changed += Show;

        void Show(string text) => m_Count.Value = $"{TextSigns.Count(text)} / {input.MaximumLength}";
    }
}
