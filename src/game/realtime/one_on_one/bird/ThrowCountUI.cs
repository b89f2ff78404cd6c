namespace Brevant.Realtime.Bird;

/// <summary>Which shot it is, and of how many.</summary>
public class ThrowCountUI : Component
{
    Text m_MaxText,
        m_CountText;

    public void Play(int max, int current)
    {
        UpdateText(max, current);
        Object.ActiveSelf = true;
    }

    public void UpdateText(int max, int current)
    {
        m_MaxText.Value = $"/{max}";
        m_CountText.Value = $"{current}";
    }
}
