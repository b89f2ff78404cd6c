namespace Brevant;

/// <summary>Shows how many characters of a text input are used.</summary>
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
